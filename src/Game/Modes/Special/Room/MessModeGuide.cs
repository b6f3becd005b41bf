namespace Game;

/// <summary>On the start of a special mode, the first time that a player is sent there.</summary>
public class MessModeGuide : EffectGuide
{
    public MessModeGuide() => m_GuideID = 114;
}

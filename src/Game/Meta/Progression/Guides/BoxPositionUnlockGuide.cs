namespace Game;

/// <summary>On a locked chest slot that the player can open, until the first one is opened.</summary>
public class BoxPositionUnlockGuide : EffectGuide
{
    public BoxPositionUnlockGuide() => m_GuideID = 115;
}

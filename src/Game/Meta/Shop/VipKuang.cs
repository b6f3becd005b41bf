namespace Game;

/// <summary>A frame around a head, with the level that some are given for.</summary>
public class VipKuang : Component
{
    public Text m_CharmLevelTxt, m_GiftsLevelTxt;
}

namespace Game;

/// <summary>The player's level and the way to the next.</summary>
public class ExpBar : Component
{
    public Text? m_Level, m_ExpProgress;
    public Image? m_Bar;

    public void SetLevelInfo(GameMessages.LevelInfo info)
    {
        float share = info.curExp / Math.Max(info.nextExp, .001f);
        if (m_Level.Alive()) m_Level.Value = StringUtility.Format(Localization.LevelFormat, info.level);
        if (m_ExpProgress.Alive()) m_ExpProgress.Value = StringUtility.Format("{0:N0}%", share * 100);
        if (m_Bar.Alive()) m_Bar.FillAmount = share;
    }
}

/*
 * Shows the level, and one share of experience both as a percentage and as the bar's filling.
 */
namespace Game;

/// <summary>The player's level and the way to the next.</summary>
public class ExpBar : Component
{
    public Text? m_Level, m_ExpProgress;
    public Image? m_Bar;

    public void SetLevelInfo(GameMessages.LevelInfo info)
    {
        // The lower bound prevents division by zero; 30 of 120 gives .25.
        float share = info.curExp / Math.Max(info.nextExp, .001f);
        m_Level?.Value = StringUtility.Format(Localization.LevelFormat, info.level);
        m_ExpProgress?.Value = StringUtility.Format("{0:N0}%", share * 100);
        m_Bar?.FillAmount = share;
    }
}

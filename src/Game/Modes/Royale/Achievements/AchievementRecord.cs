namespace Game;

/// <summary>A star of an achievement: how often it takes, and the day on which it was reached.</summary>
public class AchievementRecord : Component
{
    /// <summary>The template's text is the format.</summary>
    public Text m_NumText;
    public Text m_Date;
    public SceneObject[] m_Stars;

    string? m_TimesFormat;

    /// <param name="num">How often.</param>
    /// <param name="timeStamp">0 for a star that is still to be reached.</param>
    public void SetInfo(int num, int timeStamp)
    {
        m_NumText.Value = StringUtility.Format(m_TimesFormat ??= m_NumText.Value, num);
        m_Date.Owner.SetActive(timeStamp != 0);
        m_Date.Value = UITimeText.Format2YearMonthDayDate(timeStamp);
        foreach (SceneObject star in m_Stars) star.SetActive(timeStamp != 0);
    }
}

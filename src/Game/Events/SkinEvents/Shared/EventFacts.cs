using GameMessages;

namespace Game;

/// <summary>The rules and the dates of an event, or of a part of one.</summary>
public class EventFacts : Component
{
    public CommonHelpButton m_HelpButton;
    public Text m_Dates;

    /// <summary>A row of a table without dates of its own runs as long as its event.</summary>
    public static ActivityTime? WindowOf(int begin, int end, ActivityTime? otherwise) => end > 0 ? new(begin, end) : otherwise;

    public void Show(int ruleDesc, ActivityTime? time) => ShowText(ruleDesc, time is { endDate: > 0 } ? Localization.ActivityTimeFormat + time.Days() : "");

    public void ShowText(int ruleDesc, string dates)
    {
        m_HelpButton.m_HelpTableId = ruleDesc;
        m_HelpButton.Owner.SetActive(ruleDesc > 0);
        m_Dates.Value = dates;
        m_Dates.Owner.Parent?.SetActive(dates != "");
    }
}

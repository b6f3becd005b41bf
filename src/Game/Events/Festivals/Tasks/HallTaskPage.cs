using GameMessages;

namespace Game;

/// <summary>Base of the hall's lists of tasks and of exchanges, whose dates, description and help the servers tell for each window.</summary>
public abstract class HallTaskPage : ActivityLobbyPage, IExample
{
    public Text m_Date, m_DescriptionText;
    public SceneObject m_HelpButton, m_RewardList;
    public CommonHelpUI m_CommonHelpUI;

    string m_HelpTitle = "", m_Help = "";

    protected abstract ActivityTime[]? Windows { get; }

    /// <summary>Asks the servers anew for the list of this page's window.</summary>
    public abstract void ReSetInfo();

    public override void SetModuleID(int moduleID)
    {
        base.SetModuleID(moduleID);
        ReSetInfo();
    }

    public void OnHelpBtnClick() => CommonHelpUI.Show(m_CommonHelpUI, null)?.SetMessage(m_HelpTitle, m_Help);

    /// <summary>A new day counts as a login, and a new week begins everything anew.</summary>
    protected override void OnEnabled() => this.WhileShown().Listen(ref OverDayChecker.OnOverDay, ReSetInfo);

    /// <summary>False when the settings don't know this page's window.</summary>
    protected bool ShowDates()
    {
        if (Windows?.LastOrDefault(window => window.moduleID == m_moduleID) is not { } time)
        {
            Debugger.LogError($"{GetType().Name} RefreshUI Error:m_time value is null,moduleID = {m_moduleID}");
            return false;
        }
        m_Date.Value = time.Written(UITimeText.FormatDateTime);
        return true;
    }

    /// <summary>The lists have an entry for each window; what a shorter one lacks stays empty.</summary>
    protected void ShowTexts(int[]? moduleIDs, string[]? descriptions, string[]? helpTitles, string[]? helps)
    {
        int index = Array.LastIndexOf(moduleIDs ?? [], m_moduleID);
        if (descriptions?.ElementAtOrDefault(index) is { } description) m_DescriptionText.Value = description;
        (m_HelpTitle, m_Help) = (helpTitles?.ElementAtOrDefault(index) ?? "", helps?.ElementAtOrDefault(index) ?? "");
        m_HelpButton.SetActive(m_HelpTitle != "");
    }

    void IExample.ShowExample() => SetModuleID(Windows![0].moduleID);
}

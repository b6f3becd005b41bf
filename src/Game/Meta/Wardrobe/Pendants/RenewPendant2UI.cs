namespace Game;

/// <summary>Renews all pendants of a quality; a page for weeks, and one for months.</summary>
public class RenewPendant2UI : UIEventListener, IConfirmDialog, IExample
{
    public RenewPendant2Page[] m_Pages;
    public UITabPage m_Tabs;

    public void SetInfo(VoidCallback? onSuccess)
    {
        foreach (RenewPendant2Page page in m_Pages) page.SetInfo(onSuccess);
    }

    /// <summary>The data is the pendant that the player looks at. If it can be renewed, its quality is chosen.</summary>
    void IConfirmDialog.ShowConfirmInfo(Confirmation info)
    {
        SetInfo(info.OnSuccess);
        int pendant = info.Data as int? ?? 0;
        if (LocalPlayerDatabase.FindPendantOwned(pendant) is not { expiredTimeStamp: >= 0 }) return;
        foreach (RenewPendant2Page page in m_Pages) page.ChooseQuality(LocalResources.HangWidgetTable.Get(pendant).Quality);
    }

    IEnumerable<ExampleState> IExample.States => [new("diamonds", () =>
    {
        m_Tabs.SetSelectedTabIndex(1);
        m_Pages[1].m_Radios.SetToggleOn(2);
        m_Pages[1].m_NumInput.init(5, 99, 1);
    })];
}

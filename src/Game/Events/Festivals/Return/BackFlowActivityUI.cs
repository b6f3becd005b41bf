namespace Game;

/// <summary>The welcome for a player who has come back: presents, seven days, tasks and a skin for small change.</summary>
public class BackFlowActivityUI : UIEventListener, IExample
{
    const int c_TaskTab = 2, c_LuckyTab = 3;

    public UITabPage m_TabPage;

    /// <param name="param">The tab, from 1; 0 for the first that has something waiting.</param>
    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, RefreshRedPointsUI);
        m_TabPage.m_Buttons[c_LuckyTab].Owner.SetActive(BackFlowActivityContext.IsBackFlowGiftExist());
        RefreshRedPointsUI();
        int tab = param >= 1 ? param - 1 : Array.FindIndex(BackFlowActivityContext.Modules, BackFlowActivityContext.TestFlag);
        m_TabPage.SetSelectedTabIndex(m_TabPage.FindActiveTabIndex(tab) < 0 ? c_TaskTab : tab);
    }

    public void RefreshRedPointsUI()
    {
        foreach ((UITabButton tab, BackFlowActivityContext.BackFlowModule flag) in m_TabPage.m_Buttons.Zip(BackFlowActivityContext.Modules))
            tab.Owner.Find("RedPoint")?.SetActive(BackFlowActivityContext.TestFlag(flag));
    }

    void IExample.ShowExample()
    {
        m_TabPage.m_Buttons[c_LuckyTab].Owner.SetActive(true);
        m_TabPage.SetSelectedTabIndex(0);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("days", () => m_TabPage.SetSelectedTabIndex(1)), new("tasks", () => m_TabPage.SetSelectedTabIndex(c_TaskTab)),
        new("lucky", () => m_TabPage.SetSelectedTabIndex(c_LuckyTab)),
    ];
}

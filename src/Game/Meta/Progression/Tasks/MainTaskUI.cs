/*
 * Shows the running task modules as tabs with a page each, drawn from the stored lists. Opening
 * the screen or coming back to it leads through RefreshStatus, RequestLists and ShowOrLeave to
 * SyncContent, which refills both. Module times that are not known yet are fetched before that.
 * m_Shown ties the steps together: its indexes are those of the tabs and pages.
 */
using GameMessages;

namespace Game;

/// <summary>The centre of all tasks: a tab for each module that runs. It asks anew whenever it comes to the top.</summary>
public partial class MainTaskUI : UIEventListener, IExample
{
    const int c_OrdinaryPage = 0;

    public UITabPage m_TabPage;
    public UITabButton m_TabButton;
    public UIBlockBatching m_TabBlockBatching;
    public MainTaskPage m_Page, m_DailyPage;
    public UIBlockBatchingUnique m_PageBlockBatching;

    /// <summary>The drawings on the tabs of new players' tasks, of the daily ones, and of all others.</summary>
    public Sprite m_NewPlayerIcon, m_DailyIcon, m_OtherIcon;

    /// <summary>The modules that have a tab now.</summary>
    ActivityTime[] m_Shown = [];

    public override void OnEnterUI(int param)
    {
        // With nothing shown before, SyncContent finds no chosen module and selects the first tab.
        m_Shown = [];
        Opening.Listen(ref MainTaskButton.m_OverDay, RefreshStatus);
        if (MainTaskButton.m_MainTasksTime == null) MainTaskButton.RefreshTime(Opening.Guard(RefreshStatus));
        else
        {
            SyncContent();
            RefreshStatus();
        }
    }

    public override void OnComeBackUI() => RefreshStatus();

    void RefreshStatus()
    {
        if (ModuleStatusTip.Inst is { } states) states.RefreshStatus(Opening.Guard(() => RequestLists(states.GetValue(ModuleType.MAIN_TASK_STATE, 0))));
        else RequestLists(0);
    }

    void RequestLists(int state)
    {
        // The count has to be set before the answer is drawn, since HasTab reads it.
        MainTaskButton.TransferNumNState(state, out int newPlayerTasks, out _);
        MainTaskButton.NewPlayerTaskNum = newPlayerTasks;
        int[] running = [.. Modules.Where(LocalPlayerDatabase.IsDuringActivity).Select(static time => time.moduleID)];
        RequestTaskInfoNoRefresh(running, Opening.Guard(ShowOrLeave));
    }

    void ShowOrLeave()
    {
        SyncContent();
        if (m_Shown.Length > 0) return;
        UILobby.Current?.ShowTips(Localization.TipsNoTask);
        Owner.Get<UIPage>()!.GoBack();
    }

    /// <summary>
    /// A list that was not fetched yet is null and keeps its tab; one that came back empty loses
    /// it.
    /// </summary>
    static bool HasTab(ActivityTime module) => LocalPlayerDatabase.IsDuringActivity(module) && GetTaskInfo(module.moduleID) is not { taskInfos: [] }
        && (module.moduleType != (int)MainTaskModule.NEW_PLAYER || MainTaskButton.NewPlayerTaskNum > 0);

    static bool IsDaily(ActivityTime module) => module.moduleType == (int)MainTaskModule.DAILY;

    /// <summary>The chosen module stays chosen for as long as it has a tab.</summary>
    void SyncContent()
    {
        // Read before m_Shown is replaced, because the selected index counts in the old array.
        // With modules 7, 9, 12 and index 1, module 9 is chosen; if 7 ends, 9 is found again at
        // index 0.
        int? chosen = m_Shown.ElementAtOrDefault(m_TabPage.GetSelectedTabIndex())?.moduleID;
        m_Shown = Array.FindAll(RemoveSpecialType(Modules), HasTab);
        int daily = m_Shown.Count(IsDaily);
        Dictionary<int, List<SceneObject>> made = m_PageBlockBatching.ArrangeUnique(
            [c_OrdinaryPage, (int)MainTaskModule.DAILY], [m_Shown.Length - daily, daily], [m_Page.Owner, m_DailyPage.Owner]);
        // The counts above come from the same m_Shown, so each Dequeue finds a page: 4 modules
        // with 1 daily make 3 and 1.
        Queue<SceneObject> ordinaryPages = new(made[c_OrdinaryPage]), dailyPages = new(made[(int)MainTaskModule.DAILY]);
        SceneObject[] pages = Array.ConvertAll(m_Shown, module => (IsDaily(module) ? dailyPages : ordinaryPages).Dequeue());

        List<UITabButton> tabs = m_TabBlockBatching.ArrangeT(m_Shown.Length, m_TabButton);
        foreach ((ActivityTime module, SceneObject page, UITabButton tab) in m_Shown.Zip(pages, tabs))
        {
            // RefreshContent comes first: it works out the HasReward that the red point shows.
            page.Get<MainTaskPage>()!.RefreshContent(module.moduleID);
            tab.Owner.Find("Icon")!.Get<Image>()!.Sprite = IconOf(module);
            tab.Owner.Find("RedPoint")!.SetActive(page.Get<MainTaskPage>()!.HasReward);
        }
        m_TabPage.Fill(tabs, i => (m_Shown[i].tabName, pages[i]));
        // A chosen module without a tab gives -1, which Max turns into the first tab.
        m_TabPage.SetSelectedTabIndex(Math.Max(0, Array.FindIndex(m_Shown, module => module.moduleID == chosen)));
    }

    Sprite IconOf(ActivityTime module) => (MainTaskModule)module.moduleType switch
    {
        MainTaskModule.NEW_PLAYER => m_NewPlayerIcon,
        MainTaskModule.DAILY => m_DailyIcon,
        _ => m_OtherIcon,
    };

    IEnumerable<ExampleState> IExample.States => [new("growth", () => m_TabPage.SetSelectedTabIndex(m_Shown.Length - 1))];
}

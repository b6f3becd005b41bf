using GameMessages;

namespace Game;

/// <summary>The event hall: a tab for each event that runs, and beside them the chosen event's page.</summary>
public partial class ActivityLobby : UIEventListener
{
    /// <summary>Which module's template is the page of a kind of event, and the drawing on its tab.</summary>
    [Serializable]
    public class PagePrefab
    {
        public ActivityType type;
        public OpenModuleType activity;
        public Sprite? icon;
    }

    public Text m_Title;
    public UITabPage m_PageContent;
    public UIBlockBatching m_BlockBatching;
    public ActivityLobbyTabItem m_TabPrefab;
    public List<PagePrefab> m_PagePrefabs = [];

    /// <summary>Shown in place of a page where the chosen tab has none, or nothing runs.</summary>
    public SceneObject m_NoPage;

    /// <summary>Raised when what lay above the hall was closed.</summary>
    [NonSerialized] public VoidCallback? OnComeBack;

    public static ActivityLobby? Inst { get => field.IfAlive(); private set; }

    List<ActivityLobbyTabItem> m_Tabs = [];

    /// <summary>The tab that the last jump chose, and the one that is selected.</summary>
    int m_NowPageIndex = -1, m_NowEnteringPage = -1;

    public ActivityLobbyTabItem? SelectedTab => m_Tabs.ElementAtOrDefault(m_PageContent.GetSelectedTabIndex());

    protected override void OnCreated()
    {
        m_TabPrefab.Owner.SetActive(false);
        m_PageContent.OnTabChanged.Add(OnChangeTabPage);
    }

    protected override void OnEnabled() => Inst = this;

    public override void OnEnterUI(int param)
    {
        Init();
        ShowTabs();
        GoToPage(Math.Max(m_NowPageIndex, 0), true);
        Opening.After(1, RefreshModuleStatus);
        Opening.Every(1, 1, FollowEvents);
    }

    public override void OnExitUI()
    {
        ClearTabs();
        m_NowPageIndex = -1;
    }

    public override void OnComeBackUI() => OnComeBack.Raise();

    public void GoToPage(int index, bool refresh)
    {
        if (index == m_NowEnteringPage && !refresh) return;
        m_NowEnteringPage = index;
        m_PageContent.SetSelectedTabIndex(index);
    }

    /// <summary>Shows the tab of a module, if it has one. Of several windows it takes the one of this id or name, or else the last.</summary>
    public void GoToPage(OpenModuleType type, int subModule, string? name)
    {
        if (m_PagePrefabs.Find(row => row.activity == type) is not { } prefab) return;
        int index = m_Tabs.FindIndex(tab => tab.m_ActivityType == prefab.type
            && (tab.m_ModuleID == subModule || !string.IsNullOrEmpty(name) && tab.m_TabName.Value.Contains(name, StringComparison.Ordinal)));
        if (index < 0) index = m_Tabs.FindLastIndex(tab => tab.m_ActivityType == prefab.type);
        if (index < 0) return;
        GoToPage(index, false);
        m_NowPageIndex = index;
    }

    /// <summary>Has every red point look again.</summary>
    public void RefreshModuleStatus() => ModuleStatusTip.OnModuleStatusRefreshed.Raise();

    public void OnChangeTabPage()
    {
        if (SelectedTab is not { } tab) return;
        m_NowEnteringPage = m_PageContent.GetSelectedTabIndex();
        m_Title.Value = tab.m_TitleName;
        m_NoPage.SetActive(tab.m_Page == null);
        LocalPlayerDatabase.ReportClickEvent(s_Kinds[tab.m_ActivityType].Click);
    }

    void ShowTabs()
    {
        ClearTabs();
        List<Activity> running = m_Activity.FindAll(static activity => activity.IsRunning);
        m_Tabs = m_BlockBatching.ArrangeT(running.Count, m_TabPrefab);
        foreach ((ActivityLobbyTabItem tab, Activity activity) in m_Tabs.Zip(running))
        {
            m_PageContent.AddTab(tab.m_UITabButton);
            tab.Show(activity, FindPrefab(activity.type)?.icon);
        }
        m_Title.Value = Localization.EventHall;
        m_NoPage.SetActive(true);
    }

    void ClearTabs()
    {
        foreach (ActivityLobbyTabItem tab in m_Tabs) tab.Reset();
        m_Tabs = [];
        m_BlockBatching.Clear();
        m_PageContent.m_Buttons.Clear();
        m_PageContent.Reset();
        m_NowEnteringPage = -1;
    }

    /// <summary>An event that ends takes its tab away; whoever looks at it is told, and led to another. One that begins gets a tab.</summary>
    void FollowEvents()
    {
        // Not under a popup: that may belong to the page, such as its last reward.
        if (!IsOnTop || OverDayChecker.IsDayChanging) return;
        Init();
        if (m_Activity.Where(static activity => activity.IsRunning).Select(static activity => activity.Key)
            .SequenceEqual(m_Tabs.Select(static tab => tab.Activity.Key))) return;
        Activity? chosen = SelectedTab?.Activity;
        ShowTabs();
        int index = m_Tabs.FindIndex(tab => tab.Activity.Key == chosen?.Key);
        if (index < 0 && chosen != null) UILobby.Current?.ShowTips(Localization.EventIsOver);
        GoToPage(Math.Max(0, index), true);
    }

    PagePrefab? FindPrefab(ActivityType type) => m_PagePrefabs.Find(row => row.type == type);
}

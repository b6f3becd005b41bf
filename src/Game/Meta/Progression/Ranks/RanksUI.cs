namespace Game;

/// <summary>The page of leaderboards, one a tab. Each is fetched anew whenever its tab is chosen.</summary>
public class RanksUI : UIEventListener, IExample
{
    const int c_LastItem = 6;

    public static VoidCallback? OnRanksTopTabPageChange;

    /// <summary>Everybody or friends, for the ranks that know both.</summary>
    public UITabPage? m_RanksTopTabPage;

    /// <summary>Groups of tabs, on a page that has so many.</summary>
    public UITabPage? m_RanksButtonTabPage;
    public UITabPage m_RanksViewTabPage;
    public UIScrollRect m_Scrollview;
    public bool m_GotoTopOnOpen = true;

    /// <summary>1 for ranks among friends. Whoever opens the page may set it before.</summary>
    [field: PerLogin]
    public static int RanksTopTabPageIndex { get; set; }

    public override void OnEnterUI(int param)
    {
        m_RanksButtonTabPage?.SetSelectedTabIndex(m_RanksButtonTabPage.m_DefaultTabIndex);
        m_RanksViewTabPage.SetSelectedTabIndex(m_RanksViewTabPage.m_DefaultTabIndex);
        if (m_GotoTopOnOpen) m_Scrollview.ScrollToItem(0, tween: true);
        m_RanksTopTabPage?.SetSelectedTabIndex(RanksTopTabPageIndex);
        Opening.Listen(m_RanksViewTabPage.OnTabChanged, OnTabChanged);
        if (m_RanksTopTabPage != null) Opening.Listen(m_RanksTopTabPage.OnTabChanged, OnTopTabChanged);
    }

    public override void OnExitUI() => RanksTopTabPageIndex = 0;

    public void ScrollToStart() => m_Scrollview.ScrollToItem(0, tween: false);
    public void ScrollToEnd() => m_Scrollview.ScrollToItem(c_LastItem, tween: false);

    void OnTabChanged()
    {
        foreach (UITabButton tab in m_RanksViewTabPage.m_Buttons) tab.m_TabContent?.Get<RankPageViewUI>()?.ClearItems();
    }

    void OnTopTabChanged()
    {
        RanksTopTabPageIndex = m_RanksTopTabPage!.GetSelectedTabIndex();
        OnRanksTopTabPageChange.Raise();
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("mvp", () => m_RanksViewTabPage.SetSelectedTabIndex(1)),
        new("local", () => m_RanksViewTabPage.SetSelectedTabIndex(4)),
        new("gifts", () =>
        {
            Owner.GetBelow<RanksButton>()?.ChangeEnable();
            m_RanksViewTabPage.SetSelectedTabIndex(5);
        }),
        new("friends", () =>
        {
            Owner.GetBelow<RanksButton>()?.ChangeEnable();
            m_RanksViewTabPage.SetSelectedTabIndex(9);
            m_RanksTopTabPage?.SetSelectedTabIndex(1);
        }),
    ];
}

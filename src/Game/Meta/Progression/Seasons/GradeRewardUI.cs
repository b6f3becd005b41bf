/*
 * Runs the tabbed page of grade rewards. Entering it shows the entries that are open and draws the
 * current tab at once, then refreshes the road's info and the activity's, one after the other,
 * before it picks the default tab. Each tab change sets the title, starts the tab's content and
 * redraws the red points, which also follow the two info events. A new day repeats both requests
 * but keeps the chosen tab.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Everything about the season's grades, one thing a tab. It opens on the tab that has something to give.</summary>
public class GradeRewardUI : UIEventListener, IExample
{
    public const int RoadTab = 0, StarsTab = 1, GradesTab = 2, FameTab = 3, GuideTab = 4;

    public Text m_Title, m_SeasonName;
    public UITabPage m_TabPage;
    public SceneObject m_GloryRoadEntry, m_GradeActivityEntry, m_GradeInfoEntry;
    public SceneObject m_GloryRoadRedPoint, m_GradeActivityRedPoint;

    public static bool IsShowGloryRoad => Settings is { isOpenGloryRoad: true };
    /// <summary>
    /// A null on either side makes the comparison false, so the activity stays hidden until both
    /// player and settings are there.
    /// </summary>
    public static bool IsShowGradeActivity => PlayerInfo?.bestGrade >= Settings?.openGradeActivityGrade;

    static string SeasonName => Settings?.seasonID is int season and >= 1
        ? StringUtility.Format(Localization.SeasonShortForm, season) + "\n" + Localization.SpaceHonourSeason
        : StringUtility.Format(Localization.SeasonNameFormat, $"{UtcTimeStamp.NowDateTime.Month}{Localization.Month}\n");

    public override void OnEnterUI(int param)
    {
        m_GloryRoadEntry.SetActive(IsShowGloryRoad);
        m_GradeActivityEntry.SetActive(IsShowGradeActivity);
        m_GradeInfoEntry.SetActive(LocalDataCenter.GradeUnlocked);
        m_SeasonName.Value = SeasonName;
        Opening.Listen(m_TabPage.OnTabChanged, OnTabChanged);
        Opening.Listen(ref OnGloryRoadInfoChanged, ShowRedPoints);
        Opening.Listen(ref OnGradeActivityInfoChanged, ShowRedPoints);
        Opening.Listen(ref OverDayChecker.OnOverDay, OnOverDay);
        // Max lifts a negative index to the first tab, so that a tab is selected before the
        // answers arrive.
        m_TabPage.SetSelectedTabIndex(Math.Max(m_TabPage.GetSelectedTabIndex(), RoadTab));
        OnTabChanged();
        // Nested because the default tab depends on what can be claimed in both infos, so it is
        // chosen only after the second answer.
        RefreshGloryRoadInfo(Opening.Guard(() => RefreshGradeActivityInfo(Opening.Guard(UpdateContent))));
    }

    public override void OnExitUI()
    {
        if (GameHttpManager.Inst == null) return;
        // Leaving the page marks both guides as done; marks already set are not sent to SetMark
        // again.
        foreach (GuideType guide in new[] { GuideType.SeasonGradeGuide, GuideType.Lobby_Glory_Start })
            if (!NewPlayerGuideManager.GetMark(guide)) NewPlayerGuideManager.SetMark(guide);
    }

    /// <summary>
    /// Not a plain query: it may record the automatic popup as shown, so call it only when the tab
    /// is really about to open. Later checks win: the guide beats the grades tab, which beats a
    /// waiting reward. With both entries shown, StarsTab needs a reward there and none on the road;
    /// if both have one, RoadTab stays.
    /// </summary>
    public static int GetDefaultSelectedTabIndex()
    {
        int tab = RoadTab;
        if (LocalDataCenter.NeedAutoPopupGradeInfoUI)
        {
            LocalDataCenter.SaveLastAutoPopupGradeInfoTime();
            tab = GradesTab;
        }
        else if (IsShowGradeActivity && (!IsShowGloryRoad || !CanReceivedGloryRoadRewards() && CanReceivedGradeActivityRewards())) tab = StarsTab;
        if (NewPlayerGuideManager.NeedShow(GuideType.SeasonGradeGuide, null, 1)) tab = GuideTab;
        Debugger.Log($"defaultTabIndex:{tab}");
        return tab;
    }

    /// <summary>The lobby has forgotten both states, and the season may be another. The shown tab begins anew.</summary>
    void OnOverDay() => RefreshGloryRoadInfo(Opening.Guard(() => RefreshGradeActivityInfo(Opening.Guard(() =>
    {
        m_SeasonName.Value = SeasonName;
        // Switching the content off and on makes it enable again, although the selected tab has
        // not changed.
        m_TabPage.m_SelectedButton?.m_TabContent?.SetActive(false);
        m_TabPage.m_SelectedButton?.m_TabContent?.SetActive(true);
    }))));

    void UpdateContent() => m_TabPage.SetSelectedTabIndex(GetDefaultSelectedTabIndex());

    void OnTabChanged()
    {
        if (m_TabPage.m_SelectedButton is not { } tab) return;
        // The button's label may be broken over lines; the title joins them without a space.
        m_Title.Value = tab.m_TextNormal?.Value.Replace("\n", "") ?? "";
        tab.m_TabContent?.Get<TabPageAnchor>()?.Initialize(Owner.Get<UILobbyElement>()!).SetActive(true);
        ShowRedPoints();
    }

    /// <summary>
    /// The tab being looked at gets no point, so this must run on tab changes as well as on new
    /// info.
    /// </summary>
    void ShowRedPoints()
    {
        m_GloryRoadRedPoint.SetActive(CanReceivedGloryRoadRewards() && m_TabPage.GetSelectedTabIndex() != RoadTab);
        m_GradeActivityRedPoint.SetActive(CanReceivedGradeActivityRewards() && m_TabPage.GetSelectedTabIndex() != StarsTab);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("start", () => Owner.GetBelow<GloryRoadUI>()?.ScrollToItemById(1)),
        new("summit", () => Owner.GetBelow<GloryRoadUI>()?.ScrollToItemById(int.MaxValue)),
        new("stars", () => m_TabPage.SetSelectedTabIndex(StarsTab)),
        new("grades", () => m_TabPage.SetSelectedTabIndex(GradesTab)),
        new("fame", () => m_TabPage.SetSelectedTabIndex(FameTab)),
        new("guide", () => m_TabPage.SetSelectedTabIndex(GuideTab)),
    ];
}

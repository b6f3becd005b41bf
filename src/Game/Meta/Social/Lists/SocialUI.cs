/*
 * Runs the social page: it picks the tab on opening, shows the follow and fan counts and opens the
 * friendship and interaction popups. The tabs' SocialViewUI lists load their own rows; this page
 * only clears them on a change of tab or raises OnRefFollowList to renew them. Rows reach the page
 * through Inst. The fans' red point is read while the tab is picked and marked as seen afterwards,
 * so that order matters.
 */
using GameMessages;
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The page of follows, fans, friends and the search. A list is fetched anew whenever its tab is chosen.</summary>
[PerLogin]
public class SocialUI : UIEventListener, IExample
{
    public const int FollowsTab = 0, FansTab = 1, FriendsTab = 2, SearchTab = 3;

    public static VoidCallback? OnSocialUIComeBack;

    /// <summary>
    /// Null when nobody chose; used for one opening and then reset.
    /// </summary>
    static int? s_ActiveTabID;

    public Text m_Follow, m_Fans;
    public UITabPage m_TabPage;
    public UIPopup m_FriendshipList, m_InteractiveList;

    public static SocialUI? Inst { get => field.IfAlive(); private set; }

    /// <summary>Chooses the tab for the next opening.</summary>
    public static void SetActiveTab(int tabIndex) => s_ActiveTabID = tabIndex;

    /// <summary>A parameter above 0 is the number of a tab, counted from 1. New fans come first where nobody chose.</summary>
    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPlayerInfoChanged, () => this.DrawSoon(UpdateItems));
        Opening.Listen(m_TabPage.OnTabChanged, OnTabChanged);
        Opening.Listen(GameMsgUdpService.OnVisited, ShowNewFan);
        RefreshRelationCount();
        RefreshFollowList();
        UpdateItems();
        // The parameter wins over the stored choice: 2 opens tab 1, the fans, while 0 falls back
        // to what SetActiveTab left.
        int? chosen = param > 0 ? param - 1 : s_ActiveTabID;
        if (chosen == null && ModuleStatusTip.Inst?.GetRedPoint(ModuleType.FANS, 0) == true) chosen = FansTab;
        if (chosen is { } tab) m_TabPage.SetSelectedTabIndex(tab);
        s_ActiveTabID = null;
        // Also needed here, since the fans' tab may be the selected one without any change of tab.
        SeeNewFans();
    }

    public override void OnComeBackUI() => OnSocialUIComeBack.Raise();

    public void UpdateItems()
    {
        m_Follow.Value = StringUtility.Format(Localization.FollowNumFormat, PlayerInfo?.followNum);
        m_Fans.Value = StringUtility.Format(Localization.FansNumFormat, PlayerInfo?.fansNum);
    }

    public void ShowFriendShipListUI(CommonDataCollection args)
    {
        // A call that arrives after the page was closed opens no popup.
        if (!Opening.Ended) UILobby.Current?.ShowUI(m_FriendshipList, args);
    }

    /// <summary>
    /// The popup opens only with the answer, as the history needs the other player's public info.
    /// </summary>
    public void ShowInteractiveListUI(uint targetID) => Opening.Send(new HttpRequestPlayerInfo { requestRoleID = targetID },
        answer => UILobby.Current?.ShowUI(m_InteractiveList, HistoryList.About(targetID, answer.publicInfo)));

    protected override void OnEnabled() => Inst = this;

    void OnTabChanged()
    {
        // Clearing makes the shown list fetch its first page again. The search page is left out:
        // it keeps its rows and repeats its search when enabled.
        foreach (UITabButton tab in m_TabPage.m_Buttons)
            if (tab.m_TabContent?.Get<SocialViewUI>() is { } view and not SocialViewSearchPageUI) view.ClearItems();
        SeeNewFans();
    }

    void ShowNewFan(ModuleType news)
    {
        // Other modules' news come through the same event and are ignored.
        if (news != ModuleType.FANS) return;
        OnRefFollowList.Raise();
        SeeNewFans();
    }

    /// <summary>Their red point goes once they are shown.</summary>
    void SeeNewFans()
    {
        // On any other tab the red point stays until the fans are opened.
        if (m_TabPage.GetSelectedTabIndex() == FansTab) ModuleStatusTip.Inst?.See(ModuleType.FANS);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("unfolded", () => Owner.GetBelow<FollowItem>()?.ShowTips()),
        new("fans", () => m_TabPage.SetSelectedTabIndex(FansTab)),
        new("friends", () => m_TabPage.SetSelectedTabIndex(FriendsTab)),
        new("search", () => m_TabPage.SetSelectedTabIndex(SearchTab)),
        new("nobody", () =>
        {
            // The text is filled in before the tab is chosen, because the search page reads it
            // when it searches on being shown.
            Owner.GetBelow<SocialViewSearchPageUI>(inactiveToo: true)?.m_SearchAccountName.Value = "没有这个人";
            m_TabPage.SetSelectedTabIndex(SearchTab);
        }),
    ];
}

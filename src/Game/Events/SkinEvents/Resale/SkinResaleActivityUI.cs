/*
 * Runs the tabbed page of the event: it shows the tabs whose window is open, sets their red points
 * and keeps the player on a tab that exists. OnEnterUI hooks up the listeners, draws the record at
 * hand and asks for a new one. Later changes of record, tab or day lead back to RefreshUI, mostly
 * through TryRefreshUI. The rules it reads, such as VoteClosed, are in the other half of the
 * class.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// The order counts: TabOf takes the distance from Vote as the tab index (DiamondDraw is 1), and
/// TableInfo looks up rows by the number itself.
/// </summary>
public enum SkinResaleActivityType { Home, Vote, DiamondDraw, RMBDraw, CollectAward, PointShop }

/// <summary>Players vote which of two families comes back; the winner's skins are then drawn and collected.</summary>
[PerLogin]
public partial class SkinResaleActivityUI : EventHub, IExample
{
    /// <summary>
    /// False until the first refresh that finds a record, which alone opens tab 0; later ones leave
    /// the player's tab as it is.
    /// </summary>
    bool isInit;

    public static void ShowResidenceSkinUI(IEnumerable<int> skins) =>
        UILobby.Show<SkinResaleActivityShowResidenceSkinUI>(Templates.Find(nameof(SkinResaleActivityShowResidenceSkinUI)))?.SetInfo([.. skins]);

    public void JumpToPage(SkinResaleActivityType activityType)
    {
        // Home gives index -1, for which HasTab is false, so the call does nothing.
        if (HasTab(TabOf(activityType))) JumpPage(TabOf(activityType));
    }

    public override void OnEnterUI(int param)
    {
        isInit = false;
        Opening.Listen(ref OnSkinResaleActivityChanged, TryRefreshUI);
        Opening.Listen(Tabs.OnTabChanged, TryRefreshUI);
        Opening.Listen(ref OverDayChecker.OnOverDay, static () =>
        {
            // Once it has ended, the record is empty.
            if (IsDuringActivity(Settings?.skinResaleActivityTime)) RefreshSkinResaleActivityInfo();
            else UILobby.Current?.ShowTips(Localization.EventIsOver);
        });
        RefreshUI();
        RefreshSkinResaleActivityInfo();
    }

    public override void OnComeBackUI() => TryRefreshUI();

    static int TabOf(SkinResaleActivityType type) => type - SkinResaleActivityType.Vote;

    void TryRefreshUI() => this.DrawSoon(RefreshUI);

    void RefreshUI()
    {
        if (SkinResaleActivity is not { } record) return;
        Show(SkinResaleActivityType.Vote, record.voteTime, NeedShowVoteRedPoint);
        Show(SkinResaleActivityType.DiamondDraw, record.diamondDrawTime, NeedShowDiamondDrawRedPoint);
        Show(SkinResaleActivityType.RMBDraw, record.rmbDrawTime, NeedShowRMBDrawRedPoint);
        Show(SkinResaleActivityType.CollectAward, record.allCollectedTime, NeedShowCollectAwardRedPoint);
        // This and LeaveEndedTab come after the Show calls, since HasTab reads which buttons those
        // have left active.
        if (!isInit) JumpPage(0);
        isInit = true;
        LeaveEndedTab();
        if (VoteClosed) SeenOffers.MarkSeen(LAST_SKIN_RESALE_OPEN_END_DATE, record.voteTime);
        // Raised after the result is marked as seen, so that listeners read the new state.
        OnRedPointChanged.Raise();
    }

    void Show(SkinResaleActivityType type, ActivityTime? time, bool redPoint) => ShowTab(TabOf(type), IsDuringActivity(time), redPoint, TableInfo(type).Title);

    string IExample.Event => $"{OpenModuleType.SkinResaleActivity}:1";

    IEnumerable<ExampleState> IExample.States =>
        ((string[])["winner", "reels", "draw", "collect"]).Select((name, tab) => TabExample(name, tab, $"{OpenModuleType.SkinResaleActivity}:2"));
}

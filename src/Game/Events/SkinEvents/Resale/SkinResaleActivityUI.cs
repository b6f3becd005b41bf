using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

public enum SkinResaleActivityType { Home, Vote, DiamondDraw, RMBDraw, CollectAward, PointShop }

/// <summary>Players vote which of two families comes back; the winner's skins are then drawn and collected.</summary>
[PerLogin]
public partial class SkinResaleActivityUI : EventHub, IExample
{
    const int c_ManyAwards = 10;

    bool isInit;

    public static void ShowResidenceSkinUI(IEnumerable<int> skins) =>
        UILobby.Show<SkinResaleActivityShowResidenceSkinUI>(Templates.Find(nameof(SkinResaleActivityShowResidenceSkinUI)))?.SetInfo([.. skins]);

    /// <summary>Shows the awards, then each new skin among them on its own page. The player's assets have been refreshed.</summary>
    public static void ShowAwards(ItemInfo[] awards, VoidCallback? onComplete, bool showTips)
    {
        // A skin that the player had already was changed into pieces.
        Queue<ItemInfo> skins = new(awards.Where(static award =>
            award is { itemCount: 1, exchangeItemID: 0 } && LocalResources.DropItemTable.Find(award.itemID)?.Type == DropItemType.Skin));
        CommonRewardPopupUI? popup = awards.Length == 0 ? null : ShowItems(awards, awards.Length >= c_ManyAwards, OnAwardClose);
        if (popup == null) OnAwardClose();
        else if (showTips) popup.ShowExtraTip(StringUtility.Format(Localization.MultiCommonRewardPopupExtraTip, awards.Length));

        void OnAwardClose()
        {
            if (skins.TryDequeue(out ItemInfo? skin)) GainNewRoleUI.ShowGainNewRole(null, LocalResources.DropItemTable.Get(skin.itemID).TypeId, OnAwardClose);
            else onComplete?.Invoke();
        }
    }

    public void JumpToPage(SkinResaleActivityType activityType)
    {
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
        if (!isInit) JumpPage(0);
        isInit = true;
        LeaveEndedTab();
        if (VoteClosed) SeenOffers.MarkSeen(LAST_SKIN_RESALE_OPEN_END_DATE, record.voteTime);
        OnRedPointChanged.Raise();
    }

    void Show(SkinResaleActivityType type, ActivityTime? time, bool redPoint) => ShowTab(TabOf(type), IsDuringActivity(time), redPoint, TableInfo(type).Title);

    string IExample.Event => $"{OpenModuleType.SkinResaleActivity}:1";

    IEnumerable<ExampleState> IExample.States =>
        ((string[])["winner", "reels", "draw", "collect"]).Select((name, tab) => TabExample(name, tab, $"{OpenModuleType.SkinResaleActivity}:2"));
}

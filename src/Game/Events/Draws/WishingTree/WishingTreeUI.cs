/*
 * Shows one garden at a time: RefreshUI asks for its public info, and the answer sets
 * currentroleID and currentwishingTrees, from which the heads and trees are drawn. The player's
 * own Info comes with a separate request, so either answer may arrive first and Info may still be
 * null while trees are on show. OnPlant, OnHelp, OnSteal and OnHarvast then change Info and the
 * shown figures locally, redo the tips of the trees, and take down friends' icons or tell the
 * lobby where that applies.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// The player's wishing trees, or those of a friend. What succeeds is counted here at once; the servers are only asked again when the
/// page is opened or another garden is visited.
/// </summary>
public class WishingTreeUI : UIEventListener, IExample
{
    public const int HelpPoints = 1, StealPoints = 2;
    const float c_OwnTreesX = 1370, c_VisitedTreesX = 1276;

    public WishingTreeItem[] m_Trees;
    public WishingTreeHeadInfo m_publicInfoItem, other_publicInfoItem;
    public WishingTreeFriendsList m_firendsList;
    public SceneObject itemGroup, news, reward, m_GoHome;
    public Text seedText, harvestText, m_ActivityTime, m_AwardTime;
    public UIPopup m_WishingTreeHelpUI;
    public UIPage m_WishingTreeRewardUI;

    /// <summary>
    /// Position i belongs to m_Trees[i]. The array is replaced as a whole when a garden's answer
    /// arrives.
    /// </summary>
    WishingTree[] currentwishingTrees = [];
    uint currentroleID;

    /// <summary>The player's seeds, fruit, and what is left of today's helping and picking. Null until it is answered.</summary>
    public HttpResponseWishingTreePlayerInfo? Info { get; private set; }

    /// <summary>
    /// Follows the garden on show, not the one asked for: while a visit is loading, it still speaks
    /// of the garden before.
    /// </summary>
    bool IsMine => currentroleID == LocalDataCenter.MyRoleID;

    public override void OnEnterUI(int param)
    {
        (m_ActivityTime.Value, m_AwardTime.Value) = (UITimeText.FormatDays(Settings?.wishingtreeTime), UITimeText.FormatDays(Settings?.wishingtreeAwardTime));
        // A new day brings the player's counts and the friends list anew; the garden on show isn't
        // asked for again.
        Opening.Listen(ref OverDayChecker.OnOverDay, () =>
        {
            RefreshWishingTreePlayerInfo();
            m_firendsList.RefreshFriends();
        });
        RefreshWishingTreePlayerInfo();
        GoHome();
    }

    /// <summary>
    /// Without this, the page would open next time with the old counts until the new answer is
    /// there.
    /// </summary>
    public override void OnExitUI() => Info = null;

    public void RefreshWishingTreePlayerInfo() => Opening.Send(new HttpRequestWishingTreePlayerInfo(), answer =>
    {
        Info = answer;
        UpdateInfoText();
    });

    public void GoHome() => RefreshUI(LocalDataCenter.MyRoleID);

    /// <summary>The page changes only with the answer, so that a failed visit leaves it as it was.</summary>
    public void RefreshUI(uint roleID) => Opening.Send(new HttpRequestWishingTreePublicInfo { playerRoleID = roleID }, answer =>
    {
        (currentroleID, currentwishingTrees) = (roleID, answer.wishingTrees ?? []);
        // IsMine already speaks of the new garden here, because currentroleID was set first.
        foreach (SceneObject own in (SceneObject[])[news, reward, m_publicInfoItem.Owner]) own.SetActive(IsMine);
        foreach (SceneObject visited in (SceneObject[])[m_GoHome, other_publicInfoItem.Owner]) visited.SetActive(!IsMine);
        itemGroup.MoveTo(itemGroup.AnchoredPosition with { X = IsMine ? c_OwnTreesX : c_VisitedTreesX }, .2f);

        WishingTreeHeadInfo head = IsMine ? m_publicInfoItem : other_publicInfoItem;
        head.SetInfo(roleID, answer.publicInfo);
        head.SetRankInfo(answer.level, answer.harvestHistory, answer.publicInfo);
        // A place without a tree in the answer gets an empty WishingTree, so that nothing of the
        // garden before stays in it. With two trees in the answer, the item at index 2 is drawn
        // from a new one.
        foreach ((int i, WishingTreeItem tree) in m_Trees.Index()) tree.RefreshTree(this, roleID, i, currentwishingTrees.ElementAtOrDefault(i) ?? new());
    });

    public void OnClickHelpButton() => UILobby.Current?.Popup(m_WishingTreeHelpUI);

    public void OnClickRewardButton()
    {
        // The store is handed the amount of fruit, so it can't open before Info is answered.
        if (Info == null || UILobby.Show<CommonStoreUI>(m_WishingTreeRewardUI.Owner) is not { } store) return;
        store.Init(CommonStoreType.WishingTree, Info.harvest, -1, 1);
        // The purchase isn't counted here; the player's info is fetched again instead.
        store.Opening.Listen(store.OnBought, RefreshWishingTreePlayerInfo);
    }

    public void OnPlant()
    {
        // While Info is null this does nothing, and the texts come out empty.
        Info?.seed -= 1;
        UpdateInfoText();
        // The lobby gets the earliest plantTime that isn't zero: 0, 500 and 300 give 300. With
        // none planted it gets -1 while seeds are left, else 0. The seed is therefore taken off
        // first.
        CheckRedPoint();
    }

    public void OnHelp()
    {
        Info?.helpTimes -= 1;
        Gain(HelpPoints);
        // Read after the count went down: from 1 it falls to 0, and isLast is true. A null Info
        // compares as false, so then the trees alone decide.
        bool isLast = Info?.helpTimes < 1;
        if (isLast || !m_Trees.Any(static tree => tree.CanHelp)) m_firendsList.HideTipsIcon(currentroleID, WishingTreeFriendsItem.CanHelp, isLast);
    }

    public void OnSteal()
    {
        Info?.stealTimes -= 1;
        Gain(StealPoints);
        bool isLast = Info?.stealTimes < 1;
        // The friend's icon goes when no tree here can be picked any more, or when the player has
        // no picks left; isLast tells the list which of the two it was.
        if (isLast || !m_Trees.Any(static tree => tree.CanSteal)) m_firendsList.HideTipsIcon(currentroleID, WishingTreeFriendsItem.CanPick, isLast);
    }

    public void OnHarvast(int harvast)
    {
        Gain(harvast);
        CheckRedPoint();
        // Help and picks aren't spent by a harvest, so only the trees count: one that is still
        // ripe keeps the icon.
        if (!m_Trees.Any(static tree => tree.State == WishingTreeItem.TreeState.Ripe))
            m_firendsList.HideTipsIcon(currentroleID, WishingTreeFriendsItem.CanPick);
    }

    void Gain(int fruit)
    {
        Info?.harvest += fruit;
        // The fruit goes to the player's own head even on a visit, when that head is hidden.
        // Coming home fills it anew from the answer.
        m_publicInfoItem.AddHarvest(fruit);
        UpdateInfoText();
    }

    /// <summary>What the player has left decides the tips of all trees.</summary>
    void UpdateInfoText()
    {
        (seedText.Value, harvestText.Value) = ($"{Info?.seed}", $"{Info?.harvest}");
        foreach (WishingTreeItem tree in m_Trees) tree.RefreshTips();
    }

    /// <summary>Tells the lobby's icon.</summary>
    void CheckRedPoint() => ModuleStatusTip.Inst?.SetValue(ModuleType.WISHINGTREE,
        currentwishingTrees.Select(static tree => tree.plantTime).Where(static time => time != 0).DefaultIfEmpty(Info?.seed > 0 ? -1 : 0).Min(), 0);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("visit", () => RefreshUI(m_firendsList.Friends.First(static friend => friend.roleID != LocalDataCenter.MyRoleID && friend.status > 0).roleID)),
        new("details", () => m_Trees.First(static tree => tree.IsGrowing).OnClick()) { MadeUp = true },
        new("folded", () => Owner.GetBelow<WishingTreeFriendsButton>()!.OnClick()),
    ];
}

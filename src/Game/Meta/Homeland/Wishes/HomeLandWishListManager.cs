using GameMessages;

namespace Game;

/// <summary>Keeps the red point that says that wishes have become payable since the player last looked at them.</summary>
public class HomeLandWishListManager : Component
{
    public const string HL_WISH_LIST_REDPOINT_COUNT = "HL_WISH_LIST_REDPOINT_COUNT", HL_WISH_LIST_REDPOINT_KEY = "HL_WISH_LIST_REDPOINT_KEY";

    [PerLogin] static HomeLandWishListManager? m_Inst;

    int lastFullfillCount;

    /// <summary>1 when that many were seen, 0 when the list was saved since.</summary>
    int hasRedPoint;

    /// <summary>The pieces that were payable when the player looked last; null until then, and after each match.</summary>
    HashSet<int>? mFullfillListCache;

    public static HomeLandWishListManager Inst =>
        m_Inst.IfAlive() ?? (m_Inst = new SceneObject(nameof(HomeLandWishListManager), Scenes.Active.Root).Add<HomeLandWishListManager>());

    static WishListFurniture[]? Wishes => HomelandManager.m_HLWishList?.items;

    public bool HasHomeLandWishListMessage()
    {
        int payable = FullfillListCount(Wishes);
        if (payable == 0) return false;
        if (payable != lastFullfillCount) return true;
        return mFullfillListCache == null ? hasRedPoint == 0 : !mFullfillListCache.SetEquals(Payable(Wishes));
    }

    public void OnWishListPageOpen()
    {
        if (Wishes == null) return;
        mFullfillListCache = [.. Payable(Wishes)];
        Remember(seen: 1);
        ModuleStatusTip.OnModuleStatusRefreshed.Raise();
    }

    public void OnWishListSave()
    {
        if (Wishes != null) Remember(seen: 0);
    }

    public void GetLocal() => (lastFullfillCount, hasRedPoint) = (Store.Get(HL_WISH_LIST_REDPOINT_COUNT, 0), Store.Get(HL_WISH_LIST_REDPOINT_KEY, 0));

    public static int FullfillListCount(WishListFurniture[]? list) => Payable(list).Count();

    protected override void OnCreated() => GetLocal();

    protected override void OnStart()
    {
        if (HomelandManager.m_HLWishList == null) HomelandManager.QueryWishList(static () => ModuleStatusTip.OnModuleStatusRefreshed.Raise());
    }

    static IEnumerable<int> Payable(WishListFurniture[]? list) =>
        (list ?? []).Select(static wish => wish.itemId).Where(static id => HomelandManager.IsFullfillWishlist(id));

    void Remember(int seen)
    {
        (lastFullfillCount, hasRedPoint) = (FullfillListCount(Wishes), seen);
        Store.Set(HL_WISH_LIST_REDPOINT_COUNT, lastFullfillCount);
        Store.Set(HL_WISH_LIST_REDPOINT_KEY, seen);
    }
}

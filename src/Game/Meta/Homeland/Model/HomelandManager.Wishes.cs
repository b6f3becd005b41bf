using GameMessages;

namespace Game;

// The wish list. Each change sends the whole new list, and the copy here follows once the servers have it.
public static partial class HomelandManager
{
    public static HttpResponseHLWishListGet? m_HLWishList;

    static IEnumerable<WishListFurniture> Wishes => m_HLWishList?.items?.OfType<WishListFurniture>() ?? [];
    static int WishedPlan => m_HLWishList?.recommendId ?? 0;

    public static void QueryWishList(VoidCallback? callback) => GameHttpManager.Inst?.Send(new HttpRequestHLWishListGet(), answer =>
    {
        m_HLWishList = answer;
        callback?.Invoke();
    });

    public static void SaveWishList(WishListFurniture[]? fur, int recommendId, VoidCallback? callback)
    {
        if (fur == null) return;
        GameHttpManager.Inst?.Send(new HttpRequestHLWishListFurnitureSave { items = fur, recommendId = recommendId }, _ =>
        {
            if (m_HLWishList is { } list) (list.items, list.recommendId) = (fur, recommendId);
            HomeLandWishListManager.Inst?.OnWishListSave();
            ModuleStatusTip.OnModuleStatusRefreshed.Raise();
            callback?.Invoke();
        });
    }

    public static void AddFurnitureWishList(int furnitureId, int count, VoidCallback? success) =>
        WithWishList(() => SaveWishList([.. Wishes, new(furnitureId, count)], WishedPlan, success));

    /// <summary>What the plan still lacks takes the place of all other wishes.</summary>
    public static void AddRecommendWishList(int recommendId, VoidCallback? success) =>
        WithWishList(() => SaveWishList([.. PlanWishes(recommendId)], recommendId, success));

    /// <summary>In a home that has just grown a plan has more pieces. Whoever wished for the plan wishes for those too.</summary>
    public static void ExtendWishedPlan() => WithWishList(static () =>
    {
        WishListFurniture[] more = [.. PlanWishes(WishedPlan).Where(static wish => !(GetWishObject(wish.itemId)?.count >= wish.count))];
        if (more.Length == 0) return;
        IEnumerable<WishListFurniture> others = Wishes.Where(old => !more.Any(wish => wish.itemId == old.itemId));
        SaveWishList([.. others, .. more], WishedPlan, null);
    });

    public static bool IsFurnitureInWishList(HomeLandShopItem info) => IsInWishList(info.Id, info.isRecommond);
    public static bool IsInWishList(int id, bool isRecommend) => isRecommend ? m_HLWishList?.recommendId == id : GetWishObject(id) != null;
    public static WishListFurniture? GetWishObject(int id) => Wishes.LastOrDefault(wish => wish.itemId == id);

    public static void ClearRecommendInWishList(int recommendId, VoidCallback? callback)
    {
        if (IsInWishList(recommendId, true)) ClearFurnitureInWishList([.. GetRecommendItemList(recommendId, MySize, false).Select(ShopKey)], true, callback);
    }

    public static void ClearFurnitureInWishList(int[] furId, bool clearRecommend, VoidCallback? callback) => WithWishList(() =>
    {
        WishListFurniture[] kept = [.. Wishes.Reverse().Where(wish => !furId.Contains(wish.itemId))];
        SaveWishList(kept, clearRecommend ? 0 : CheckRecommendId(WishedPlan, kept), callback);
    });

    public static void ClearAllFurnitureInWishList(VoidCallback? callback) => SaveWishList([], 0, callback);

    /// <summary>A plan stays wished only while each of its pieces is owned or wished; else 0.</summary>
    public static int CheckRecommendId(int recommendId, IEnumerable<WishListFurniture> list) =>
        recommendId <= 0 || Lacking(recommendId).All(kind => list.Any(wish => wish.itemId == kind.Id)) ? recommendId : 0;

    public static void ReduceWishListCount(IEnumerable<HomeLandBuyParamInfo>? buyParamInfo) =>
        ReduceWishListCount(buyParamInfo?.Select(static bought => new ItemInfo { itemID = bought.id, itemCount = (int)bought.count }));

    public static void ReduceWishListCount(IEnumerable<ItemInfo>? buyItem)
    {
        List<ItemInfo> bought = [.. buyItem ?? []];
        if (bought.Count > 0 && m_HLWishList != null) Reduce(id => bought.Find(item => item.itemID == id)?.itemCount ?? 0, null);
    }

    public static void ReduceWishListCount(int furId, int count, VoidCallback? callback) => WithWishList(() => Reduce(id => id == furId ? count : 0, callback));

    /// <summary>Whether the player can pay for so many pieces.</summary>
    public static bool checkMoney(int id, HomeLandObjectBuyType buyType, int count) =>
        LocalResources.HomeLandShopInfoTable.Find(id) is { } offer && LocalPlayerDatabase.PlayerInfo is { } player && buyType switch
        {
            HomeLandObjectBuyType.DIAMOND => player.diamonds >= (long)offer.DiamondPrice * count,
            HomeLandObjectBuyType.COIN => player.gold >= (long)offer.CoinPrice * count,
            HomeLandObjectBuyType.OTHER =>
                player.gogok >= (long)offer.GogokPrice * count && player.refinedGold >= (long)offer.RefinedGoldPrice * count
                    && player.sambucus >= (long)offer.SambucusPrice * count,
            _ => false,
        };

    /// <summary>A wish is paid in its own currency, or in the one that the piece is sold for where it has no such price.</summary>
    public static bool IsFullfillWishlist(int id, int count = 1) => LocalResources.HomeLandShopInfoTable.Find(id) is { } offer
        && checkMoney(id, BuyTypeOf(offer, offer.WishlistType == 1 ? HomeLandObjectBuyType.OTHER : HomeLandObjectBuyType.DIAMOND), count);

    public static bool HasFullfillWishlist() => Wishes.Any(static wish => IsFullfillWishlist(wish.itemId));

    /// <summary>How many of the wished pieces the player can pay for.</summary>
    public static int GetWishlistObjectFullfillCount(int id, int count) =>
        Enumerable.Range(1, Math.Max(count, 0)).LastOrDefault(pieces => IsFullfillWishlist(id, pieces));

    public static void LogWishList()
    {
        if (m_HLWishList != null) Debugger.Log($"rec:{WishedPlan}\n {string.Concat(Wishes.Select(static wish => $"[i:{wish.itemId} c:{wish.count}], "))}");
    }

    /// <summary>A change to a list that was never loaded would wipe out the stored one.</summary>
    static void WithWishList(VoidCallback change)
    {
        if (m_HLWishList == null) QueryWishList(change);
        else change();
    }

    static void Reduce(Func<int, int> bought, VoidCallback? callback)
    {
        WishListFurniture[] kept = [.. Wishes.Select(wish => new WishListFurniture(wish.itemId, wish.count - bought(wish.itemId)))
            .Where(static wish => wish.count > 0)];
        SaveWishList(kept, CheckRecommendId(WishedPlan, kept), callback);
    }

    static IEnumerable<WishListFurniture> PlanWishes(int plan) =>
        Lacking(plan).Select(static kind => new WishListFurniture(kind.Id, Math.Min(kind.Count, GetFurnitureCanBuyCount(kind.Id))))
            .Where(static wish => wish.count > 0);

    /// <summary>How many of each kind the player lacks for a plan in the own home.</summary>
    static IEnumerable<(int Id, int Count)> Lacking(int plan) => GetRecommendItemList(plan, MySize, false).CountBy(ShopKey)
        .Select(static kind => (Id: kind.Key, Count: kind.Value - FurnitureOwnCount(kind.Key))).Where(static kind => kind.Count > 0);
}

using GameMessages;
using static Game.LocalPlayerDatabase;
using Pieces = System.Collections.Generic.List<GameMessages.HomelandFurnitureItemInfo>;

namespace Game;

// Layouts: the plans, what a layout still costs, and saving the one in the room.
public static partial class HomelandManager
{
    public static string HomelandFurnitureItemInfoArray2CompressData(HomelandFurnitureItemInfo[]? array) => HomelandLayout.Write(array);
    public static HomelandFurnitureItemInfo[] CompressData2HomelandFurnitureItemInfoArray(string? compressData) => HomelandLayout.Read(compressData);

    public static Pieces GetRecommendItemList(int id, HomelandAreaSize size, bool ownOnly)
    {
        HomelandRecommendDataInfo? plan = LocalResources.HomelandRecommendDataTable.Find(id);
        Pieces pieces = [.. HomelandLayout.Read(size switch
        {
            HomelandAreaSize.Small => plan?.m_PlanSmall,
            HomelandAreaSize.Middle => plan?.m_PlanMiddle,
            HomelandAreaSize.Large => plan?.m_PlanLarge,
            HomelandAreaSize.Max => plan?.m_PlanMax,
            _ => "",
        })];
        if (ownOnly) RemoveFurnitureNotOwn(ref pieces);
        return pieces;
    }

    public static bool IsHomelandRecommendOwn(int id, HomelandAreaSize size) =>
        GetBuyInfo(GetRecommendItemList(id, size, false), true, HomeLandObjectBuyType.DIAMOND).buyList.Count == 0;

    /// <summary>Changes the list that it is given.</summary>
    public static void RemoveFurnitureOwn(ref Pieces list) => list.RemoveAll(Allowance(list, FurnitureOwnCount).Contains);

    /// <summary>Answers a new list, in the order of the furniture table.</summary>
    public static void RemoveFurnitureNotOwn(ref Pieces list)
    {
        ILookup<int, HomelandFurnitureItemInfo> kinds = list.ToLookup(ShopKey);
        list = [.. LocalResources.FurnitureInfoTable.SelectMany(row => kinds[row.Id].Take(FurnitureOwnCount(row.Id)))];
    }

    /// <summary>Of each kind the last pieces stay, as many as may still be bought.</summary>
    public static void RemoveFurnitureCanNotBuy(ref Pieces list)
    {
        HashSet<HomelandFurnitureItemInfo> kept = Allowance(Enumerable.Reverse(list), GetFurnitureCanBuyCount);
        list.RemoveAll(piece => !kept.Contains(piece));
    }

    /// <summary>Prices the pieces. What is owned or can't be bought is taken out of the caller's list too.</summary>
    public static FurnitureBuyListInfo GetBuyInfo(Pieces? m_Items, bool removeOwn, HomeLandObjectBuyType priorityBuyType)
    {
        FurnitureBuyListInfo cost = new();
        if (MyFurnitureOwn == null || m_Items == null) return cost;
        if (removeOwn) RemoveFurnitureOwn(ref m_Items);
        RemoveFurnitureCanNotBuy(ref m_Items);
        cost.buyList.AddRange(m_Items);
        cost.deluxe = m_Items.Sum(static piece => piece.m_TableInfo?.Deluxe ?? 0);
        if (priorityBuyType is not (HomeLandObjectBuyType.DIAMOND or HomeLandObjectBuyType.OTHER)) return cost;
        foreach (HomeLandShopInfo offer in FurnitureItemInfo2ShopInfo(m_Items))
            switch (BuyTypeOf(offer, priorityBuyType))
            {
                case HomeLandObjectBuyType.DIAMOND: cost.diamond += offer.DiamondPrice; break;
                case HomeLandObjectBuyType.COIN: cost.coin += Math.Max(offer.CoinPrice, 0); break;
                default:
                    cost.gogok += Math.Max(offer.GogokPrice, 0);
                    cost.refinedGold += Math.Max(offer.RefinedGoldPrice, 0);
                    cost.sambucus += Math.Max(offer.SambucusPrice, 0);
                    break;
            }
        return cost;
    }

    /// <summary>What an offer is paid with: the preferred one of diamonds and materials, else the other, else coins.</summary>
    public static HomeLandObjectBuyType BuyTypeOf(HomeLandShopInfo offer, HomeLandObjectBuyType preferred)
    {
        bool diamonds = offer.DiamondPrice > 0, materials = offer.GogokPrice > 0 || offer.RefinedGoldPrice > 0 || offer.SambucusPrice > 0;
        if (preferred == HomeLandObjectBuyType.COIN || !diamonds && !materials) return HomeLandObjectBuyType.COIN;
        return diamonds && materials ? preferred : diamonds ? HomeLandObjectBuyType.DIAMOND : HomeLandObjectBuyType.OTHER;
    }

    /// <summary>The entries of a request that buys these pieces, one for each kind.</summary>
    public static List<HomeLandBuyParamInfo> GetPurchase(Pieces pieces, HomeLandObjectBuyType preferred) =>
        [.. FurnitureItemInfo2ShopInfo(pieces).CountBy(static offer => offer).Select(kind =>
            new HomeLandBuyParamInfo { id = kind.Key.Id, count = (uint)kind.Value, buyType = (int)BuyTypeOf(kind.Key, preferred) })];

    /// <summary>The layout that is being edited, with what is being moved.</summary>
    public static Pieces GetBuyList(bool removeOwn)
    {
        Pieces pieces = [.. HomelandController.Inst?.AllRecords ?? []];
        if (removeOwn) RemoveFurnitureOwn(ref pieces);
        return pieces;
    }

    public static List<HomeLandShopInfo> FurnitureItemInfo2ShopInfo(Pieces? list) =>
        [.. (list ?? []).Select(static piece => LocalResources.HomeLandShopInfoTable.Find(ShopKey(piece))).OfType<HomeLandShopInfo>()];

    public static List<ItemInfo> FurnitureItemInfoArray2ItemInfoArray(Pieces? list) =>
        [.. (list ?? []).CountBy(ShopKey).Select(static kind => new ItemInfo { itemID = kind.Key, itemCount = kind.Value })];

    /// <summary>Sends the layout of the room. Once the servers have it, it is the home that the player comes back to.</summary>
    public static void Save(int isBuy, VoidCallback? onSuccess)
    {
        if (HomelandController.Inst is not { IsOwnAndComplete: true } room) return;
        HomelandFurnitureItemInfo[] layout = [.. Copies(room.m_FurnitureInfoList)];
        HttpResponseHomelandInfo saved = new(PlayerInfo!.publicInfo, room.m_HomelandAreaSize, layout, []);
        HttpRequestSaveHomelandInfo request = Settings?.hlUseCompressData == true ? new() { compressData = saved.compressData }
            : new() { furnitureSetList = layout };
        GameHttpManager.Inst?.Send(request, _ =>
        {
            HomelandUI.Inst?.SavePlayerHomelandInfo(saved);
            onSuccess?.Invoke();
        });
    }

    public static Pieces Copies(IEnumerable<HomelandFurnitureItemInfo> pieces) => [.. pieces.Select(static piece => piece.Copy())];

    public static int ShopKey(HomelandFurnitureItemInfo piece) => ShopKey(piece.m_ItemID);

    /// <summary>The first pieces of each kind, as many as are allowed of it.</summary>
    static HashSet<HomelandFurnitureItemInfo> Allowance(IEnumerable<HomelandFurnitureItemInfo> pieces, Func<int, int> allowed) =>
        [.. pieces.GroupBy(ShopKey).SelectMany(kind => kind.Take(allowed(kind.Key)))];
}

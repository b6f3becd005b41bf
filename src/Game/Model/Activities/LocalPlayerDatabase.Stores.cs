using GameMessages;

namespace Game;

// The stores that change their goods or limit them.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnClothStoreInfoChanged;
    public static VoidCallback? OnRandomStoreUpdated;
    public static VoidCallback? OnSixSkinStoreInfoChange;
    public static VoidCallback? OnPieceStoreInfoChange;
    public static VoidCallback? OnGlobalPieceStoreInfoChange;

    /// <summary>With the place on the shelf, and what was received.</summary>
    public static ObjectCallback2<int, ItemInfo>? OnRandomGoodsBought;

    /// <summary>With the id of the goods, and what was received.</summary>
    public static ObjectCallback2<int, ItemInfo>? OnCommonGoodsBought;

    public static HttpResponseRandomStore? RandomStoreInfo;
    public static HttpResponseBuyRandomGoods? RandomGoodsBoughtInfo;
    public static HttpResponseSixSkinStoreInfo? SixSkinStoreInfo;
    public static HttpResponseClothGiftStoreInfo? MyClothStoreInfo;

    /// <summary>What the player has bought of limited goods, and what all have.</summary>
    public static HttpResponsePieceStoreInfo? PieceStoreInfo, GlobalPieceStoreInfo;

    public static void RequestRandomStore(VoidCallback? onSuccess = null)
    {
        Debugger.Log("HttpRequestRandomStore");
        Ask(new HttpRequestRandomStore(), OnHttpRandomStoreInfo, onSuccess);
    }

    /// <summary>Has the shelf filled anew.</summary>
    public static GameAsyncCallback? RefreshRandomStore(VoidCallback? onSuccess = null)
    {
        Debugger.Log("RefreshRandomStore");
        return Ask(new HttpRequestRefreshRandomStore(), OnHttpRandomStoreInfo, onSuccess);
    }

    static string SeenShelfKey => LocalDataCenter.MyRoleID + "_RandomStore";

    /// <summary>Stores the shelf, with the time of the one that the player saw last on this device. An empty one is ignored.</summary>
    public static void OnHttpRandomStoreInfo(HttpResponseRandomStore msg)
    {
        if (msg.items is not { Length: > 0 }) return;
        RandomStoreInfo = msg;
        msg.localLastRefreshTime = int.TryParse(Store.Get(SeenShelfKey, "0"), out int seen) ? seen : 0;
        OnRandomStoreUpdated.Raise();
    }

    /// <summary>The player hasn't seen what is on the shelf now, also when it has changed since it was last asked for.</summary>
    public static bool HasNewShelf =>
        RandomStoreInfo is { } shelf && (shelf.nextRefreshTime < UtcTimeStamp.Now || shelf.localLastRefreshTime != shelf.refreshTime);

    /// <summary>The red points of the shelf go out.</summary>
    public static void MarkRandomStoreSeen()
    {
        if (RandomStoreInfo is not { } shelf) return;
        Store.Set(SeenShelfKey, shelf.refreshTime.ToString());
        OnHttpRandomStoreInfo(shelf);
    }

    public static GameAsyncCallback? BuyRandomGoods(int pos, int id, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestBuyRandomGoods { refreshTime = RandomStoreInfo?.refreshTime ?? 0, pos = pos, id = id }, answer =>
        {
            RandomGoodsBoughtInfo = answer;
            if (RandomStoreInfo?.items.At(pos) is { } goods && goods.id == answer.id) goods.sold = true;
            Presentation.AfterRefresh(() =>
            {
                OnRandomGoodsBought.Raise(pos, answer.item);
                CommonRewardPopupUI.Show(null, [answer.item], static () => ShowDirectionalGift(DirectionalGiftEnum.RandomStore));
            });
        }, onSuccess);

    public static GameAsyncCallback? BuyCommonGoods(int id, int type, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestBuyCommonGoods { type = type, id = id }, answer =>
        {
            OnCommonGoodsBought.Raise(id, answer.info);
            RefreshAssetsInfo();
            CommonRewardPopupUI.Show(null, [answer.info], null);
        }, onSuccess);

    public static GameAsyncCallback? GetClothStoreInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestClothGiftStoreInfo(), static answer =>
        {
            MyClothStoreInfo = answer;
            OnClothStoreInfoChanged.Raise();
        }, onSuccess, onFailure);

    public static void OnSixSkinStoreInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestSixSkinStoreInfo(), static answer =>
    {
        SixSkinStoreInfo = answer;
        // By exchanges: the store's places count on the order in which these leave the skins of one family.
        var skins = answer.datas ??= [];
        for (int i = 0; i < skins.Length; i++)
            for (int j = i + 1; j < skins.Length; j++)
                if (skins[j].residencesId < skins[i].residencesId) (skins[i], skins[j]) = (skins[j], skins[i]);
        OnSixSkinStoreInfoChange.Raise();
    }, onSuccess, onFailure);

    // Limited goods

    public static void OnPieceStoreInfo(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) => Ask(new HttpRequestPieceStoreInfo(), static answer =>
    {
        PieceStoreInfo = answer;
        OnPieceStoreInfoChange.Raise();
    }, onSuccess, onFailure);

    /// <summary>What all bought is shown growing step by step, except after a purchase of the player's own.</summary>
    public static void OnGlobalPieceStoreInfo(bool isSelf, VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestGlobalPieceStoreInfo(), answer =>
        {
            foreach (PieceStoreItem goods in answer.datas ?? [])
            {
                int before = SelectGlobalLimitPieceStoreInfo(goods.id);
                bool jump = isSelf || before >= goods.globalLimit;
                goods.oldGlobalLimit = jump ? goods.globalLimit : before;
                goods.curChange = jump ? 0 : (int)MathF.Ceiling((goods.globalLimit - before) / 10f);
            }
            GlobalPieceStoreInfo = answer;
            OnGlobalPieceStoreInfoChange.Raise();
        }, onSuccess, onFailure);

    static PieceStoreItem? FindLimited(HttpResponsePieceStoreInfo? store, int dropItemID) => ArrayUtility.Find(store?.datas, goods => goods.id == dropItemID);

    public static int SelectLimitPieceStoreInfo(int dropItemID) => FindLimited(PieceStoreInfo, dropItemID)?.limit ?? 0;
    public static int SelectGlobalLimitPieceStoreInfo(int dropItemID) => FindLimited(GlobalPieceStoreInfo, dropItemID)?.globalLimit ?? 0;
    public static PieceStoreItem? SelectOldGlobalLimitPieceStoreInfo(int dropItemID) => FindLimited(GlobalPieceStoreInfo, dropItemID);

    /// <summary>Whether no more of these goods can be bought: by the player's own limit where there is a count of it, else by that for all.</summary>
    public static bool IsLimitPieceStoreInfo(int dropItemID)
    {
        if (LocalResources.DirectStoreTable.Find(row => row.DropItemID == dropItemID) is not { } goods) return true;
        if (PieceStoreInfo?.datas == null) return false;
        if (FindLimited(PieceStoreInfo, dropItemID) is { } mine) return mine.limit >= goods.Limit;
        return FindLimited(GlobalPieceStoreInfo, dropItemID) is { } all && all.globalLimit >= goods.GlobalLimit;
    }

    /// <summary>Whether the store has pieces for a family of which the player lacks skins.</summary>
    public static bool HasPieceStoreInfo() => LocalResources.DirectStoreTable.Exists(static row =>
        LocalResources.DropItemTable.Find(row.DropItemID) is { Type: DropItemType.RandPiece } && CollectSkinsOwnedOfResidence(row.Residence, null) <= 5);
}

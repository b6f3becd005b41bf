/*
 * Draws one article of a store and decides what a press on it does. The SetInfo with arguments
 * keeps the goods and the store number; the one without draws from them, and runs again when
 * player info changes or the store has counted a purchase. OnClickBuy first tells of a lock or an
 * ended sale, then pays by advert, hands the goods to OnItemClick for the pass's store, or opens
 * the confirmation. That dialog uses CheckOnSale again before it pays.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Goods of a feature's store, with their stock, the end of their sale and what unlocks them.</summary>
public class CommonGoodsItem : StoreCard
{
    /// <summary>What a press on it asks of the pass's store.</summary>
    public const int Select = 0, Buy = 1;

    /// <summary>
    /// Codes found in the goods' conditions; 0 is an empty place.
    /// </summary>
    const int c_NeedsPass = 1, c_NeedsLevel = 2, c_Other = 3;

    public CommonGoodsConfirmUI m_ConfirmCommonGoodsUI;
    public Caption m_EndTime;
    public SceneObject m_Selected, m_Lock, m_Effect;
    public Text m_LockText;

    /// <summary>
    /// Set by the store when it fills its page; the second value is Select or Buy.
    /// </summary>
    [NonSerialized] public Action<CommonGoodsInfo, int>? OnItemClick;

    CommonGoodsInfo m_CommonGoodsInfo = new();
    int m_storeType;

    public CommonGoodsInfo Goods => m_CommonGoodsInfo;

    /// <summary>
    /// The store number counts from 1, hence the 1 added to the enum.
    /// </summary>
    bool IsOfPass => m_storeType == (int)CommonStoreType.PTokenStore + 1;

    /// <summary>
    /// A negative end means no end at all; the end second itself already counts as ended.
    /// </summary>
    public static bool HasEnded(CommonGoodsInfo goods) => goods.endStamp >= 0 && UtcTimeStamp.Now >= goods.endStamp;

    /// <summary>Whether goods can be had; if not, a tip says why.</summary>
    public static bool CheckOnSale(CommonGoodsInfo goods)
    {
        // Goods that pass both tests can still be refused by canBuy, and then no tip is shown.
        if (goods.stock == 0) UILobby.Current?.ShowTips(Localization.CommonStoreStockEmpty);
        else if (HasEnded(goods)) UILobby.Current?.ShowTips(Localization.SellEnd);
        else return goods.canBuy;
        return false;
    }

    /// <summary>
    /// Gives the first condition that isn't 0, or 0 if there is none.
    /// </summary>
    public static int GetLockType(CommonGoodsInfo? goods) => Array.Find(goods?.conditions ?? [], static code => code != 0);

    /// <summary>What the player has yet to do for the goods; empty once nothing is left.</summary>
    public static string GetLockTip(CommonGoodsInfo? goods)
    {
        string tip = "";
        int[] values = goods?.extraParams ?? [];
        // Conditions and extraParams share their index. With conditions [1, 2], extraParams [0,
        // 20], no pass and level 5, both tips are joined by "并" and end in "解锁"; with the pass,
        // the level tip stands alone. A condition 3 without a value at its index gives up the
        // whole tip.
        foreach ((int i, int code) in (goods?.conditions ?? []).Index())
            if (code == c_NeedsPass && !HasPass) tip = Localization.PTokenStoreLockTip1;
            else if (code == c_NeedsLevel && i < values.Length && PTokenAwardTableInfoNew.MyLevel() < values[i])
                tip += (tip == "" ? "" : "并") + StringUtility.Format(Localization.PTokenStoreLockTip2, values[i]);
            else if (code == c_Other && i >= values.Length) return "";
        return tip == "" ? "" : tip + "解锁";
    }

    /// <summary>What a look's lock says; what the player has needs none.</summary>
    public static string LockOn(CommonGoodsInfo goods, DropItem item) =>
        GetLockType(goods) > 0 && !Ownership.InCommonStore(item) ? GetLockTip(goods) : "";

    public void SetInfo(CommonGoodsInfo info, int storeType)
    {
        (m_CommonGoodsInfo, m_storeType) = (info, storeType);
        SetInfo();
        SetSelected(false);
        FadeIn();
    }

    public void SetInfo()
    {
        CommonGoodsInfo goods = m_CommonGoodsInfo;
        DropItem item = LocalResources.DropItemTable.Get(goods.tableID);
        ShowItem(item, goods.count);
        ShowPrice(goods.priceType, goods.price);
        // A negative stock has no count to show.
        m_Mark.Value = goods.stock < 0 ? "" : StringUtility.Format(Localization.CommonStoreStock, goods.stock);
        int left = goods.endStamp - UtcTimeStamp.Now;
        // A part of a day counts as one: an hour left shows 1, a day and an hour show 2. Goods
        // without an end have a negative rest and show nothing.
        m_EndTime.Value = left > 0 ? StringUtility.Format(Localization.SellEndDay, left / UtcTimeStamp.DAYSECOND + 1) : "";
        m_LockText.Value = LockOn(goods, item);
        m_Lock.SetActive(m_LockText.Value != "");
        m_Effect.SetActive(item is { Type: DropItemType.HangWidget, Quality: 4 } && m_storeType == (int)CommonStoreType.Lottory + 1);
        // The first match wins: what the player owns shows as owned even after its sale, and an
        // ended sale is named before an empty stock.
        if (Ownership.InCommonStore(item)) State = Stock.Owned;
        else if (HasEnded(goods)) ShowSoldOut(Localization.SellEnd);
        else if (goods.stock == 0) ShowSoldOut(Localization.StoreSoldOut);
        else if (!goods.canBuy) ShowSoldOut(Localization.StoreNotForSale);
        else State = Stock.OnSale;
    }

    public void SetSelected(bool selected) => m_Selected.SetActive(selected);

    public void OnItemSelect()
    {
        // In the pass's store a press on the card selects it, and buying has a press of its own;
        // elsewhere both do the same.
        if (IsOfPass) OnItemClick?.Invoke(m_CommonGoodsInfo, Select);
        else OnClickBuy();
    }

    public void OnClickBuy()
    {
        (CommonGoodsInfo goods, int store) = (m_CommonGoodsInfo, m_storeType);
        // For goods priced in pass coins the lock comes before the sale checks, so the player
        // learns what to do first. Advert goods skip the confirmation unless an address is needed,
        // which that dialog asks for.
        if (goods.priceType == PriceType.PassCoins && GetLockTip(goods) is { Length: > 0 } tip) UILobby.Current?.ShowTips(tip);
        else if (!CheckOnSale(goods)) return;
        else if (goods.priceType == PriceType.Advert && !CommonGoodsConfirmUI.NeedsAddress(goods))
            PriceType.PayWithAdvert(() => BuyCommonGoods(goods.id, store));
        else if (IsOfPass) OnItemClick?.Invoke(goods, Buy);
        else UILobby.Show<CommonGoodsConfirmUI>(m_ConfirmCommonGoodsUI.Owner)?.SetInfo(goods, store);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Ownership, pass and level may change with the player info, and the card's lock and state
        // depend on them.
        this.WhileShown().Follow(ref OnPlayerInfoChanged, SetInfo);
    }
}

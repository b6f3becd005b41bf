/*
 * Shows goods with their price and leads a press on buy through its checks to the purchase.
 * SetInfo must come first, since the later steps read the goods and the store number it keeps.
 * OnClickBuy checks the sale and the balance, asks for an address if a real prize needs one, then
 * pays, after an advert where that is the price. The store hears of the purchase through
 * OnCommonGoodsBought and closes the dialog.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Asks before goods of a feature's store are bought. The store closes it when they have come.</summary>
public class CommonGoodsConfirmUI : GoodsDialog, IExample
{
    public RewardAddressUI m_addressUI;
    public UIPopup m_LuckCoinUI;

    /// <summary>
    /// A stock below 0 means no count is kept, whereas 0 would mean sold out.
    /// </summary>
    CommonGoodsInfo m_CommonGoodsInfo = new() { stock = -1 };
    int m_storeType;

    /// <summary>Whether it is a real prize, and nobody knows where to send it.</summary>
    public static bool NeedsAddress(CommonGoodsInfo goods) =>
        IsRewardAddressEmpty && LocalResources.DropItemTable.Get(goods.tableID).Type == DropItemType.Special;

    public void SetInfo(CommonGoodsInfo info, int storeType)
    {
        (m_CommonGoodsInfo, m_storeType) = (info, storeType);
        DropItem item = LocalResources.DropItemTable.Get(info.tableID);
        ShowItem(item, info.count);
        ShowPrice(info.priceType, info.price);
        // Pieces belong to a skin, so the display is also told whether the player has that skin
        // already.
        if (item.Type == DropItemType.SkinPiece) ShowPieces(item.TypeId, FindSkinsOwnedItemInfo(item.TypeId) != null);
        if (Ownership.InCommonStore(item)) ShowOwned();
    }

    public void OnPreviewOnly(int itemID)
    {
        m_CommonGoodsInfo = new() { tableID = itemID, count = 1, stock = -1 };
        ShowItem(LocalResources.DropItemTable.Get(itemID), 1);
    }

    public void OnClickBuy()
    {
        // The order matters: each failing check ends the chain, so goods no longer on sale give no
        // second message about money.
        if (!IsOnTop || !CommonGoodsItem.CheckOnSale(m_CommonGoodsInfo) || !CheckEnought()) return;
        // Payment waits for the address dialog, so a real prize isn't bought before the player has
        // been asked where to send it.
        if (NeedsAddress(m_CommonGoodsInfo)) UILobby.Show<RewardAddressUI>(m_addressUI.Owner)?.Then(Opening.Guard(Pay));
        else Pay();
    }

    /// <summary>Whether the player can pay; if not, a tip or a dialog says what is missing.</summary>
    public bool CheckEnought()
    {
        (int type, int price) = (m_CommonGoodsInfo.priceType, m_CommonGoodsInfo.price);
        // The feature's balances live in the open store; without one the comparisons with null are
        // false and the player counts as unable to pay.
        CommonStoreUI? store = UILobby.Current?.Owner.GetBelow<CommonStoreUI>();
        bool enough = type switch
        {
            PriceType.Cheer => store?.Currency2 >= price,
            PriceType.LuckyCoins or PriceType.WishFruit or PriceType.GiftCoins or PriceType.PassCoins or PriceType.GloryPoints or PriceType.Support =>
                store?.Currency >= price,
            _ => PriceType.CanPay(type, price),
        };
        if (enough) return true;
        // Lucky coins can be had while the turntable runs, so its popup opens; at other times they
        // fall through to a tip from Shortage.
        if (type == PriceType.LuckyCoins && IsDuringActivity(Settings?.turnTableTime)) UILobby.Current?.Popup(m_LuckCoinUI);
        else if (type == PriceType.GiftCoins) ConfirmCtrl.Inst.ShowConfirmUI(Localization.StoreGiftCoinsShort, Localization.MsgBoxKnow, null);
        else if (Shortage(type) is { } tip) UILobby.Current?.ShowTips(tip);
        return false;
    }

    /// <summary>
    /// Null for a price without a text here, in which case CheckEnought fails without a tip.
    /// </summary>
    static string? Shortage(int type) => type switch
    {
        PriceType.Gold => StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.Coin),
        PriceType.Diamonds => StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.Diamond),
        PriceType.LuckyCoins => Localization.StoreLuckyCoinsNextTime,
        PriceType.WishFruit => StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.WishFruit),
        PriceType.GloryPoints => StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.GloryPoint),
        PriceType.PassCoins => StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.BattlePassCoin),
        PriceType.Support => Localization.TipsNoEnoughSupportValue,
        PriceType.Cheer => Localization.TipsNoEnoughCheerValue,
        _ => null,
    };

    void Pay()
    {
        if (m_CommonGoodsInfo.priceType == PriceType.Advert) PriceType.PayWithAdvert(Buy);
        else Buy();
    }

    /// <summary>
    /// Reports go out from the callback of BuyCommonGoods, not at the press.
    /// </summary>
    void Buy() => Opening.Once(() => BuyCommonGoods(m_CommonGoodsInfo.id, m_storeType, ReportData));

    void ReportData()
    {
        CommonGoodsInfo goods = m_CommonGoodsInfo;
        // Store numbers count from 1 and the enum from 0, so number 2 is reported as Lottory.
        if (goods.priceType == PriceType.Diamonds && LocalResources.DropItemTable.Find(goods.tableID) is { } item)
            DataAnalytics.Buy($"{(CommonStoreType)(m_storeType - 1)}{item.Type}", goods.count, goods.price);
        if (goods.priceType == PriceType.LuckyCoins) DataAnalytics.CalculationEvent("LuckyCoinBuy", goods.price, "ItemID", $"{goods.tableID}");
    }

    void IExample.ShowExample() => SetInfo(new()
    {
        tableID = LocalResources.DropItemTable.Last(static item => item.Type == DropItemType.Special).Id,
        count = 1, stock = 1, canBuy = true, price = 600, priceType = PriceType.WishFruit,
    }, 1);
}

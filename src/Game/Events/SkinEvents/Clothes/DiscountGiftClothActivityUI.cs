/*
 * Sells one bundle of the cloth event for real money. RefreshUI draws the record's
 * discountGiftInfo together with the table row that CurrentGift finds for it. OnBuyClick checks
 * the time, the purchase state and the row before Pay hands over to PaymentUtility, whose callback
 * asks for the record again.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A bundle for real money.</summary>
public class DiscountGiftClothActivityUI : ClothActivityTab
{
    public enum Sale { Buy, Bought }

    public UIState<Sale> m_ButtonState;
    public Text m_BuyButtonText, m_OriginalPriceText;

    /// <summary>
    /// Joins table and record: a row matches when its Param1, read as a number, equals the goods id
    /// in the record. It is null without a record, or when no row matches.
    /// </summary>
    public static ClothActivityInfo? CurrentGift =>
        ClothActivityUpUI.Rows(ClothActivityType.DiscountGift).Find(static row =>
            int.TryParse(row.Param1, out int id) && id == ClothActivity?.discountGiftInfo?.goodsID);

    public override void RefreshUI()
    {
        if (ClothActivity?.discountGiftInfo is not { } info) return;
        ClothActivityUpUI.MarkOfferSeen();
        ShowEffect(ClothActivityFX.Awards);
        ShowBundle(CurrentGift, info.time);
        m_BuyButtonText.Value = StringUtility.Format(Localization.RmbBuy, LocalResources.GoodsTable.Get(info.goodsID).Yuan);
        m_OriginalPriceText.Value = $"{Localization.OldPrice}:{CurrentGift?.Param2}";
        m_ButtonState.State = info.isBuy ? Sale.Bought : Sale.Buy;
    }

    public void OnBuyClick()
    {
        if (ClothActivity?.discountGiftInfo is not { } info || !StillRuns(info.time)) return;
        if (info.isBuy) Debugger.LogError("Cloth Activity Buy Error:gift had bounght");
        else if (CurrentGift is not { } gift) Debugger.LogError("Cloth Activity Buy Error:m_CurrentGift is null");
        else if (!Array.Exists(gift.Awards, ClothManager.IsUnneeded)) Pay(info.goodsID, gift);
        else UILobby.AskToPay(Localization.ClothMaterialUnneeded, () => Pay(info.goodsID, gift), yes: Localization.MsgBoxOK);
    }

    static void Pay(int goodsID, ClothActivityInfo gift) =>
        PaymentUtility.BuyPack(goodsID, SkinItems.Zip(gift.Awards, gift.Counts), static () => RefreshClothActivity());

    protected override void OnStart() => PaymentUtility.RestorePay();

    protected override void OnEnabled()
    {
        ClothActivityUpUI.MarkOfferSeen();
        base.OnEnabled();
    }
}

/*
 * Draws one offer's card and starts its purchase. The page calls SetInfo with the offer and its
 * place in the list, and OnClickBuy works from the offer kept there together with the page's
 * shared answer. It passes RefreshInfo to the purchase, so that the offers can be asked for again.
 */
using GameMessages;

namespace Game;

/// <summary>One small offer, to be had once until the offers are renewed.</summary>
public class NationalDayMicroPayItem : Component
{
    public Text m_Title, m_Price;
    public SceneObject m_Items;
    public DropItemUI m_ItemPrefab;

    public UIState<Stock> m_ButtonState;

    /// <summary>Each place has a picture and a colour of its own.</summary>
    public UIStateImage m_TitleState, m_BgState;

    MicroPaymentActivityInfo m_Info = new();

    public void SetInfo(MicroPaymentActivityInfo info, int index)
    {
        m_Info = info;
        m_Items.Fill(m_ItemPrefab, info.items);
        (m_Title.Value, m_Price.Value) = (info.mainName, LocalResources.GoodsTable.Find(info.goodsId)?.PriceText ?? "");
        m_ButtonState.State = info.isPay ? Stock.SoldOut : Stock.OnSale;
        m_TitleState.State = m_BgState.State = index;
    }

    public void OnClickBuy()
    {
        // The checks go from the whole set of offers to the single one. A refreshTS of 0 sets no
        // limit; any other turns the click away once it is reached.
        MicroPaymentActivityInfo offer = m_Info;
        if (NationalDayMicroPayUI.m_MicroPayInfo is not { } state || state.refreshTS != 0 && UtcTimeStamp.Now >= state.refreshTS)
            UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else if (offer.isPay) UILobby.Current?.ShowTips(Localization.RandomStoreSoldOut);
        else if (LocalResources.GoodsTable.Find(offer.goodsId) == null) UILobby.Current?.ShowTips(Localization.UnionMatchPromotionTipsFail);
        else PaymentUtility.BuyPack(offer.goodsId, offer.items, NationalDayMicroPayUI.RefreshInfo);
    }
}

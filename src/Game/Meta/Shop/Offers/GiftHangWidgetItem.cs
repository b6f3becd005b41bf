/*
 * Shows a pack with a pendant and sells it. SetInfo fills the row from the servers' data and two
 * local tables. A click goes up to HangWidgetGiftUI, which answers by calling Select on its rows.
 * OnBuyGift leads through an optional question to Pay, and the delivery ends in the opening of a
 * box, after which the packs are refreshed.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A pack of a pendant and some more.</summary>
public class GiftHangWidgetItem : Component
{
    /// <summary>
    /// Goods with this GiftCount are labelled 超值, and those with another count 豪华.
    /// </summary>
    const int c_PlainValue = 5;

    public enum Pack { Buy, Bought }

    public DropItemUI m_Pendant, m_DropItemPrefab;
    public RemoteTexture m_IconTexture;
    public SceneObject m_Awards, m_SelectImg, m_Panel, m_ConfirmRandomGoodsUI;
    public Text m_HangWidgetName, m_BuyBtnText;
    public Caption m_Value;

    public UIState<Pack> m_BtnState;

    /// <summary>Of the name, by quality.</summary>
    public List<Color> m_ColorList;

    public HangWidgetGiftInfo Info { get; private set; } = new();
    /// <summary>
    /// The TypeId of the pack's item, not the item's id; 0 until SetInfo has found the item.
    /// </summary>
    public int HangWidgetID { get; private set; }

    public void SetInfo(HangWidgetGiftInfo giftInfo)
    {
        Info = giftInfo;
        m_Awards.Fill(m_DropItemPrefab, giftInfo.awards);
        m_IconTexture.SetTexture(giftInfo.imageURL, null);
        m_BtnState.State = giftInfo.purchased ? Pack.Bought : Pack.Buy;

        // The item and the goods are looked up separately, so if one is missing it is logged and
        // the other is still shown.
        if (LocalResources.DropItemTable.Find(giftInfo.itemID) is not { } item) Debugger.LogError($"找不到相应的物品信息:{giftInfo.itemID}");
        else
        {
            HangWidgetID = item.TypeId;
            // Qualities count from 1 and are held within the colours: of four, quality 0 takes the
            // first and 6 the last. The list needs at least one colour, since Math.Clamp throws if
            // its maximum is below its minimum.
            m_Pendant.SetInfo(item.Id, 1);
            (m_HangWidgetName.Value, m_HangWidgetName.Color) = (item.Name, m_ColorList[Math.Clamp(item.Quality, 1, m_ColorList.Count) - 1]);
        }

        if (LocalResources.GoodsTable.Find(giftInfo.goodsID) is not { } goods) Debugger.LogError($"找不到相应的计费点:{giftInfo.goodsID}");
        else (m_BuyBtnText.Value, m_Value.Value) = ($"{goods.Yuan}元购买", goods.GiftCount == c_PlainValue ? "超值" : "豪华");
    }

    /// <summary>
    /// The row doesn't select itself, because the page must also deselect the others.
    /// </summary>
    public void OnClick() => Owner.GetAbove<HangWidgetGiftUI>()?.NotifyToggleOn(this);
    public void OnDetailClick() => UILobby.Show<RandomGoodsConfirmUI>(m_ConfirmRandomGoodsUI)?.OnPreviewOnly(Info.itemID);

    public void Select(bool on)
    {
        m_SelectImg.SetActive(on);
        m_Panel.ScaleTo(on ? 1.04f : 1, .3f);
    }

    public void OnBuyGift()
    {
        // Kept in a local, so that the answer to the question pays for the pack that was pressed
        // even if the row has been refilled.
        HangWidgetGiftInfo gift = Info;
        if (gift.purchased || !PaymentUtility.CheckOpen()) return;
        // Who already has the pendant is asked before paying for it again.
        if (!IsAbsolutePendantOwned(HangWidgetID)) Pay(gift);
        else UILobby.AskToPay(Localization.IsOwnedPendantAndExchange, () => Pay(gift), yes: Localization.MsgBoxOK);
    }

    static void Pay(HangWidgetGiftInfo gift)
    {
        // Looked at now, since the payment makes the pendant the player's.
        (HangWidgetGiftInfo Gift, ItemInfo[] Items)[] packs = Array.ConvertAll(HangWidgetGiftsInfo?.gifts ?? [], static pack =>
            (pack, Ownership.Preview([.. pack.awards ?? [], new() { itemID = pack.itemID, itemCount = 1 }])));
        // All packs were previewed above, not only this one, because the delivery is matched by
        // the gift id that it reports.
        PaymentUtility.Buy(gift.goodsID, giftID => OnPaymentResultReceived(giftID, packs));
        ReportClickEvent("10", $"{gift.goodsID}");
    }

    static void OnPaymentResultReceived(int giftID, (HangWidgetGiftInfo Gift, ItemInfo[] Items)[] packs)
    {
        (HangWidgetGiftInfo? bought, ItemInfo[]? items) = Array.Find(packs, pack => pack.Gift.giftID == giftID);
        // Array.Find gives an empty tuple when no pack has the id, so a null pack means an unknown
        // gift.
        if (bought == null) Debugger.LogError($"找不到对应的礼包:{giftID}");
        else BoxOpenUI.Show(null, bought.boxID, items, static () => RefreshHangWidgetGiftsInfo());
    }
}

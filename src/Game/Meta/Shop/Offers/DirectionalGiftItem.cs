/*
 * Shows one offer and sells it. SetData draws the price, discount, countdown and items, and shows
 * the offer wrapped if it is new; ShowGift opens it. It writes to the offer object itself,
 * isShowed when drawn and giftId when delivered, so whoever holds the same object sees both.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>An offer with its items and its price. The first time it comes wrapped.</summary>
public class DirectionalGiftItem : Component
{
    public enum Wrapping { Wrapped, Open }

    public UIState<Wrapping> m_UiStateItem;
    public Text m_PriceTxt, m_OldPriceTxt, m_TimerLabel, m_RebateTxt;
    public SceneObject m_Items;
    public DropItemUI m_Tile;

    DirectionalGift m_Info = new();

    /// <summary>The servers count a discount in tenths: 75 is three quarters of the price.</summary>
    public static string Rebate(DirectionalGift gift) => $"{gift.rebate / 10m}折";

    public void SetData(DirectionalGift info)
    {
        m_Info = info;
        // Read before the next line sets the flag, or no offer would ever appear wrapped.
        m_UiStateItem.State = info.isShowed ? Wrapping.Open : Wrapping.Wrapped;
        info.isShowed = true;
        m_PriceTxt.Value = Localization.Rmb + info.price;
        m_OldPriceTxt.Value = Localization.OldPrice + Localization.Rmb + info.oldPrice;
        m_RebateTxt.Value = Rebate(info);
        // Nothing is called at the end; the label itself changes to the notice that the offer is
        // over.
        m_TimerLabel.CountTo(info.expiredTimeStamp, null,
            static left => left > 0 ? Localization.EndOfTheActivity + UITimeText.GetShortTime(left) : Localization.ActivityTooLate);
        m_Items.Fill(m_Tile, ItemsOf(info));
        PaymentUtility.RestorePay();
    }

    public void ShowGift() => m_UiStateItem.State = Wrapping.Open;

    public void OnClickBuy()
    {
        // Kept in a local, since SetData may put another offer into m_Info before the delivery.
        DirectionalGift gift = m_Info;
        if (!IsOpen(gift)) UILobby.Current?.ShowTips(Localization.ActivityTooLate);
        else PaymentUtility.BuyPack(gift.goodsId, ItemsOf(gift), () =>
        {
            // Delivery can come after this screen is gone; then only the closing is skipped.
            this.IfAlive()?.Owner.GetAbove<UIPopup>()?.GoBack();
            // Changed before the signal is raised, so that listeners such as DirectionalGiftIcon
            // look at the offer in its new state.
            gift.giftId = 0;
            OnDirectionalGiftDataChanged.Raise();
        });
    }

    public static ItemInfo[] ItemsOf(DirectionalGift gift) => SkinItems.Zip(gift.items ?? [], gift.counts ?? []);
}

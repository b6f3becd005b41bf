/*
 * Fills the purchase dialog with the skin's text, cost and gift warnings, and checks ownership and
 * balance before paying. SkinPurchase finds the offer, calls Show and sends the purchase through
 * Pay.
 */
using GameMessages;

namespace Game;

/// <summary>A skin for coins or diamonds.</summary>
public class ConfirmBuy : SkinPurchase, IExample
{
    public StoreItemCost m_CostNum;
    public Text m_Desc;

    public void OnBuy()
    {
        if (Offer is not { } offer || LocalPlayerDatabase.PlayerInfo is not { } player || WardrobeSkinButtons.RefusesOwned(offer)) return;
        // Coins come first, so who lacks them sees only this tip. At a price of 600, 599 coins are
        // refused and 600 suffice.
        if (player.gold < offer.costCoin) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsNoEnoughMoney, Localization.Coin));
        else if (ConfirmCtrl.IsDiamondEnough(player.diamonds, offer.costDiamond))
            Pay(StoreData.BuyStoreTypeOfGold, () => DataAnalytics.Buy("BuySkin", 1, offer.costDiamond));
    }

    protected override void Show(SkinStoreItemInfo offer, SkinInfo skin)
    {
        (m_SkinName.Value, m_Desc.Value) = (Localization.BuySkinStr + skin.Name, skin.Desc);
        m_CostNum.SetCost(offer);
        PTokenAwardTableInfoNew.WarnOfGift(LocalResources.DropItemTable.Get(offer.id), m_Desc);
        Novice.WarnOfGift(Opening, skin, m_Desc);
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.Buy, 107044, null, null, null));
}

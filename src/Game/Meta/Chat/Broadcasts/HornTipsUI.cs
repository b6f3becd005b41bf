/*
 * Buys horns for diamonds and adds them to the local stock once the purchase has succeeded, then
 * closes itself.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sells horns of the kind that is being written, one or ten.</summary>
public class HornTipsUI : UIEventListener
{
    public Text m_PriceText_One, m_PriceText_Ten;

    public void OnBuyOneBtn() => Buy(1);
    public void OnBuyTenBtn() => Buy(10);

    protected override void OnCreated() => (m_PriceText_One.Value, m_PriceText_Ten.Value) = ($"{Horns.PriceOf(1)}", $"{Horns.PriceOf(10)}");

    void Buy(int count)
    {
        HornType type = HornInputUI.EditHornType;
        // Only 1 and 10 have a price, 10 and 90 diamonds; another count would throw here. With too
        // few diamonds nothing is sent.
        if (PlayerInfo is not { } me || !ConfirmCtrl.IsDiamondEnough(me.diamonds, Horns.PriceOf(count)!.Value)) return;
        Opening.OnceForPlayer(new HttpRequestBuyHorn { hornType = type, purchaseOption = count }, _ =>
        {
            Horns.Stock(me, type) += count;
            RefreshAssetsInfo();
            Owner.Get<UIPopup>()?.GoBack();
        });
    }
}

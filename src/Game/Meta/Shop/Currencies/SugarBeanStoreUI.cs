/*
 * Shows the bean packs and exchanges diamonds for them. The store's own Buy asks the player first;
 * the static one, which SugarBeanNotEnoughUI also calls, checks the diamonds and sends the
 * request. The credited number arrives through the OnSugarBeanRecharged event, not through the
 * request's callback.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Sugar beans for diamonds.</summary>
public class SugarBeanStoreUI : CurrencyStore
{
    public const int StoreType = 4, ItemID = 8;

    protected override (int StoreType, int ItemID) Sold => (StoreType, ItemID);
    protected override long Owned => (long)(PlayerInfo?.sugarBean ?? 0);

    public override void Buy(GoodsInfo goods)
    {
        UIScope shown = this.WhileShown();
        PriceType.AskToPay(goods.Price, GoodsItem.TitleOf(goods), shown.Guard(() => Buy(shown, goods, ShowGain)));
    }

    /// <summary><paramref name="onCredited"/> gets the number of beans, also when the scope has ended meanwhile.</summary>
    public static void Buy(UIScope scope, GoodsInfo goods, Action<int> onCredited)
    {
        if (!PriceType.CanPay(PriceType.Diamonds, goods.Price)) return;
        scope.Once(() =>
        {
            Debugger.Log($"Buy {goods}");
            ObjectCallback<int> credited = onCredited.Invoke;
            // Subscribed before the request goes out, so that its credit finds a listener.
            OnSugarBeanRecharged += credited;
            GameHttpManager.Inst?.WhenIdle(() => OnSugarBeanRecharged -= credited);
            RechargeSugarBean(goods.Id, () => DataAnalytics.Buy("SugarBean", goods.ItemCount, goods.Price));
        });
    }
}

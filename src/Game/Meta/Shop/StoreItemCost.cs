namespace Game;

/// <summary>The price of a skin: a text, and an image of what it is paid with.</summary>
public class StoreItemCost : Component
{
    public enum Currency { Coins, Diamonds }

    public void SetCost(GameMessages.SkinStoreItemInfo info)
    {
        if (info.costCoin <= 0 && info.costDiamond <= 0) return;
        bool gold = info.costCoin > 0;
        Owner.GetBelow<Text>(inactiveToo: true)?.Value = NumberText.Of(gold ? info.costCoin : info.costDiamond);
        Owner.GetBelow<UIStateImage>(inactiveToo: true)?.By<Currency>().State = gold ? Currency.Coins : Currency.Diamonds;
    }
}

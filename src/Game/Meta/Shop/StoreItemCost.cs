namespace Game;

/// <summary>The price of a skin: a text, and an image whose states are gold and diamonds.</summary>
public class StoreItemCost : Component
{
    public void SetCost(GameMessages.SkinStoreItemInfo info)
    {
        if (info.costCoin <= 0 && info.costDiamond <= 0) return;
        bool gold = info.costCoin > 0;
        Owner.GetBelow<Text>(inactiveToo: true)?.Value = NumberText.Of(gold ? info.costCoin : info.costDiamond);
        Owner.GetBelow<UIStateImage>(inactiveToo: true)?.State = gold ? 0 : 1;
    }
}

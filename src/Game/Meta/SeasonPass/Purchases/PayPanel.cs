namespace Game;

/// <summary>All three goods of the pass side by side, for those who review the game.</summary>
public class PayPanel : Component
{
    public void OnConfirm() => PTokenPurchase.Buy(PTokenPurchase.TokenGoodsId, null);
    public void OnConfirm2() => PTokenPurchase.Buy(PTokenPurchase.AccelerateGoodsId, null);
    public void OnConfirm3() => PTokenPurchase.Buy(PTokenPurchase.AccelerateTokenGoodsId, null);
}

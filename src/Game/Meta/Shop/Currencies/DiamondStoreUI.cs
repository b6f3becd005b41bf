using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Diamonds for real money. The first purchase of each pack is doubled.</summary>
public class DiamondStoreUI : CurrencyStore
{
    public const int StoreType = 3, ItemID = 2;

    protected override (int StoreType, int ItemID) Sold => (StoreType, ItemID);
    protected override long Owned => PlayerInfo?.diamonds ?? 0;

    public override void Buy(GoodsInfo goods) => PaymentUtility.Buy(goods.Id, ShowGain);

    protected override void OnStart() => PaymentUtility.RestorePay();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.WhileShown().Listen(ref OnDiamondStoreStatusRefreshed, OnGoodsStatusRefreshed);
        // Also when a purchase came late, and nobody was told.
        this.WhileShown().Listen(ref OnPlayerDiamondChanged, static () => RefreshGoodsStatus());
        OnGoodsStatusRefreshed();
        RefreshGoodsStatus();
    }

    void OnGoodsStatusRefreshed()
    {
        foreach (GoodsStatus goods in DiamondGoodsStatus ?? []) Cells.Find(cell => cell.Info.Id == goods.goodsID)?.SetDoubleFlag(goods.status == 0);
    }
}

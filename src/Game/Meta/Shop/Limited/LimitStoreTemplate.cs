/*
 * Draws one card of the limited store and keeps its stock up to date. SetInfo shows the item and
 * price, then SetGlobalLimit picks the state and the captions; it runs again on news of the stock
 * and after a step of UpdateGlobalLimitCoun. Those steps move oldGlobalLimit, the sales figure on
 * display, towards globalLimit.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Goods of the limited store, with what the player may still buy or what is left for all.</summary>
public class LimitStoreTemplate : StoreCard
{
    public Caption m_GlobalLimit;

    DirectGoods m_Goods;

    public void SetInfo(DirectGoods goods)
    {
        m_Goods = goods;
        ShowItem(goods.Item, 1);
        ShowPrice(goods.Currency, goods.Row.Price);
        // A card can be given other goods later, so its listener and timer belong to a scope that
        // is renewed with each SetInfo.
        UIScope scope = this.RenewScope();
        scope.Listen(ref OnGlobalPieceStoreInfoChange, SetGlobalLimit);
        if (goods.Row.GlobalLimitType != DirectGoods.Unlimited) scope.Every(1, 1, UpdateGlobalLimitCoun);
        SetGlobalLimit();
    }

    public void OnPreivew()
    {
        if (m_Goods.Item.Type == DropItemType.CombinationBag) ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.CombinationBagPriviewUI, m_Goods.Row.Id, null, null);
        else ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.DirectStorePriviewUI, m_Goods.Row, null, null);
    }

    /// <summary>What the others buy leaves the shelf step by step.</summary>
    void UpdateGlobalLimitCoun()
    {
        // Nothing is left to show once the displayed sales have caught up. The timer runs on, so a
        // later rise of globalLimit is followed too.
        if (SelectOldGlobalLimitPieceStoreInfo(m_Goods.Row.DropItemID) is not { } sales || sales.oldGlobalLimit >= sales.globalLimit) return;
        sales.updateOldGlobalLimit();
        SetGlobalLimit();
    }

    void SetGlobalLimit()
    {
        DirectStoreInfo row = m_Goods.Row;
        // Sold out is tested first and so wins over owned. Both captions depend on the state,
        // which is why it is settled before them.
        if (m_Goods.IsSoldOut) ShowSoldOut(m_Goods.SoldOutText);
        else State = m_Goods.IsOwned ? Stock.Owned : Stock.OnSale;

        bool onSale = State == Stock.OnSale;
        // No sales record counts as nothing sold. A limit of 100 with 30 shown as sold leaves 70;
        // with 120 it would be -20, which the caption raises to 0.
        int left = row.GlobalLimit - (SelectOldGlobalLimitPieceStoreInfo(row.DropItemID)?.oldGlobalLimit ?? 0);
        m_GlobalLimit.Value = !onSale || row.GlobalLimitType == DirectGoods.Unlimited ? ""
            : StringUtility.Format(row.GlobalLimitType == DirectGoods.Daily ? "今日库存:{0}" : "全服库存:{0}", Math.Max(left, 0));
        // The two share their place; the stock is the more pressing news.
        m_Mark.Value = !onSale || row.LimitType == DirectGoods.Unlimited || row.GlobalLimitType != DirectGoods.Unlimited ? ""
            : StringUtility.Format(row.LimitType == DirectGoods.Daily ? "今日可购买:{0}/{1}" : "可购买:{0}/{1}", Math.Max(row.Limit - m_Goods.Bought, 0), row.Limit);
    }
}

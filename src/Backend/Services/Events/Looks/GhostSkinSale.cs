/*
 * Sells one ghost skin bundle, which Deliver grants at once without a separate claim; CheckOrder
 * therefore turns away players who own the item already, as well as orders outside the event's
 * window.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A ghost skin for real money.</summary>
sealed class GhostSkinSale : Service
{
    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.GHOST_SKIN_BUY;

    public override void CheckOrder(Order order)
    {
        if (Me.Owns(GhostSkinActivityIcon.ActivityGhostItemID) || !World.Calendar.Runs(nameof(HttpResponseSettings.ghostSkinActivityTime)))
            throw new Refusal("这个礼包已经结束或买过了");
    }

    public override int Deliver(Order order)
    {
        Me.Grant(GhostSkinActivityUI.Bundle);
        return order.goodsID;
    }
}

/*
 * Pays through the shop's kit. Whether that needs a login follows PayType, 0 for yes, so it can
 * change while the game runs.
 */
namespace Game;

public class MiAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.MiChannel;

    /// <summary>Only the shop's own wallet needs its account.</summary>
    public override bool PayNeedLogin => PayType == 0;
    protected override bool Pushes => true;

    protected override void StartKit() => CallKit("Initialize", Activity, Setting("appId"), Setting("appKey"));

    /// <summary>
    /// Just asks the kit; PayType is not changed here.
    /// </summary>
    public override void SwitchPayType() => CallKit("SwitchPayType");

    public override void Payment(PaymentParams order) =>
        CallKit("Payment", order.OrderID, order.GoodsID, order.Amount, order.Balance, order.AccountName, order.RoleID, order.Server);
}

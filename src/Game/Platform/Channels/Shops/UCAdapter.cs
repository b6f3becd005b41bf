/*
 * Serves two shops with one kit; they differ just in their channel name.
 */
namespace Game;

public class UCAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.UCChannel;

    protected override void StartKit() => CallKit("Initialize", Activity, Setting("appId"), Setting("appKey"));

    public override void Payment(PaymentParams order) => CallKit("Payment", order.OrderID, order.Amount, order.Desc, order.GoodsID);
}

/// <summary>Another shop with the same kit.</summary>
public class WdjAdapter : UCAdapter
{
    /// <summary>
    /// The name also selects the settings, so this shop starts with its own appId and appKey.
    /// </summary>
    public override string ChannelName => AndroidSDKAdapter.WdjChannel;
}

/*
 * Starts the kit with a key and the product's name, and pays through it.
 */
namespace Game;

public class M4399Adapter : StoreAdapter
{
    const string c_ProductName = "甜豆蛇";

    public override string ChannelName => AndroidSDKAdapter.M4399Channel;
    public override bool PlatformLogin => true;

    protected override void StartKit() => CallKit("Initialize", Activity, Setting("appKey"), c_ProductName);

    /// <summary>
    /// Order and goods share one argument: order A1 for goods 7 gives "A1|7".
    /// </summary>
    public override void Payment(PaymentParams order) => CallKit("Payment", order.Amount, order.Desc, $"{order.OrderID}|{order.GoodsID}");
    public override bool OnPaymentParamsParse(string answer) => IsBareSuccess(answer);
}

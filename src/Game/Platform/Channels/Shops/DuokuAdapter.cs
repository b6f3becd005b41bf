namespace Game;

/// <summary>A shop whose kit only takes money and checks real names.</summary>
public class DuokuAdapter : ShopAdapter
{
    public override string ChannelName => AndroidSDKAdapter.DuokuChannel;

    public override void RealNameRegister() => CallKit("RealNameRegister");
    public override void Payment(PaymentParams order) => CallKit("Payment", order.ChargePointID, order.Amount, order.Desc, order.RoleID);
}

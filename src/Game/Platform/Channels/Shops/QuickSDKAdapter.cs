/*
 * Starts the kit and at once logs in, since paying needs a login here.
 */
namespace Game;

public class QuickSDKAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.QuickSDKChannel;
    public override bool PayNeedLogin => true;
    public override bool SupportSwitchSDKAccount => true;

    protected override void StartKit()
    {
        // The kit has to be initialized before Login may call it.
        base.StartKit();
        Login();
    }

    /// <summary>
    /// Empty, as StartKit already logs in.
    /// </summary>
    public override void CheckLoginAtStart() { }
    public override void UploadRoleInfo(RoleParams roleParams) => UploadRole(roleParams);
    public override void Payment(PaymentParams order) => CallKit("Payment", order.Balance, order.OrderID, order.GoodsID, order.Amount, order.Count, order.Desc);
}

/*
 * Starts the shop's kit and logs in right after, without the game asking for it.
 */
namespace Game;

public class OppoAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.OppoChannel;
    protected override bool Pushes => true;

    protected override void StartKit()
    {
        CallKit("Initialize", Activity, Setting("appSecret"));
        // Comes after Initialize, and doesn't touch OnLoginEvent, so a listener must be set
        // beforehand to hear the answer.
        Login();
    }

    public override void UploadRoleInfo(RoleParams roleParams) => UploadRole(roleParams);
    public override void EnterCommunity() => CallKit("EnterCommunity");
    public override void Payment(PaymentParams order) => CallKit("Payment", order.OrderID, order.GoodsID, order.Amount, order.Desc, order.PayCallbackURL);
}

/*
 * Pays with the server's transaction number and signature. The login answer has no leading number:
 * an empty one fails and also clears OpenID.
 */
namespace Game;

public class VivoAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.VivoChannel;
    public override bool PlatformLogin => true;
    protected override bool Pushes => true;

    public override void ReStartApp() => CallKit("ReStartApp", Activity);

    /// <summary>
    /// Uses TransNo where other adapters pass OrderID.
    /// </summary>
    public override void Payment(PaymentParams order) =>
        CallKit("Payment", order.TransNo, order.Signature, order.Amount, order.Desc, order.RoleID, order.PayCallbackURL, order.extInfo);

    /// <summary>The whole answer is the account.</summary>
    public override bool OnLoginParamsParse(string answer) => (OpenID = answer) != "";
}

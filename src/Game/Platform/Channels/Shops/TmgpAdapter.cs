/*
 * Logs in as soon as the kit is started, and keeps four values from the login answer.
 */
namespace Game;

public class TmgpAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.TmgpChannel;
    public override bool PayNeedLogin => true;
    public override bool UseSDKRealNameCertificate => false;

    protected override void StartKit()
    {
        base.StartKit();
        Login();
    }

    public override void RealNameRegister() { }
    /// <summary>
    /// ResData may be null and is passed on as it is. GoodsID fills two positions.
    /// </summary>
    public override void Payment(PaymentParams order) => CallKit("Payment", Activity, order.Server, order.GoodsID, order.OrderID, order.ResData, order.GoodsID);
    /// <summary>
    /// "0" is success; "0&amp;x" is not.
    /// </summary>
    public override bool OnPaymentParamsParse(string answer) => IsBareSuccess(answer);

    public override bool OnLoginParamsParse(string answer)
    {
        // Needs five parts, "0&id&key&pf&pfKey"; more are ignored. With fewer, the old account
        // stays untouched.
        if (!IsSuccess(answer) || answer.Split('&') is not [_, var id, var key, var platform, var platformKey, ..]) return false;
        OpenID = id;
        OpenKey = key;
        Pf = platform;
        PfKey = platformKey;
        return true;
    }
}

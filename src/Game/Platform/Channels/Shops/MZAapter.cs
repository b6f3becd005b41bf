/*
 * Pays through the shop's kit and takes both an account and a key from its login answer.
 */
namespace Game;

public class MZAapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.MZChannel;
    public override bool PlatformLogin => true;
    public override bool SupportSwitchSDKAccount => true;
    protected override bool Pushes => true;

    protected override void StartKit() => CallKit("Initialize", Activity, Setting("appId"), Setting("appKey"));

    /// <summary>
    /// The callback given to AndroidSDKAdapter.CheckLoginAtStart gets no answer from here.
    /// </summary>
    public override void CheckLoginAtStart() { }
    public override void Exit() => AndroidSDKAdapter.OnExitHandler.Raise();
    public override bool OnPaymentParamsParse(string answer) => IsBareSuccess(answer);

    /// <summary>
    /// Arguments go by position, and Desc fills two of them.
    /// </summary>
    public override void Payment(PaymentParams order) =>
        CallKit("Payment", Setting("appId"), Setting("appSecret"), order.OrderID, order.GoodsID, order.Desc, order.Desc, order.Amount, order.RoleID);

    public override bool OnLoginParamsParse(string answer)
    {
        // "0&id&key" is taken; "0&id" is refused. The account changes only on success, unlike with
        // TakeAccount.
        if (!IsSuccess(answer) || answer.Split('&') is not [_, var id, var key, ..]) return false;
        (OpenID, OpenKey) = (id, key);
        return true;
    }
}

/*
 * Leaves payment, real names, the way to pay and leaving the game to the shop's kit.
 */
namespace Game;

/// <summary>A shop whose kit has no login.</summary>
public class QihooAdapter : ShopAdapter
{
    public override string ChannelName => AndroidSDKAdapter.QihooChannel;

    public override void RealNameRegister() => CallKit("RealNameRegister");
    /// <summary>
    /// OnExitHandler isn't raised here, unlike in OfficialAdapter.
    /// </summary>
    public override void Exit() => CallKit("Exit");
    public override void SwitchPayType() => CallKit("SwitchPayType");
    /// <summary>
    /// UploadRole sends the name before the ID and leaves out the server.
    /// </summary>
    public override void UploadRoleInfo(RoleParams roleParams) => UploadRole(roleParams);

    public override void Payment(PaymentParams order) =>
        CallKit("Payment", order.OrderID, order.Amount, order.GoodsID, order.Desc, order.RoleID, order.AccountName, order.Balance, order.PayCallbackURL);
}

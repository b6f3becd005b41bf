/*
 * Hands payments and role data to the shop's kit, but sends scores as a JSON command.
 */
namespace Game;

public class BaiduAdapter : StoreAdapter
{
    public override string ChannelName => AndroidSDKAdapter.BaiduChannel;
    public override bool PlatformLogin => true;

    /// <summary>The shop's kit hears the back key by itself.</summary>
    public override void Exit() { }
    public override void UploadRoleInfo(RoleParams roleParams) => UploadRole(roleParams);
    /// <summary>
    /// Goes to the activity without CallKit's check, so it is sent even when the shop's settings
    /// are missing.
    /// </summary>
    public override void UploadScore2SDK(int score) => Command(NativeCmdType.MSG_GAMECALL_GAME_NOW_REPORT, new BaiduGamenowReport { score = score });
    public override void Payment(PaymentParams order) => CallKit("Payment", order.OrderID, order.Amount, order.Desc, order.RoleID, order.GoodsID);
    /// <summary>
    /// "0&amp;123" logs in account 123; "1&amp;123" stores 123 as well but returns false.
    /// </summary>
    public override bool OnLoginParamsParse(string answer) => TakeAccount(answer);
}

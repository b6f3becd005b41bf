/*
 * Starts the kit after a delay and follows each payment with timed queries, which
 * AndroidSDKAdapter runs and which come back here as QueryOrderState and Restore. A payment answer
 * of 2 asks the game to restore instead of reporting success.
 */
namespace Game;

/// <summary>A shop whose kit starts late, and tells of a payment by a receipt, which may have to be asked for.</summary>
public class HuaweiAdapter : StoreAdapter
{
    const float c_StartDelay = .5f, c_SecondsBetweenQueries = 30;
    const int c_Restores = 2, c_RestoreCode = 2;

    public override string ChannelName => AndroidSDKAdapter.HuaweiChannel;
    public override bool PlatformLogin => true;
    public override bool PayNeedLogin => true;
    protected override bool Pushes => true;

    /// <summary>
    /// Instance is absent while the program ends, and then the kit isn't started.
    /// </summary>
    protected override void StartKit() => AndroidSDKAdapter.Instance?.After(c_StartDelay, () => CallKit("Initialize", Activity,
        Setting("appId"), Setting("cpId"), Setting("payId"), Setting("buoySecret"), Setting("private"), Setting("public")));

    public override bool OnLoginParamsParse(string answer) => TakeAccount(answer);
    public override void QueryOrderState() => CallKit("QueryOrderState");
    public override void Restore() => CallKit("Restore");
    public override void Exit() => AndroidSDKAdapter.OnExitHandler.Raise();

    public override void Payment(PaymentParams order)
    {
        CallKit("Payment", order.OrderID, order.Amount, order.Desc, order.GoodsID);
        // Begins without waiting for the payment's answer, and replaces the series of an earlier
        // payment.
        AndroidSDKAdapter.Instance?.RepeatQueryOrderState(c_Restores, c_SecondsBetweenQueries);
    }

    public override bool OnPaymentParamsParse(string answer)
    {
        // Without a restore listener a 2 is just a failed payment, and the receipt listener stays.
        if (Code(answer) == c_RestoreCode && AndroidSDKAdapter.OnPaymentRestoreTriggerEvent is { } restore)
        {
            restore.Raise();
            // This answer carries no receipt.
            AndroidSDKAdapter.OnPaymentValidateReceiptEvent = null;
        }
        // False for a 2 as well, even after the restore was raised.
        return IsSuccess(answer);
    }
}

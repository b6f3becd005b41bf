using VARizaHall;

namespace Game;

/// <summary>The game inside the game hall. It has no kit of its own: <see cref="VARizaHallAdapter"/> talks with the hall.</summary>
public class VARizaAdapter : BaseAdapter
{
    public override string ChannelName => AndroidSDKAdapter.VARizaChannel;
    public override bool UseSDKRealNameCertificate => false;

    public override void Exit() => AndroidSDKAdapter.OnExitHandler.Raise();

    public override void Payment(PaymentParams order)
    {
        if (VARizaHallAdapter.Instance is not { } hall || !int.TryParse(order.GoodsID, out int goodsID)) return;
        if (VArizaToDll.HasTicket && !(VArizaToDll.HasPaymentDialog && GameSettings.Inst.QQPayInnerEnable))
        {
            LocalPlayerDatabase.GetPayUrl(goodsID, "", static () => VArizaToDll.Pay(LocalPlayerDatabase.PayUrl!.payUrl));
            return;
        }
        // Nobody was there to hear a ticket that came before the first payment, and without one the hall takes no order.
        if (hall.m_LoginResult != null) Pay();
        else
        {
            bool waiting = true;
            hall.Login((code, _) =>
            {
                // The hall may say that the player is in before it sends the ticket, and may send further tickets, which pay for nothing.
                if (!waiting || code == ResultCode.SUCCESS && hall.m_LoginResult == null) return;
                waiting = false;
                Pay();
            });
        }

        void Pay() => hall.Pay(goodsID, order.PlatformID, order.PayTS, null);
    }

    public override bool OnLoginParamsParse(string answer)
    {
        LoginTicketResponse? ticket = LoginTicketResponse.Parse(answer);
        if (ticket == null) Debugger.LogError("Error parse LoginTicketResponse");
        else if (ticket.resultCode != ResultCode.SUCCESS && !string.IsNullOrEmpty(ticket.resultMsg)) Debugger.LogError(ticket.resultMsg);
        if (ticket is not { resultCode: ResultCode.SUCCESS } || LoginResult.Parse(ticket.loginResult) is not { } login) return false;
        (OpenID, OpenKey, Pf) = (login.openid, login.openkey, login.pf);
        return true;
    }

    public override bool OnPaymentParamsParse(string answer)
    {
        PayResponse? payment = PayResponse.Parse(answer);
        if (payment == null) Debugger.LogError("Error parse PayResponse ");
        else if (payment.Complaint is { } complaint) Debugger.LogError(complaint);
        return payment is { resultCode: PayResultCode.PAYRESULT_SUCC };
    }
}

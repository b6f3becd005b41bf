using VARizaHall;

namespace Game;

// The kit of the shop that the game came from, and the game hall.
public partial class SimulatedPhone
{
    /// <summary>Below it the servers tell the address, goods and price of an order.</summary>
    public const string Bills = "/bills/";

    const float c_BillPatience = 10;
    const int c_NoSuchBill = 404;

    /// <summary>The other way to pay than the wallet.</summary>
    const int c_Card = 1;

    /// <summary>Orders that were paid by receipt, until their goods are known to have come.</summary>
    const string c_PaidOrders = "SimulatedPhone.PaidOrders";

    int m_PayType;

    static string[] PaidOrders
    {
        get => Store.Get(c_PaidOrders, "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        set => Store.Set(c_PaidOrders, string.Join(' ', value));
    }

    /// <summary>The device's own player, so that every shop leads to the same one.</summary>
    void LogIn()
    {
        if (Shop.Channel == AndroidSDKAdapter.VARizaChannel) Answer("FromVARiza", SimulatedShop.HallTicket, VARizaHallAdapter.ObjectName);
        else Answer("OnLogin", StringUtility.Format(Shop.Login, VirtualUniqueDeviceID.ID));
    }

    void Pay(object?[] arguments)
    {
        string order = $"{arguments.ElementAtOrDefault(Shop.OrderAt)}".Split('|')[0];
        // The official shop is handed the whole bill.
        if (AndroidSDKAdapter.Adapter is OfficialAdapter) this.After(0, () => AskForPayment(order));
        else FetchBill(order, bill => AskForPayment(bill.Ok ? bill.Text : ""));

        void AskForPayment(string bill) => PhonePaymentUI.Show(bill, m_PayType, tellsServers: !Shop.ByReceipt, paid =>
        {
            if (paid && Shop.ByReceipt) PaidOrders = [.. PaidOrders, order];
            if (Shop.ByReceipt) Answer("OnPaymentCallServer", paid ? $"0&0&{order}&simulated&none" : "1");
            else Answer("OnPayment", paid ? "0" : "1");
        });
    }

    /// <summary>Reports a payment whose receipt was lost on its way: the servers still have its order open.</summary>
    void Restore()
    {
        if (PaidOrders is not [var order, ..]) return;
        FetchBill(order, bill =>
        {
            string[] others = [.. PaidOrders.Where(paid => paid != order)];
            if (bill.Status == c_NoSuchBill)
            {
                PaidOrders = others;
                Restore();
            }
            // In the middle of a payment the game would take the report for that one's.
            else if (bill.Ok && UILobby.Current?.Top?.Owner.Get<PhonePaymentUI>() == null)
            {
                // The game hears one report at a time, so the next time is another's turn.
                PaidOrders = [.. others, order];
                Answer("OnPaymentCallServer", $"0&1&{order}&simulated&none");
            }
        });
    }

    void FetchBill(string order, Action<WebRequest> onAnswer)
    {
        WebRequest request = WebRequest.Get(GameServer.Address + Bills + Uri.EscapeDataString(order));
        request.TimeOut = c_BillPatience;
        request.Start(this, onAnswer);
    }

    void PayInHall(string bill, int payType) => this.After(0, () => PhonePaymentUI.Show(bill, payType, tellsServers: true, paid => Answer("PayCallback",
        new PayResponse { resultCode = paid ? PayResultCode.PAYRESULT_SUCC : PayResultCode.PAYRESULT_CANCEL }.ToString(), VARizaHallAdapter.ObjectName)));

    void AskToExit() => this.After(0, () =>
        UILobby.Current?.ShowMessageBoxYesNo("要退出游戏吗？", "退出", "再玩一会儿", $"模拟渠道 {Shop.Channel}", () => Answer("OnExit", "")));
}

namespace Game;

/// <summary>Buys with real money. Nothing is for sale yet.</summary>
[Unbuilt]
public static class PaymentUtility
{
    /// <summary>The wait for a payment begins (true) or ends.</summary>
    public static readonly Signal<bool> OnPaymentNoticeChanged = new();

    public static void DoPay(int goodsID, string desc, byte[]? resData, Action<int>? onSuc, string param) => UILobby.Current?.ShowTips(Localization.RechargeNotOpenTips);
    public static void RestorePay() { }
}

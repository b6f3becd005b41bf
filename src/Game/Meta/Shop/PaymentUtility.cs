namespace Game;

/// <summary>Buys with real money. Nothing is for sale yet.</summary>
[Unbuilt]
public static class PaymentUtility
{
    public static void DoPay(int goodsID, string desc, byte[]? resData, Action<int>? onSuc, string param) { }
    public static void RestorePay() { }
}

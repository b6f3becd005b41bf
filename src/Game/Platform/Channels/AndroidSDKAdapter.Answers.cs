/*
 * Receives the device's answers, which NativeBridge.Answer delivers by method name, and raises the
 * matching events. Login and payment texts are read by Adapter, plain numbers by Number. The names
 * are strings on the sending side, so renaming a method here breaks the link without a build
 * error.
 */
namespace Game;

// Answers of the device, called by their names. They may carry keys and receipts, so no log shows more than the number at their beginning.
public partial class AndroidSDKAdapter
{
    /// <summary>
    /// "0&amp;player" gives "0"; a first part longer than four characters becomes dots, as it may
    /// be a secret and not a code.
    /// </summary>
    static string Code(string answer) => answer.Split('&')[0] is { Length: <= 4 } code ? code : "...";

    static int Number(string answer, int otherwise = 0) => int.TryParse(answer, out int number) ? number : otherwise;

    public void OnLogin(string answer)
    {
        Debugger.Log($"AndroidSDKAdapter.OnLogin : {Code(answer)}");
        // Stored before the event is raised, so that listeners who read Logined see the new state.
        Logined = Adapter.OnLoginParamsParse(answer);
        if (OnLoginEvent == null) Debugger.Log("OnLoginEvent is null");
        OnLoginEvent.Raise(Logined);
    }

    public void OnRelogin(string answer) => OnReLoginCallback.Raise(Number(answer));

    public void OnCheckloginAtStart(string answer) => Events.Take(ref OnCheckLoginAtStart).Raise(Number(answer));

    public void OnAuth(string answer) => Debugger.Log("OnAuth");

    public void OnPayment(string answer)
    {
        Debugger.Log($"OnPayment : {Code(answer)}");
        OnPaymentEvent.Raise(Adapter.OnPaymentParamsParse(answer));
    }

    /// <summary>A payment whose receipt the game's server must check.</summary>
    public void OnPaymentCallServer(string answer)
    {
        // The usual payment event comes first; the whole answer, unparsed, then goes to the
        // callback waiting to check the receipt.
        OnPayment(answer);
        Events.Take(ref OnPaymentValidateReceiptEvent).Raise(answer);
        StopQueries();
    }

    public void OnSwitchPayType(string answer)
    {
        Debugger.Log($"OnSwitchPayType : {Code(answer)}");
        // An unreadable answer leaves the pay type as it is.
        Adapter.PayType = Number(answer, Adapter.PayType);
    }

    public void OnLogout()
    {
        Debugger.Log("OnLogout");
        OnLogoutEvent.Raise();
    }

    public void OnExit()
    {
        Debugger.Log("OnExit");
        OnExitHandler.Raise();
    }

    /// <summary>The text may be a password.</summary>
    public void OnEditFinish(string text)
    {
        Debugger.Log("OnEdited");
        OnEditFinishEvent.Raise(text);
    }

    public void OnEditCancel()
    {
        Debugger.Log("OnEditCancel");
        OnEditCancelEvent.Raise();
    }

    /// <summary>
    /// An unreadable age becomes -1, which listeners can tell from a real 0.
    /// </summary>
    public void OnRealNameRegisterCallBeak(string age) => OnRealNameRegister.Raise(Number(age, -1));
    public void OnAndroidReportMemInfoCallBack(string report) => OnGetAndroidReportMemInfo.Raise(report);
    public void OnAndroidGrantPermissionCallBack(string answer) => OnAndroidPermission.Raise(Number(answer));
}

/*
 * Starts the hall's login and payment through native calls and takes the answers as JSON text in
 * FromVARiza, LoginCallback and PayCallback. Login and Pay each keep one callback, which the next
 * call replaces. A good login goes through LoggedIn, which puts the account into VArizaToDll's
 * static fields, where BlueDiamondManager finds it. Pay first fetches the payment address over the
 * web and then hands it to the hall, whose result comes back to PayCallback.
 */
using VARizaHall;

namespace Game;

/// <summary>The game's side of the game hall: it keeps the hall's ticket, and pays with an address that the hall's payment host hands out.</summary>
public class VARizaHallAdapter : Component
{
    /// <summary>The hall answers to an object of this name.</summary>
    public const string ObjectName = "fromVARiza";

    const string c_Communicator = "com.duvizid.variza.decompressiongame.protocol.JniCommunicator";
    const int c_LongToast = 1, c_Failed = 1;
    const float c_Patience = 30;

    /// <summary>Empty for the game's own servers.</summary>
    public static string PayHost = "";

    /// <summary>
    /// FromVARiza fills it from a successful ticket. While it is null, Pay returns without a
    /// request.
    /// </summary>
    [NonSerialized] public LoginResult? m_LoginResult;

    ObjectCallback2<int, string>? m_OnLoginCallback;
    IntCallback? m_OnPayCallback;

    public static VARizaHallAdapter? Instance => Singleton.OrCreate(ref field, ObjectName);

    /// <summary>The callback gets 0 for success or 1, and the hall's words.</summary>
    public void Login(ObjectCallback2<int, string>? onLoginCallback)
    {
        m_OnLoginCallback = onLoginCallback;
        NativeBridge.Call(NativeBridge.Activity, "Login", NativeBridge.Activity);
    }

    public void InvokeVARiza(string json)
    {
        // Only the log gets the masked text; the hall gets the JSON whole.
        Debugger.Log($"InvokeVARiza is click {HallRecord.Masked(json)}");
        NativeBridge.Call(c_Communicator, "invokeVARiza", json);
    }

    public void LoadSo(string soName) => NativeBridge.Call(NativeBridge.Activity, "loadGameSo", soName);

    /// <summary>Needs a ticket.</summary>
    public void Pay(int itemID, int platformID, int now, IntCallback? onPayCallback)
    {
        m_OnPayCallback = onPayCallback;
        if (m_LoginResult is not { } login) return;
        WebRequest request = WebRequest.Get($"{(PayHost == "" ? GameServer.Address : PayHost)}/zgame/?m=snake_charge&a=buy_goods_sj"
            + $"&openid={Escaped(login.openid)}&openkey={Escaped(login.openkey)}&pf={Escaped(login.pf)}&pfID={platformID}&itemID={itemID}&time={now}");
        request.TimeOut = c_Patience;
        request.Start(this, answer =>
        {
            // Ok means only that the address has come. Its text goes to the hall as it is, and
            // m_OnPayCallback waits until PayCallback brings the payment's result.
            if (answer.Ok) NativeBridge.Call(NativeBridge.Activity, "Pay", NativeBridge.Activity, login.openid, login.openkey, answer.Text);
            else Fail($"GetPayUrlParams error {answer.Error}");
        });

        // Escaping keeps a ticket from breaking the query: a&b is sent as a%26b. Null counts as
        // empty text.
        static string Escaped(string? text) => Uri.EscapeDataString(text ?? "");
    }

    public static void MakeToast(string info) => NativeBridge.Call("android.widget.Toast", "makeText", NativeBridge.Activity, info, c_LongToast);

    // The hall's answers

    public void FromVARiza(string message)
    {
        Debugger.Log($"FromVARiza is invoked {HallRecord.Masked(message)}");
        // The answer is read in two steps, the outer record and then the ticket inside its
        // loginResult. With resultCode 5 and the message "Busy", the player sees "Busy" and the
        // callback gets 1 and "Busy"; the hall's own code is not passed on.
        if (LoginTicketResponse.Parse(message) is not { } ticket) Fail("Error parse LoginTicketResponse");
        else if (ticket.resultCode != ResultCode.SUCCESS)
        {
            if (!string.IsNullOrEmpty(ticket.resultMsg)) MakeToast(ticket.resultMsg);
            m_OnLoginCallback?.Invoke(c_Failed, ticket.resultMsg ?? "");
        }
        else if (LoginResult.Parse(ticket.loginResult) is { } login) LoggedIn(m_LoginResult = login, ticket.resultMsg ?? "");
        else MakeToast(Localization.ErrorUnknown);
    }

    /// <summary>
    /// Takes a bare LoginResult without the outer record, so there is no result code to check and
    /// no message to pass on.
    /// </summary>
    public void LoginCallback(string loginResult)
    {
        if (LoginResult.Parse(loginResult) is { } login) LoggedIn(login, "");
    }

    public void PayCallback(string message)
    {
        if (PayResponse.Parse(message) is not { } payment)
        {
            Fail("Error parse PayResponse ");
            return;
        }
        Debugger.Log($"PayCallback {payment.resultCode}");
        // The callback gets the hall's code whether the payment succeeded or not. The shop's side
        // then gets the message unparsed, and a complaint is shown last.
        m_OnPayCallback?.Invoke(payment.resultCode);
        AndroidSDKAdapter.Instance?.OnPayment(message);
        if (payment.Complaint is { } complaint) MakeToast(complaint);
    }

    void LoggedIn(LoginResult login, string message)
    {
        (VArizaToDll.m_Openid, VArizaToDll.m_Openkey) = (login.openid, login.openkey);
        // Comes after the account is stored, so that whatever the callback starts already finds
        // the new ticket in VArizaToDll.
        m_OnLoginCallback?.Invoke(ResultCode.SUCCESS, message);
    }

    static void Fail(string why)
    {
        Debugger.LogError(why);
        MakeToast(Localization.ErrorUnknown);
    }
}

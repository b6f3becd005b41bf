/*
 * Turns the hall's JSON into records and records into JSON. The Parse methods go through Read,
 * which logs unreadable text with the login key masked and gives null. A login answer is nested:
 * LoginTicketResponse carries a LoginResult as text, which needs a second Parse.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Game;

namespace VARizaHall;

/// <summary>What the game and the game hall tell each other, as JSON.</summary>
public abstract partial class HallRecord
{
    /// <summary>
    /// Nothing is masked here, so a record with a login key has to go through Masked before it is
    /// logged.
    /// </summary>
    public override string ToString() => Json.Write(this);

    /// <summary>For the log. It finds the login key also in a record that is a text inside another.</summary>
    public static string Masked(string text) => LoginKey().Replace(text, "$1***");

    /// <summary>
    /// Catches only JSON faults; other exceptions reach the caller. Callers have to expect null.
    /// </summary>
    protected static T? Read<T>(string? text, string fault = "Parse Exception") where T : HallRecord
    {
        try { return Json.Read<T>(text ?? ""); }
        catch (JsonException error)
        {
            Debugger.LogError($"{fault} {error.Message} str={Masked(text ?? "")}");
            return null;
        }
    }

    /// <summary>
    /// The first group takes the name and the separators after it, also with escaped quotes, and is
    /// put back; the value runs up to a quote, backslash or ampersand. So openkey=abc&amp;pf=x
    /// becomes openkey=***&amp;pf=x, and \"openkey\":\"abc\" becomes \"openkey\":\"***\". Case is
    /// ignored, which covers openKey in PayRequest.
    /// </summary>
    [GeneratedRegex("""(openkey(?:\\*(?:"|u0022)|[\s:=])+)[^"\\&]*""", RegexOptions.IgnoreCase)]
    private static partial Regex LoginKey();
}

public class Protocol : HallRecord
{
    public string protocolVersion = "1.3", protocolName, protocolParam;

    public static Protocol? Parse(string? text) => Read<Protocol>(text);
}

public class RequestBase : HallRecord
{
    public string callerPkgName, gameType;
}

public class LoginTicketRequest : RequestBase
{
    public string appId, ticketType;
    public int loginType, forceLoginRequest;

    /// <summary>
    /// Unreadable text gives a request with default fields instead of null, unlike the other
    /// records.
    /// </summary>
    public static LoginTicketRequest Parse(string? text) => Read<LoginTicketRequest>(text, "Parse Error") ?? new();
}

public class LoginTicketResponse : HallRecord
{
    public int loginType;

    /// <summary>A <see cref="LoginResult"/>, as text.</summary>
    public string loginResult;
    public int launchType, resultCode;
    public string? resultMsg;

    public static LoginTicketResponse? Parse(string? text) => Read<LoginTicketResponse>(text);
}

public class LoginResult : HallRecord
{
    /// <summary>
    /// Fields that the text leaves out stay empty, and an empty openid or openkey counts as no
    /// ticket in VArizaToDll.
    /// </summary>
    public string openid = "", openkey = "", pf = "", jump_url = "";

    public static LoginResult? Parse(string? text) => Read<LoginResult>(text);
}

public class PayRequest : RequestBase
{
    public string appid, loginType;
    public int payValue;
    public bool isCanChange;
    public int payType;
    public string payItem, payInfo, reqTime, customMeta, offerId, openId, openKey, payUrl;
}

/// <summary>
/// Complaint picks what the player is told: resultCode 2 with the message "Cancelled" gives
/// "Cancelled", while code 0 or a blank message gives null.
/// </summary>
public class PayResponse : HallRecord
{
    public int resultCode;
    public string? resultMsg;
    public int payChannel, payState, providerState, saveNum;
    public string extendInfo;
    public int realSaveNum;
    public string orderno;

    /// <summary>Why it failed, if it did and the hall says so.</summary>
    public string? Complaint => resultCode == PayResultCode.PAYRESULT_SUCC || string.IsNullOrWhiteSpace(resultMsg) ? null : resultMsg;

    public static PayResponse? Parse(string? text) => Read<PayResponse>(text);
}

public class ShareRequest : RequestBase
{
    public string title, summary, targetUrl, iconUrl, localPicUrl, localPicTip, editTextTip;
}

public class ShareResponse : HallRecord
{
    public int resultCode;
    public string resultMsg;

    public static ShareResponse? Parse(string? text) => Read<ShareResponse>(text);
}

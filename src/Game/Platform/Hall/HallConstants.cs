/*
 * Names the fixed texts and numbers that the hall's records carry, such as ticket types and result
 * codes.
 */
namespace VARizaHall;

public static class GameType
{
    public const string APK = "APK", COCOS = "COCOS", NATIVE = "NATIVE";
}

public static class TicketType
{
    public const string OPEN_ID = "OPEN_ID";
}

public static class LoginType
{
    public const int HALL = 0, QQ = 1, WeChat = 2;
}

public static class ResultCode
{
    public const int SUCCESS = 0;
}

/// <summary>
/// Not to be mixed with PayState: a cancelled payment is 2 here but 1 there, where 2 is an error.
/// </summary>
public static class PayResultCode
{
    public const int PAYRESULT_SERVICE_BIND_FAIL = -2, PAYRESULT_ERROR = -1, PAYRESULT_SUCC = 0, PAYRESULT_CANCEL = 2, PAYRESULT_PARAMERROR = 3;
}

public static class PayState
{
    public const int PAYSTATE_PAYUNKOWN = -1, PAYSTATE_PAYSUCC = 0, PAYSTATE_PAYCANCEL = 1, PAYSTATE_PAYERROR = 2;
}

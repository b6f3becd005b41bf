/*
 * Declares the messages for blue VIP status, account names, real name registration, account
 * closure and platform login. Requests that derive from HttpRequestCommon sit beside the Platform
 * requests, which derive from HttpRequestBase instead. In both groups the type argument names the
 * response class. Several logins and binds share PlatformResponseLogin, whose accountName and
 * loginKey are the two values that PlatformRequestAutoLogin takes, so a login result can feed a
 * later automatic login.
 */
using LightNet;

namespace GameMessages;

[MessageID(30050)]
public class HttpRequestBlueVip : HttpRequestCommon<HttpResponseBlueVip>
{
    public string openID, openKey;
}

public class HttpResponseBlueVip : HttpResponseBase
{
    public BlueVipInfo info;
}

[MessageID(30051)]
public class HttpRequestBlueVipBatch : HttpRequestCommon<HttpResponseBlueVipBatch>
{
    public string openID, openKey;
    public uint[] roleIDs;
}

/// <summary>
/// Returns the role ids next to the infos, so a reader can work from the ids in the answer and need
/// not rely on the order of the request.
/// </summary>
public class HttpResponseBlueVipBatch : HttpResponseBase
{
    public uint[] roleIDs;
    public BlueVipInfo[] infos;
}

[MessageID(30052)]
public class HttpRequestBlueVipPackage : HttpRequestCommon<HttpResponseBlueVipPackage>;

public class HttpResponseBlueVipPackage : HttpResponseBase
{
    public uint roleID;
    public bool isReceive;
}

/// <summary>
/// Answered by HttpResponseReceiveBlueVipPackage, which has only the isReceive flag, unlike the
/// answer to HttpRequestBlueVipPackage, which also has a roleID.
/// </summary>
[MessageID(30053)]
public class HttpRequestReceiveVipPackage : HttpRequestCommon<HttpResponseReceiveBlueVipPackage>;

public class HttpResponseReceiveBlueVipPackage : HttpResponseBase
{
    public bool isReceive;
}

[MessageID(30054)]
public class HttpRefreshQQOpenInfo : HttpRequestCommon<HttpResponseBase>
{
    public string openID, openKey;
}

/// <summary>
/// Its answer is HttpInviteQQFriendInfo, which derives from HttpResponseBase although its name
/// lacks the usual Response part.
/// </summary>
[MessageID(30056)]
public class HttpGetInviteQQFriendInfo : HttpRequestCommon<HttpInviteQQFriendInfo>;

public class HttpInviteQQFriendInfo : HttpResponseBase
{
    public string awardTxt;
    public int boxId, awardType, inviteNum;
}

[MessageID(30061)]
public class HttpRequestResetAccountName : HttpRequestCommon<HttpResponseResetAccountName>
{
    public string newAccountName;
}

public class HttpResponseResetAccountName : HttpResponseBase
{
    public string newAccountName;
}

[MessageID(30131)]
public class HttpRequestGetChangeAccountNameInfo : HttpRequestCommon<HttpResponseChangeAccountNameInfo>;

public class HttpResponseChangeAccountNameInfo : HttpResponseBase
{
    public int diamonds, freeCount, changedCount;
}

[MessageID(30428)]
public class HttpRequestRealNameInfo : HttpRequestCommon<HttpResponseRealNameInfo>;

public class HttpResponseRealNameInfo : HttpResponseBase
{
    public int state, times;
}

/// <summary>
/// Shares HttpResponseRealNameInfo with HttpRequestRealNameInfo, so state and times are read the
/// same way after a check as after a plain query.
/// </summary>
[MessageID(30429)]
public class HttpRequestRigorousRealName : HttpRequestCommon<HttpResponseRealNameInfo>
{
    public int type;
    public string playerName, playerID;
}

[MessageID(30430)]
public class HttpRequestRealNameRegister : HttpRequestCommon<HttpResponseRealNameRegister>
{
    public string playerRealName, playerRealID;
    public int playerAge;
}

public class HttpResponseRealNameRegister : HttpResponseBase
{
    public int nameRegisterTime;
}

[MessageID(30431)]
public class HttpRequestRealNameInit : HttpRequestCommon<HttpRequestRealNameAward>;

/// <summary>
/// This is a response, despite the word Request in its name: it derives from HttpResponseBase and
/// answers HttpRequestRealNameInit. Do not give it a MessageID or send it.
/// </summary>
public class HttpRequestRealNameAward : HttpResponseBase
{
    public int receiveSt;
    public ItemInfo[] awards;
}

[MessageID(30433)]
public class HttpRequestReceiveRealNameAward : HttpRequestCommon<HttpResponseReceiveRealNameAward>;

/// <summary>
/// Adds no fields, so the awards themselves have to be taken from the earlier
/// HttpRequestRealNameAward answer.
/// </summary>
public class HttpResponseReceiveRealNameAward : HttpResponseBase;

[MessageID(30492)]
public class HttpRequestChildProtected : HttpRequestCommon<HttpResponseChildProtected>
{
    public int proceeds;
}

public class HttpResponseChildProtected : HttpResponseBase;

[MessageID(31530)]
public class HttpRequestLogoffInfo : HttpRequestCommon<HttpResponseLogoffInfo>;

public class HttpResponseLogoffInfo : HttpResponseBase
{
    public int state;
    public string msg;
}

/// <summary>
/// Sends four strings that all start as null, so the caller has to fill in those it means to send.
/// </summary>
[MessageID(31531)]
public class HttpRequestLogoff : HttpRequestCommon<HttpResponseLogoff>
{
    public string name, qq, id, url;
}

public class HttpResponseLogoff : HttpResponseBase;

[MessageID(31532)]
public class HttpRequestLogoffCmd : HttpRequestCommon<HttpResponseLogoffCmd>
{
    public int type;
}

public class HttpResponseLogoffCmd : HttpResponseBase;

/// <summary>
/// Derives from HttpRequestBase, not HttpRequestCommon, as the other Platform requests do. Moving
/// one to the other base would change what it inherits.
/// </summary>
[MessageID(50001)]
public class PlatformRequestPasswordLogin : HttpRequestBase<PlatformResponseLogin>
{
    public string accountName, password;
    public bool isPhone;
}

/// <summary>
/// Answers password, automatic, phone and openID logins as well as both bind requests. A change to
/// its fields therefore reaches six requests.
/// </summary>
public class PlatformResponseLogin : HttpResponseBase
{
    public string accountName, openID, openKey, loginKey, phone;
}

[MessageID(50002)]
public class PlatformRequestAutoLogin : HttpRequestBase<PlatformResponseLogin>
{
    public string accountName, loginKey;
}

[MessageID(50003)]
public class PlatformRequestPhoneLogin : HttpRequestBase<PlatformResponseLogin>
{
    public string phone, phoneAuthCode, newPassword;
}

[MessageID(50004)]
public class PlatformRequestBind : HttpRequestBase<PlatformResponseLogin>
{
    public string openID;
    public int pfID;
    public string phone, phoneAuthCode, password;
}

/// <summary>
/// The field is spelt openkey here and openKey in PlatformResponseLogin. C# names are case
/// sensitive, so code that copies the value must use both spellings.
/// </summary>
[MessageID(50005)]
public class PlatformRequestTouristBind : HttpRequestBase<PlatformResponseLogin>
{
    public string openID, openkey;
    public int pfID;
    public string deviceID;
}

[MessageID(50006)]
public class PlatformRequestLogin : HttpRequestBase<PlatformResponseLogin>
{
    public string openID, playerID;
}

[MessageID(50010)]
public class PlatformRequestPhoneAuthCode : HttpRequestBase<HttpResponseBase>
{
    public string phone;
    public int reason;
}

[MessageID(50011)]
public class PlatformRequestResetPassword : HttpRequestBase<PlatformResponseResetPassword>
{
    public string newPassword, phone, phoneAuthCode;
}

/// <summary>
/// Carries accountName and loginKey, the same pair that PlatformRequestAutoLogin takes, but no
/// openID or openKey.
/// </summary>
public class PlatformResponseResetPassword : HttpResponseBase
{
    public string accountName, loginKey;
}

/// <summary>
/// Takes a number and a code for both the old and the new phone, so the two pairs must not be
/// swapped; the compiler cannot tell the four strings apart.
/// </summary>
[MessageID(50014)]
public class PlatformRequestVerifyChangePhoneNum : HttpRequestBase<HttpResponseBase>
{
    public int authCodeReason;
    public uint roleID;
    public string phoneOld, phoneAuthCodeOld, phoneNew, phoneAuthCodeNew;
}

/*
 * Defines the messages for login, heartbeat, module states, stored values, reports and red points.
 * HttpRequestLogin comes first in a session: its reply gives the authKey and roleID. It derives
 * from HttpRequestBase, whereas the other requests here use HttpRequestCommon, so what that class
 * adds is not part of a login.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30001)]
public class HttpRequestLogin : HttpRequestBase<HttpResponseLogin>, ICanWait
{
    public string openID, openKey;
    public int pfID;
    public string version;
    public int lastLoginTimeStamp;
    /// <summary>
    /// bundleIdentifier, deviceID and idfv are filled in when the request is created. sign starts
    /// as null, like openID and openKey, and is left to the caller.
    /// </summary>
    public string sign, bundleIdentifier = PlatformUtility.bundleIdentifier, deviceID = VirtualUniqueDeviceID.ID,
        idfv = UniqueIdentifierTool.IDFV;
}

public class HttpResponseLogin : HttpResponseBase
{
    public string authKey, accountName;
    public uint roleID;
    public int serverTimeStamp, lastLoginTimeStamp;
    public string sign;
    public int audit;
}

[MessageID(30030)]
public class HttpRequestHeartbeat : HttpRequestCommon<HttpResponseHeartbeat>
{
    public int nowTime, startTime;
}

public class HttpResponseHeartbeat : HttpResponseBase
{
    public int refreshModuleStatus;
}

[MessageID(30031)]
public class HttpRequestModuleStatus : HttpRequestCommon<HttpResponseModuleStatus>
{
    public int[] module;
}

public class HttpResponseModuleStatus : HttpResponseBase
{
    /// <summary>
    /// These start as empty arrays, so a loop over a reply that was never filled does nothing
    /// instead of failing on null.
    /// </summary>
    public int[] module = [], status = [], subModuleID = [];
}

[MessageID(30040)]
public class HttpRequestSetStorage : HttpRequestCommon<HttpResponseBase>
{
    public string field, value;
}

[MessageID(30041)]
public class HttpRequestGetStorage : HttpRequestCommon<HttpResponseGetStorage>
{
    public string[] fields;
}

public class HttpResponseGetStorage : HttpResponseBase
{
    /// <summary>
    /// Carries no field names, so the caller must remember which fields it asked for to make sense
    /// of the values.
    /// </summary>
    public string[] values;
}

[MessageID(30048)]
public class HttpRequestSaveIpAndArea : HttpRequestCommon<HttpResponseBase>
{
    public string IP, area, provinceID, cityID;
}

[MessageID(30049)]
public class HttpRequestReportEvent : HttpRequestCommon<HttpResponseBase>
{
    public int eventID;
    public string param1, param2;
}

[MessageID(30055)]
public class HttpUploadExitGame : HttpRequestCommon<HttpResponseBase>
{
    public string openKey, openID;
    public int onlineTimsSec, grade;
}

[MessageID(30065)]
public class HttpRequestUploadClientAndDeviceInfo : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// The new modifier hides the inherited member of this name, so the request has two separate
    /// values. Code that holds it as its base class sees the inherited one, not what is set here.
    /// </summary>
    public new string bundleIdentifier;
    public string deviceInfo;
}

[MessageID(30180)]
public class HttpRequestCipherContent : HttpRequestCommon<HttpResponseCipherContent>
{
    public string paramText, paramCheck;
}

public class HttpResponseCipherContent : HttpResponseBase
{
    public string openID, roomKey;
    public int totalSize, playerSize;
    public string role;
    public int timeStamp;
    public uint followID;
    public int roomID;
}

[MessageID(30628)]
public class HttpRequestUdpServer : HttpRequestCommon<HttpResponseUdpServer>;

public class HttpResponseUdpServer : HttpResponseBase
{
    public string ip;
    public int port;
}

[MessageID(30850)]
public class HttpRequestRedPointModuleInfo : HttpRequestCommon<HttpResponseRedPointModuleInfo>
{
    /// <summary>
    /// The same pair of numbers selects the module in HttpRequestSetRedPointModule, which sends
    /// back items of the type received here.
    /// </summary>
    public int module, subModuleID;
}

public class HttpResponseRedPointModuleInfo : HttpResponseBase
{
    public RedPointItemInfo[] items;
}

[MessageID(30851)]
public class HttpRequestSetRedPointModule : HttpRequestCommon<HttpResponseBase>
{
    public int module, subModuleID;
    public RedPointItemInfo[] items;
}

[MessageID(31016)]
public class HttpRequestPhpData : HttpRequestCommon<HttpResponsePhpData>
{
    /// <summary>
    /// Plain text in both directions, so building the request and parsing the response are up to
    /// the caller, and the compiler checks neither.
    /// </summary>
    public string request;
}

public class HttpResponsePhpData : HttpResponseBase
{
    public string response;
}

[MessageID(31017)]
public class HttpRequestBehaviour : HttpRequestCommon<HttpResponseBase>
{
    public int behaviour;
}

public class RedPointItemInfo
{
    public int itemID, itemParam;
}

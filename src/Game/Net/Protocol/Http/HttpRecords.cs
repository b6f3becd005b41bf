using Game;
using LightNet;

namespace GameMessages;

/// <summary>A request; <typeparamref name="T"/> is the record that answers it.</summary>
public abstract class HttpRequestBase<T> where T : HttpResponseBase, new();

/// <summary>A request of a player who is logged in. It keeps the credentials of the login at which it was made.</summary>
public abstract class HttpRequestCommon<T> : HttpRequestBase<T> where T : HttpResponseBase, new()
{
    public string authKey = LocalPlayerDatabase.LoginInfo?.authKey!, accountName = LocalPlayerDatabase.LoginInfo?.accountName!;
    public uint roleID = LocalDataCenter.MyRoleID;
    public int pfID = (int)LocalPlayerDatabase.LoginPlatformID;
    public string deviceID = VirtualUniqueDeviceID.ID, bundleIdentifier = PlatformUtility.bundleIdentifier,
        version = ClientIdentity.Version;
}

public class HttpResponseBase
{
    /// <summary>0 for success.</summary>
    public int errorCode;
    public string errorMsg;
}

/// <summary>Several requests in one.</summary>
[MessageID(30000)]
public class HttpRequestBatching : HttpRequestCommon<HttpResponseBatching>
{
    public BatchedMsgInfo[] requests;
}

public class BatchedMsgInfo
{
    public ushort msg_id;
    /// <summary>The request's own JSON text.</summary>
    public string msg;
}

public class HttpResponseBatching : HttpResponseBase
{
    /// <summary>The JSON text of each answer, in the order of the requests.</summary>
    public string[] responses;
}

/// <summary>An answer that came over the connection of the private chat and waits to be fetched.</summary>
public class GameHttpUrlRespInfo
{
    public string resp;
    public float time = Clock.RealTime;
}

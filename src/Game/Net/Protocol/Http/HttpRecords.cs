using Game;
using LightNet;

namespace GameMessages;

/// <summary>A request; <typeparamref name="T"/> is the record that answers it.</summary>
public abstract class HttpRequestBase<T> where T : HttpResponseBase, new();

/// <summary>
/// Marks a request of mere playing, or a question that counts how often it was asked or brings something new each time. The servers answer it
/// while the disk is full too: what it changes waits in memory.
/// </summary>
public interface ICanWait;

/// <summary>A request that only a player who is logged in can make.</summary>
public interface IPlayerRequest
{
    (uint RoleID, string? Key) Sender { get; }

    /// <summary>
    /// Fills in the credentials of who is logged in here. Only the client calls it: the servers run in the same program, and a request that
    /// they read must not speak for its player.
    /// </summary>
    void Sign();
}

/// <summary>A request of a player who is logged in. Its credentials come when it is sent.</summary>
public abstract class HttpRequestCommon<T> : HttpRequestBase<T>, IPlayerRequest where T : HttpResponseBase, new()
{
    public string authKey, accountName;
    public uint roleID;
    public int pfID;
    public string deviceID, bundleIdentifier, version;

    (uint, string?) IPlayerRequest.Sender => (roleID, authKey);

    public void Sign()
    {
        (authKey, accountName) = (LocalPlayerDatabase.LoginInfo?.authKey!, LocalPlayerDatabase.LoginInfo?.accountName!);
        roleID = LocalDataCenter.MyRoleID;
        pfID = (int)LocalPlayerDatabase.LoginPlatformID;
        deviceID = VirtualUniqueDeviceID.ID;
        bundleIdentifier = PlatformUtility.bundleIdentifier;
        version = ClientIdentity.Version;
    }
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
    public double time = Clock.RealTime;
}

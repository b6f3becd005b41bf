namespace Game;

/// <summary>A request that travels through the connection of the private chat, which spares a new one.</summary>
public class WWWTcp
{
    static ushort s_msgIDCounter, s_timeoutTimes;

    readonly ushort m_msgIndex = s_msgIDCounter++;
    string? m_resp;

    public WWWTcp(ushort msgID, string msg, string url) => GameIRCPeerManager.instance?.RequestServerTcpHttpUrl(m_msgIndex, msgID, msg, url);

    public static ushort msgIDCounter => s_msgIDCounter;

    /// <summary>The connection stands, the servers allow it, and it has not failed too often.</summary>
    public static bool isValid => LocalPlayerDatabase.Settings is { isUseTcpHttp: true } settings
        && s_timeoutTimes < settings.maxTcpHttpTimeoutTimes && GameRelayChatPeerNetManager.Inst is { IsConnected: true };

    /// <summary>Without a list every message may go this way.</summary>
    public static bool isMsgIDValid(ushort msgID) =>
        LocalPlayerDatabase.Settings?.whiteMsgIDTcpHttpList is not { Length: > 0 } allowed || allowed.Contains(msgID);

    public bool isDone => text != null;
    public string? text => m_resp ??= GameIRCPeerManager.instance?.GetServerTcpHttpUrlResp(m_msgIndex);

    public void OnTimeout() => s_timeoutTimes++;
}

using GameMessages;

namespace Game;

// What else rides on the private link: news from the servers, and web requests.
public sealed partial class GameIRCPeerManager
{
    /// <summary>What a piece of news is about. The lobby's datagrams count otherwise.</summary>
    public const int RedPoint = 1001, SettingsChanged = 1002;

    const double c_AnswerSeconds = 300;

    readonly Dictionary<ushort, GameHttpUrlRespInfo> m_msgID2RespList = [];

    public override void OnEvent(RpcServerMsg msg)
    {
        Debugger.Log($"msg tcp on Event:{msg.moduleID} time:{msg.dateTime}, now:{UtcTimeStamp.Now}");
        if (msg.moduleID == SettingsChanged) this.StartRoutine(GameMsgUdpService.RefreshSettingsSometime());
        if (msg.moduleID == RedPoint) GameMsgUdpService.SetRedPoint(msg.moduleParams);
    }

    /// <summary>False without a connection; nothing waits for the next one.</summary>
    public bool RequestServerTcpHttpUrl(ushort msgIndex, uint msgID, string msg, string url)
    {
        if (IsConnected) Send(new CmdTcpHttpUrl { msgIndex = msgIndex, msgID = msgID, url = url, msg = msg });
        return IsConnected;
    }

    public override void OnServerTcpHttpUrl(RpcTcpHttpUrl msg)
    {
        m_msgID2RespList[msg.msgIndex] = new() { resp = msg.response };
        foreach ((ushort index, GameHttpUrlRespInfo held) in m_msgID2RespList)
            if (IsStale(held)) m_msgID2RespList.Remove(index);
    }

    /// <summary>Null until the answer has come. It is handed out once.</summary>
    public string? GetServerTcpHttpUrlResp(ushort msgIndex) =>
        m_msgID2RespList.Remove(msgIndex, out GameHttpUrlRespInfo? held) && !IsStale(held) ? held.resp : null;

    static bool IsStale(GameHttpUrlRespInfo answer) => Clock.RealTime - answer.time > c_AnswerSeconds;
}

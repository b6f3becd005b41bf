using GameMessages;

namespace Game;

// The link on which it waits.
public partial class TeamplayMatchUI
{
    /// <summary>Seconds for the link to stand, between heartbeats, and for one of them to be answered.</summary>
    public int m_ConnectTimeout = 10, m_HeartbeatInterval = 10, m_RpcHeartBeatTimeout = 30;

    /// <summary>So many unanswered heartbeats mean that the server is gone.</summary>
    public int m_HeartBeatTimeoutCount = 3;

    /// <summary>Null while the page is idle.</summary>
    CmdTeamMatchStart? m_MatchCmd;
    int m_HeartBeatCount;

    public override void OnConnected()
    {
        this.Cancel(ConnectTimeout);
        if (m_MatchCmd != null) Link.Send(m_MatchCmd);
    }

    /// <summary>The server has called the matching off when the link broke, and its key is spent.</summary>
    public override void OnReConnected()
    {
        if (m_MatchCmd != null) GiveUp(Localization.TipsDisconnected);
    }

    public override void OnDisconnected()
    {
        if (m_MatchCmd != null && !Link.IsHangingUp) GiveUp(Localization.TipsDisconnected);
    }

    public override void OnTeamHeartBeat(RpcTeamMatchHeartBeat msg)
    {
        this.Cancel(HeartBeatTimeout);
        m_HeartBeatCount = 0;
    }

    public override void OnRemoteError(RpcError msg)
    {
        Debugger.LogWarning($"The matching was refused: {msg.errorState}");
        if (msg.errorState != (int)Problem.AlreadyInMatch)
        {
            GiveUp(ErrorInfo.TextOf(msg.errorState));
            return;
        }
        OnJoinGame();
        OnGoBack(false);
    }

    public override void OnSystemError(int code)
    {
        Debugger.LogError($"The matching's link has failed: {code}");
        GiveUp(ErrorInfo.TextOf(code), needReconnectRoom: false);
    }

    void Connect(HttpResponseTeamMatchServer server, int teamID, int teamMemberNum)
    {
        Debugger.Log($"Team matching at {server.ip}:{server.port}, area {server.areaID}");
        m_MatchCmd = new CmdTeamMatchStart
        {
            roleID = LocalDataCenter.MyRoleID, teamID = teamID, teamMemberNum = teamMemberNum, grade = server.grade, score = server.score,
            authKey = server.authKey ?? "", areaID = server.areaID > 0 ? server.areaID : AreaPings.FindBestAreaID(),
        };
        this.After(m_ConnectTimeout, ConnectTimeout);
        Link.Connect(server.ip ?? "", server.port, 0, 0);
    }

    void ConnectTimeout()
    {
        Debugger.Log("ConnectTimeout");
        GiveUp(Localization.TimeoutTips);
    }

    void StartHeartbeats()
    {
        m_HeartBeatCount = 0;
        this.Every(0, m_HeartbeatInterval, SendHeartbeat);
    }

    /// <summary>The check counts from the first heartbeat that stays unanswered.</summary>
    void SendHeartbeat()
    {
        Link.Send(new CmdTeamMatchHeartbeat());
        m_HeartBeatCount++;
        if (!this.IsWaiting(HeartBeatTimeout)) this.After(m_RpcHeartBeatTimeout, HeartBeatTimeout);
    }

    void HeartBeatTimeout()
    {
        if (m_HeartBeatCount < m_HeartBeatTimeoutCount)
        {
            Debugger.Log($"超时次数:{m_HeartBeatCount} / {UtcTimeStamp.Now}");
            return;
        }
        Debugger.Log($"心跳包丢失超过次数，退出!{m_HeartBeatCount}");
        UILobby.Current?.ShowTips(Localization.TimeoutTips);
        OnGoHome();
    }
}

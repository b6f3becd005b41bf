/*
 * Keeps the match page's link to the jackpot server alive. OnJackpotConnect opens it at the
 * address in m_JackpotStartGameResponse, and each new connection enters the match with that same
 * answer. Heartbeats then run until Clear cancels them; silence leads to HeartBeatTimeout, which
 * links anew or gives up. Once the response is null, connecting, entering and giving up do
 * nothing.
 */
using GameMessages;

namespace Game;

// The link on which it waits.
public partial class JackpotMatchUI
{
    const float c_HeartBeatInterval = 10, c_HeartBeatTimeout = 3;

    /// <summary>So many unanswered heartbeats mean that the server is gone. After each before it the link is made anew.</summary>
    public int m_HeartBeatTimeoutCount = 3;

    int m_HeartBeatCount;

    public override void OnConnected()
    {
        Debugger.Log($"JackpotNetManager OnConnected  {UtcTimeStamp.Now}");
        if (m_JackpotStartGameResponse == null) return;
        OnStartMatching();
        StartHeartBeat(0);
    }

    public override void OnReConnected()
    {
        Debugger.Log($"JackpotNetManager OnReConnected  {UtcTimeStamp.Now}");
        // The heartbeat timers run on through this, so only the entry is sent again.
        OnStartMatching();
    }

    public override void OnDisconnected() => Debugger.Log($"JackpotNetManager OnDisconnected  {UtcTimeStamp.Now}");

    public override void OnJackPotHeartBeat(RpcJackpotHeartBeat msg)
    {
        this.Cancel(HeartBeatTimeout);
        // One answer wipes the whole count, so only unanswered beats in a row lead to giving up.
        m_HeartBeatCount = 0;
    }

    public override void OnRemoteError(RpcError msg)
    {
        Debugger.LogWarning($"JackpotMatchUI RemoteError {msg.errorState}");
        if (msg.errorState != (int)Problem.AlreadyInMatch)
        {
            GiveUp(ErrorInfo.TextOf(msg.errorState));
            return;
        }
        // The wait is over. The link and its timers go first, so that no timeout can send the
        // player back to the rooms.
        Disconnect();
        JackpotMatchSuccess.StartJackpotGame();
    }

    public override void OnSystemError(int code)
    {
        Debugger.LogWarning($"JackpotNetManager OnSystemError {code}");
        GiveUp(ErrorInfo.TextOf(code));
    }

    void OnJackpotConnect()
    {
        // RefreshJackpotInfo may call this after the wait has ended.
        if (m_JackpotStartGameResponse is not { } server) return;
        if (string.IsNullOrEmpty(server.ip))
        {
            GiveUp("IP cannot be null");
            return;
        }
        Debugger.Log($"JackpotConnect ip = {server.ip} , port = {server.port}");
        // A link that never comes about is as silent as one that isn't answered.
        StartHeartBeat(c_HeartBeatTimeout);
        Link.Connect(server.ip, server.port, 0, 0);
    }

    void OnStartMatching()
    {
        if (m_JackpotStartGameResponse is not { } start) return;
        Link.Send(new CmdJackpotEnter
        {
            areaID = AreaPings.FindBestAreaID(), jackpotLevel = start.jackpotLevel, roleID = LocalDataCenter.MyRoleID,
            info = LocalPlayerDatabase.PlayerInfo!.publicInfo,
            authKey = start.roomAuthKey ?? "", time = start.time, sugarBean = start.sugarBean, jackpotTicket = start.jackpotTicket, failTimes = start.failTimes,
        });
    }

    void StartHeartBeat(float first)
    {
        this.Cancel(OnHeartBeat);
        this.Every(first, c_HeartBeatInterval, OnHeartBeat);
    }

    void OnHeartBeat()
    {
        Link.Send(new CmdJackpotHeartBeat());
        m_HeartBeatCount++;
        this.Cancel(HeartBeatTimeout);
        this.After(c_HeartBeatTimeout, HeartBeatTimeout);
    }

    void HeartBeatTimeout()
    {
        // With a limit of 3 and links that never come about, a beat at 0 s times out at 3, the
        // next at 6 times out at 9, and the one at 12 ends the wait at 15.
        if (m_HeartBeatCount >= m_HeartBeatTimeoutCount)
        {
            Debugger.LogWarning($"JackpotMatchUI HeartBeat timeout {m_HeartBeatCount} times!");
            GiveUp(Localization.TimeoutTips);
            return;
        }
        // Only the link is cut. The page's own Disconnect would also drop the response that
        // reconnecting needs and set the count back to 0.
        Link.Disconnect();
        Debugger.Log($"CheckDisconnected ReConnectJackpot {UtcTimeStamp.Now}");
        OnJackpotConnect();
    }
}

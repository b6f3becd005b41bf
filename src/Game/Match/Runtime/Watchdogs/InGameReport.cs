using GameMessages;

namespace Game;

/// <summary>Watches the link to the match server by a heartbeat, reconnects when pings time out, and measures how the match runs on this device.</summary>
public partial class InGameReport : GameNetBehaviour
{
    /// <summary>The timeout of a ping, in milliseconds: without a pong by then the link counts as lost.</summary>
    const int c_LongestPing = 3000;

    /// <summary>Seconds from the start before there is a delay to tell, and before it is sampled.</summary>
    const float c_SettleTime = 2, c_FirstSample = 5;

    static InGameReport? s_Inst;
    public static InGameReport? Inst => s_Inst.IfAlive();

    /// <summary>Seconds from a pong to the next ping, and between two samples of the delay.</summary>
    public float m_PingInterval = 1, m_NetworkStatusInterval = 1;

    /// <summary>Seconds without any pong after which the server counts as gone, however often the link was made anew.</summary>
    public float m_GiveUpTime = 18;

    /// <summary>Milliseconds above which a delay counts as high, and as very high.</summary>
    public float m_NetYellowDelay = 200, m_NetRedDelay = 500;

    /// <summary>Seconds over which frames and gaps are measured, and between two samples of the frame rate; the rate that counts as low.</summary>
    public float f_UpdateInterval = 1, f_FpsRecordInterval = 1, f_LowFps = 30;

    readonly CmdPing m_CmdPing = new();
    Action m_SendPing;
    float m_MsgMaxDelta;
    double m_StartTime, f_LastInterval, m_LastMsgTime;
    int i_Frames, m_PingDelay;
    long m_PingTime;
    double? m_UnansweredSince;
    bool m_PingStarted, m_ReconnectTold;

    public int FPS { get; private set; }

    /// <summary>The longest wait for the snakes' places in the last second, in milliseconds.</summary>
    public int MsgDelay { get; private set; }

    /// <summary>How late the match is felt to be, in milliseconds. It grows also while there is no link to ask over.</summary>
    public int Delay => Clock.Time - m_StartTime < c_SettleTime ? 0 : Math.Max(Math.Max(GetPingDelay(), MsgDelay / 2), Unanswered);

    static bool IsPlaying => InGameScene.Inst is { IsGameOver: false };

    /// <summary>The last answer's time, or longer while one is waited for.</summary>
    public int GetPingDelay() => Math.Max(m_PingDelay, PingWait);

    int Unanswered => (int)(1000 * (Clock.Time - m_UnansweredSince ?? 0));
    int PingWait => m_PingStarted ? (int)(MathUtility.NowInMillisecond - m_PingTime) : 0;

    public override void OnPong(RpcPong msg)
    {
        if (m_PingStarted) m_PingDelay = PingWait;
        m_UnansweredSince = null;
        PingAgain();
    }

    public override void OnReConnected() => PingAgain();
    public override void OnSlitherHeadSync(RpcSlitherHeadSync msg) => MeasureGap();
    public override void OnSlitherBodyFactorsSync_2(RpcSlitherBodyFactorsSync_2 msg) => MeasureGap();

    public override void OnGameOver(RpcGameOver msg)
    {
        Report();
        Enabled = false;
    }

    protected override void OnCreated()
    {
        (s_Inst, m_SendPing) = (this, SendPing);
        base.OnCreated();
    }

    protected override void OnStart()
    {
        (m_StartTime, f_LastInterval) = (Clock.Time, Clock.RealTime);
        SendPing();
        if (!Reports || GameRuntimeMP.WitnessMode) return;
        this.Every(c_FirstSample, m_NetworkStatusInterval, SampleDelay);
        this.Every(c_FirstSample, f_FpsRecordInterval, SampleFrameRate);
    }

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        CountFrame();
        if (Clock.Time - m_UnansweredSince > m_GiveUpTime) GiveUp();
        else if (PingWait > c_LongestPing) Reconnect();
        if (!m_HasReportUdpInvalid && IsHeadSyncInvalid) ReportInvalidUDP();
    }

    /// <summary>A pause is no slow frame.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!paused) (f_LastInterval, i_Frames) = (Clock.RealTime, 0);
    }

    void SendPing()
    {
        m_UnansweredSince ??= Clock.Time;
        if (GameNetManager.Inst is not { IsConnected: true } link) return;
        (m_PingStarted, m_PingTime) = (true, MathUtility.NowInMillisecond);
        link.Send(m_CmdPing);
    }

    void PingAgain()
    {
        m_PingStarted = m_ReconnectTold = false;
        this.Cancel(m_SendPing);
        this.After(m_PingInterval, m_SendPing);
    }

    /// <summary>Asked in every frame until it has worked; the link tries one at a time.</summary>
    void Reconnect()
    {
        if (!m_ReconnectTold) Debugger.LogWarning("InGameReport::TriggerReConnect");
        m_ReconnectTold = true;
        GameNetManager.Inst?.TriggerReConnect();
    }

    /// <summary>The scene hears that the link has ended, and tells the player.</summary>
    void GiveUp()
    {
        Enabled = false;
        GameNetManager.Inst?.Disconnect();
    }

    void CountFrame()
    {
        i_Frames++;
        double seconds = Clock.RealTime - f_LastInterval;
        if (seconds <= f_UpdateInterval) return;
        (FPS, MsgDelay) = ((int)(i_Frames / seconds), (int)(m_MsgMaxDelta * 1000));
        (m_MsgMaxDelta, i_Frames, f_LastInterval) = (0, 0, Clock.RealTime);
    }

    void MeasureGap()
    {
        if (m_LastMsgTime > 0) m_MsgMaxDelta = Math.Max(m_MsgMaxDelta, (float)(Clock.RealTime - m_LastMsgTime));
        m_LastMsgTime = Clock.RealTime;
    }
}

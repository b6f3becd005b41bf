/*
 * Turns the match's slowness into event reports. Timers started in OnStart call SampleDelay and
 * SampleFrameRate, which only raise counters; Report sends these as shares of the match's time and
 * clears them, at game over or through TryInGameReport. Separately, OnFrame polls
 * IsHeadSyncInvalid and lets ReportInvalidUDP send its snapshot of the link's figures once.
 */
using System.Globalization;
using GameMessages;

namespace Game;

// What the servers hear of it: how much of a match was slow, and when datagrams stopped coming although the link was well.
public partial class InGameReport
{
    /// <summary>Stands in a report for a figure whose source is gone.</summary>
    const int Unknown = -3;

    int m_LowFpsCount, m_NetYellowCount, m_NetRedCount;
    bool m_HasReportUdpInvalid;

    static bool Reports => LocalPlayerDatabase.Settings is { enableInGameReport: true };

    /// <summary>
    /// Needs a first snake message, then over 5 seconds of silence. GetPingDelay also counts the
    /// wait for an open ping, so a ping unanswered for 200 ms makes this false.
    /// </summary>
    bool IsHeadSyncInvalid => m_LastMsgTime > 0 && Clock.RealTime - m_LastMsgTime > 5 && GetPingDelay() < 200
        && EnterMainGame.Inst is { LastConnectedPassingMS: > 3 };

    /// <summary>The match is left: what was counted since the last report is sent.</summary>
    public static void TryInGameReport() => Inst?.Report();

    void SampleDelay()
    {
        if (!IsPlaying) return;
        // A sample lands in one counter only: with the default limits 600 ms is red, 500 ms still
        // yellow, and 200 ms neither.
        if (Delay > m_NetRedDelay) m_NetRedCount++;
        else if (Delay > m_NetYellowDelay) m_NetYellowCount++;
    }

    void SampleFrameRate()
    {
        if (IsPlaying && FPS < f_LowFps) m_LowFpsCount++;
    }

    void Report()
    {
        if (!Reports) return;
        GamePlayMode mode = GameRuntimeMP.PlayMode;
        LocalPlayerDatabase.ReportEvent(Event.NET_DELAY, $"2-{mode}", Share(m_NetRedCount));
        LocalPlayerDatabase.ReportEvent(Event.NET_DELAY, $"1-{mode}", Share(m_NetYellowCount));
        LocalPlayerDatabase.ReportEvent(Event.LOW_FPS, Share(m_LowFpsCount) + "-", $"{mode}");
        // Cleared so that leaving after game over doesn't send the same samples twice.
        m_NetRedCount = m_NetYellowCount = m_LowFpsCount = 0;
    }

    /// <summary>
    /// It is a percentage only while samples come once a second: 12 samples in 240 seconds give
    /// "5.0%". Other intervals would skew it. The lower bound of 1 keeps the divisor above zero.
    /// </summary>
    string Share(int samples) => (samples * 100 / Math.Max(Clock.Time - m_StartTime, 1)).ToString("F1", CultureInfo.InvariantCulture) + "%";

    void ReportInvalidUDP()
    {
        // Set before the figures are gathered, as OnFrame asks again in the next frame.
        m_HasReportUdpInvalid = true;
        GameNetManager? link = GameNetManager.Inst;
        EnterMainGame? entry = EnterMainGame.Inst;
        (string Name, long? Value)[] figures =
        [
            ("TCPConnect", link?.TCPConnectingPassingMS),
            ("TCPReconnect", link?.TCPLastReconnectPassingMS),
            ("TCPReconnectSuc", link?.TCPLastReconnectedPassingMS),
            ("TCPLoginSuc", entry?.LoginTcpSuccessPassingMS),
            ("UDPConnect", link?.UDPConnectingPassingMS),
            ("UDPLogin", entry?.LoginUdpPassingMS),
            ("UDPLoginSuc", entry?.LoginUdpSuccessPassingMS),
            ("UDPRecPack", link?.UDPReceivePacketPassingMS),
            ("UnkownMsgServer", link?.UnkownMsgFromServerCount),
            ("UnkownMsg", link?.UnkownMsgCount),
            ("UDPError", link?.UDPLastPacketErrorState),
            ("gameDuration", (long?)InGameSceneMP.Inst?.TimeElapsed),
        ];
        string text = string.Join(", ", figures.Select(static figure => FormattableString.Invariant($"{figure.Name}={figure.Value ?? Unknown}")));
        // A desktop has no carrier's network.
        LocalPlayerDatabase.ReportEvent(Event.UDP_INVALID, $"{text}, gameMode={GameRuntimeMP.PlayMode}", "WIFI");
    }
}

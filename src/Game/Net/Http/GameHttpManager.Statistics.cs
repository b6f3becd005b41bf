/*
 * Collects timings of answered exchanges in four lists and reports their means once a period is
 * over. SendRequest calls ReportNetWork after Receive, so failed exchanges and those of
 * SendRequestNoWait don't count. No timer runs: a due report waits for the next answer.
 */
using System.Globalization;
using GameMessages;

namespace Game;

public partial class GameHttpManager
{
    const float c_SlowSeconds = 1, c_LeastReportSeconds = 60;

    readonly List<float> requestTime = [], transferRate = [], requestTimeOfTcpHttp = [], requestTimeOfHttp = [];
    double m_LastReport;

    /// <summary>Remembers how fast an answer came, and tells the servers now and then. Not during a match.</summary>
    void ReportNetWork(WWWTimeOut www)
    {
        if (LocalPlayerDatabase.Settings is not { closeHttpReport: false } settings || GameRuntimeMP.InGame) return;
        // Zero means no period has begun; the first answer starts one instead of reporting at
        // once.
        if (m_LastReport == 0) m_LastReport = Clock.RealTime;
        if (www.requestTime > 0)
        {
            requestTime.Add(www.requestTime);
            // Characters per second, not bytes.
            if (www.text.Length > 0) transferRate.Add(www.text.Length / www.requestTime);
            // Zero for messages barred from the chat connection, so both lists hold comparable
            // messages.
            if (www.tcpHttpSupportedMsgRequestTime > 0)
                (www.isUsingTcpHttp ? requestTimeOfTcpHttp : requestTimeOfHttp).Add(www.requestTime);
        }
        // A reportTime of 10 still gives 60 seconds.
        if (Clock.RealTime - m_LastReport <= Math.Max(settings.reportTime, c_LeastReportSeconds)) return;

        Report(Event.HTTP_NETWORK_TIME, Mean(requestTime));
        if (requestTimeOfTcpHttp.Count > 0) Report(Event.HTTP_NETWORK_TCP_HTTP_TIME, Mean(requestTimeOfTcpHttp));
        else if (requestTimeOfHttp.Count > 0) Report(Event.HTTP_NETWORK_HTTP_TIME, Mean(requestTimeOfHttp));
        Report(Event.HTTP_NETWORK_STATE, Mean(transferRate));
        int slow = requestTime.Count(static seconds => seconds > c_SlowSeconds);
        if (slow > 0) Report(Event.HTTP_NETWORK_WAIT_COUNT, slow);

        foreach (List<float> times in new[] { requestTime, transferRate, requestTimeOfTcpHttp, requestTimeOfHttp }) times.Clear();
        m_LastReport = Clock.RealTime;
    }

    /// <summary>
    /// Average throws on an empty list, and transferRate stays empty when all texts were.
    /// </summary>
    static float Mean(List<float> values) => values.Count == 0 ? 0 : values.Average();

    static void Report(Event what, float value)
    {
        double played = LocalPlayerDatabase.SecondsPlayed;
        LocalPlayerDatabase.ReportEvent(what, value.ToString(CultureInfo.InvariantCulture), played.ToString(CultureInfo.InvariantCulture));
    }
}

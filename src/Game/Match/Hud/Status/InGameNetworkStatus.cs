/*
 * Turns the measured delay into a connection sign and, on request, a line of figures. While the
 * match runs, OnFrame takes the delay from InGameReport, counts the limits it has reached and uses
 * that count as the index into one of two sprite lists. Pressing the toggle flips m_ShowDetail,
 * and UpdatePingDetail starts or stops the UDP ping to match. The kind of connection is read only
 * at the start and after a reconnect, so a change in between leaves the sprite list as it was.
 */
using System.Net.NetworkInformation;

namespace Game;

/// <summary>The sign that tells how good the link to the match server is. A press shows the figures.</summary>
public class InGameNetworkStatus : GameNetBehaviour, IHudExample
{
    /// <summary>The first seconds of a match are always slow.</summary>
    const float c_Settling = 2;

    public Image m_NetworkImg;

    /// <summary>Milliseconds from which on the next sign shows; there is one sign more than limits.</summary>
    public int[] m_Threshold = [];
    public List<Sprite> m_NetworkStatesWifi = [], m_NetworkStatesGPS = [];
    public Button m_DetailToggle;
    public Text m_DetailText;

    /// <summary>Shown while the link is bad.</summary>
    public SceneObject? m_Wait;
    public Image? m_WaitImage;

    bool m_OnMobileData, m_ShowDetail;
    double m_StartTime;
    (int FPS, int Delay)? m_Written;

    string IHudExample.Match => "online";

    /// <summary>
    /// With limits 0, 0 and the largest int, an ordinary delay reaches level 2, which is bad enough
    /// for m_Wait; the start time of -2 makes the settling time count as over.
    /// </summary>
    IEnumerable<ExampleState> IExample.States => [new("bad", () => (m_Threshold, m_StartTime) = ([0, 0, int.MaxValue], -c_Settling))];

    public override void OnReConnected() => m_OnMobileData = IsOnMobileData();

    public void OnToggleDetailClicked()
    {
        m_ShowDetail = !m_ShowDetail;
        UpdatePingDetail();
    }

    protected override void OnStart()
    {
        m_NetworkImg.Owner.SetActive(false);
        (m_OnMobileData, m_StartTime) = (IsOnMobileData(), Clock.Time);
        m_DetailToggle.Clicked.Add(OnToggleDetailClicked);
        UpdatePingDetail();
    }

    protected override void OnFrame()
    {
        InGameReport? report = InGameSceneMP.Inst is { IsGameOver: false } ? InGameReport.Inst : null;
        // The count stops at the first limit not reached, so limits must ascend: with 100 and 200,
        // a delay of 150 gives level 1 and 200 gives level 2.
        int delay = report?.Delay ?? 0, level = 0;
        while (level < m_Threshold.Length && delay >= m_Threshold[level]) level++;
        m_NetworkImg.Owner.SetActive(report != null);
        m_DetailText.Owner.SetActive(report != null && m_ShowDetail);
        m_Wait?.SetActive(report != null && level > 1 && Clock.Time - m_StartTime > c_Settling);
        // The level can equal the number of limits, so both lists need that one extra sprite or
        // the index fails.
        m_NetworkImg.Sprite = (m_OnMobileData ? m_NetworkStatesGPS : m_NetworkStatesWifi)[level];
        m_WaitImage?.Sprite = m_NetworkImg.Sprite;
        // The text is formatted anew only when the frame rate or the delay differs from the pair
        // last written.
        if (report == null || !m_ShowDetail || m_Written == (report.FPS, delay)) return;
        m_Written = (report.FPS, delay);
        m_DetailText.Value = StringUtility.Format(Localization.PingDetailFormat, report.FPS, delay, report.MsgDelay,
            UdpPingBehaviour.Delay, GameRuntimeMP.AreaID);
    }

    void UpdatePingDetail()
    {
        // The UDP ping runs only where debug figures are allowed; the detail text itself appears
        // regardless.
        if (LocalPlayerDatabase.Settings is not { showDebugInfo: true } || Owner.Get<UdpPingBehaviour>() is not { } ping) return;
        if (!m_ShowDetail) ping.StopPing();
        else if (AreaPings.FindAreaIP(GameRuntimeMP.AreaID) is { } area)
        {
            // An area without a positive UDP port leaves the port that the ping already has.
            if (area.portUdp > 0) ping.m_Port = area.portUdp;
            ping.StartPing(area.ip);
        }
    }

    static bool IsOnMobileData()
    {
        try
        {
            // One mobile interface that is up is enough, even if Wi-Fi is up as well; if the query
            // fails, the Wi-Fi signs are used.
            return Array.Exists(NetworkInterface.GetAllNetworkInterfaces(),
                static way => way is
                {
                    OperationalStatus: OperationalStatus.Up,
                    NetworkInterfaceType: NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2
                });
        }
        catch (NetworkInformationException) { return false; }
    }

    void IExample.ShowExample() => OnToggleDetailClicked();
}

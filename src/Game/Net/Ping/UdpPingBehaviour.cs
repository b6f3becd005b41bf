using LightNet;

namespace Game;

/// <summary>Sends its own time to a server, which sends it back. An answer that is lost leaves the last measure standing.</summary>
public class UdpPingBehaviour : LightNetBehaviour
{
    [MessageID(1000), Protocal(ProtocalKind.Binary), Discardable]
    public class Ping : UdpCmdOrRpc
    {
        public float time;
    }

    /// <summary>There and back, in milliseconds; 0 before the first answer.</summary>
    public static int Delay;

    public float m_Interval = 1;
    public int m_Port = 10000;

    readonly Ping m_Ping = new();

    protected override void OnStart() => UdpPingManager.Inst?.AddListener(this);

    public void StartPing(string ip)
    {
        if (UdpPingManager.Inst is not { } link) return;
        StopPing();
        link.Connect(ip, 0, m_Port, 0);
        this.Every(m_Interval, m_Interval, DoPing);
    }

    public void StopPing()
    {
        this.Cancel(DoPing);
        UdpPingManager.Inst?.Disconnect();
    }

    public virtual void OnPing(Ping msg) => Delay = (int)MathF.Floor(((float)Clock.RealTime - msg.time) * 1000);

    void DoPing()
    {
        m_Ping.time = (float)Clock.RealTime;
        UdpPingManager.Inst?.Send(m_Ping);
    }
}

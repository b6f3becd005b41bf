using LightNet;

namespace Game;

/// <summary>The link over which the delay to a match's area is measured.</summary>
public class UdpPingManager : LightNetManager<UdpPingBehaviour>
{
    static UdpPingManager? s_Inst;

    public static UdpPingManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => s_Inst = this;
}

using LightNet;

namespace Game;

/// <summary>The link over which the delay to a match's area is measured.</summary>
public class UdpPingManager : LightNetManager<UdpPingBehaviour>
{
    public static UdpPingManager? Inst { get => field.IfAlive(); private set; }

    protected override void OnCreated() => Inst = this;
}

using LightNet;

namespace Game;

/// <summary>The link over which the servers push news to the lobby.</summary>
public class GameMsgUdpServiceNetManager : LightUdpNetManager<GameMsgUdpServiceNetBehaviour>
{
    static GameMsgUdpServiceNetManager? s_Inst;

    public static GameMsgUdpServiceNetManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst);
}

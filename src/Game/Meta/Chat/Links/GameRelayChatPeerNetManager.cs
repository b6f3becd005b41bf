using LightNet;

namespace Game;

/// <summary>The connection to the relay of private messages, which also carries news and tunnelled requests.</summary>
public class GameRelayChatPeerNetManager : LightNetManager<GameRelayChatPeerNetBehaviour>
{
    static GameRelayChatPeerNetManager? s_Inst;

    public static GameRelayChatPeerNetManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst, keep: false);
}

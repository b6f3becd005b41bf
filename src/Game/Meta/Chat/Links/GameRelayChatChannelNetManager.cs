using LightNet;

namespace Game;

/// <summary>The connection to the relay of the public channel.</summary>
public class GameRelayChatChannelNetManager : LightNetManager<GameRelayChatChannelNetBehaviour>
{
    static GameRelayChatChannelNetManager? s_Inst;

    public static GameRelayChatChannelNetManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst, keep: false);
}

using LightNet;

namespace Game;

/// <summary>The connection to the relay of the guild's channel.</summary>
public class GameRelayChatUnionNetManager : LightNetManager<GameRelayChatChannelNetBehaviour>
{
    static GameRelayChatUnionNetManager? s_Inst;

    public static GameRelayChatUnionNetManager? Inst => s_Inst.IfAlive();

    protected override void OnCreated() => this.BecomeOnly(ref s_Inst, keep: false);
}

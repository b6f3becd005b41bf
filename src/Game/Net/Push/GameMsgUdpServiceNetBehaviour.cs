using GameMessages;
using LightNet;

namespace Game;

/// <summary>Hears what the servers push to the lobby.</summary>
public class GameMsgUdpServiceNetBehaviour : LightNetBehaviour
{
    protected override void OnCreated() => GameMsgUdpServiceNetManager.Inst?.AddListener(this);

    public virtual void OnEvent(RpcMsgEvent msg) { }
    public virtual void OnServerState(RpcServerState msg) { }
}

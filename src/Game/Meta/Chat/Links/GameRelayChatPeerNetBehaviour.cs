/*
 * Adds to RelayLink what the private relay can report: messages, a change of server, news, and
 * answers to web requests that were tunnelled through it.
 */
using GameMessages;

namespace Game;

/// <summary>Hears the relay of private messages.</summary>
public abstract class GameRelayChatPeerNetBehaviour : RelayLink
{
    public abstract void OnPeerPend(RpcRelayChatPeerPend msg);
    public abstract void OnPeerReceive(RpcRelayChatPeerReceive msg);
    public abstract void OnPeerServerReassign(RpcRelayChatPeerServerReassign msg);
    public abstract void OnEvent(RpcServerMsg msg);
    public abstract void OnServerTcpHttpUrl(RpcTcpHttpUrl msg);
}

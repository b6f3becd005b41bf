/*
 * Adds to RelayLink what a channel's relay can report, so that the public and guild connections
 * share one listener type.
 */
using GameMessages;

namespace Game;

/// <summary>Hears the relay of a channel.</summary>
public abstract class GameRelayChatChannelNetBehaviour : RelayLink
{
    public abstract void OnConversationPend(RpcRelayChatPeerPend msg);
    public abstract void OnChannelReceive(RpcRelayChatChannelReceive msg);
    public abstract void OnChannelForbid(RpcRelayChatChannelForbid msg);
}

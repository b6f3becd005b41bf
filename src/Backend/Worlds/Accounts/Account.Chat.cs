using GameMessages;

namespace Backend;

sealed partial class Account
{
    /// <summary>Private messages that the player has not fetched yet, the oldest first.</summary>
    public List<RelayChatPeerEntryInfo> waitingChat = [];

    /// <summary>The public channel that the player has chosen; 0 for that of their region.</summary>
    public int chatChannel;
}

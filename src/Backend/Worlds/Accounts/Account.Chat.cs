using GameMessages;

namespace Backend;

sealed partial class Account
{
    /// <summary>Private messages that the player has not fetched yet, the oldest first.</summary>
    public List<RelayChatPeerEntryInfo> waitingChat = [];
}

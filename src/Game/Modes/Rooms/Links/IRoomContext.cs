using GameMessages;

namespace Game;

/// <summary>What the chat needs of a room of any kind. A context names itself in <see cref="GameTeamNetManager.Room"/> when it is made.</summary>
public interface IRoomContext
{
    /// <summary>Null for somebody who isn't in the room.</summary>
    PlayerPublicInfo? GetPublicInfo(uint roleID);
}

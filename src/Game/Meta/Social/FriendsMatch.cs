using GameMessages;

namespace Game;

/// <summary>The ways into the match that another player is in.</summary>
public static class FriendsMatch
{
    public static void Watch(uint roleID) => Enter(roleID, JoinType.JOIN_WITNESS);
    public static void Join(uint roleID) => Enter(roleID, JoinType.JOIN_FRIEND);

    public static void Enter(uint roleID, JoinType join) => EnterMainGame.Inst?.StartGame(roleID, join);
}

using Game;
using GameMessages;

namespace Backend;

sealed partial class Account
{

    /// <summary>What friendship has gained and the client has not shown yet, by role id.</summary>
    public Dictionary<uint, int> newFriendship = [];
    public List<FriendshipAction> friendshipDeeds = [];

    public void Befriend(uint roleID, int deed, int value)
    {
        friendship[roleID] = friendship.GetValueOrDefault(roleID) + value;
        newFriendship[roleID] = newFriendship.GetValueOrDefault(roleID) + value;
        friendshipDeeds.AddNewest(
            new FriendshipAction { id = deed, playerID = (int)roleID, count = 1, value = value, timeStamp = UtcTimeStamp.LocalNow() }, 100);
    }
}

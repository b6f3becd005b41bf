using Game;
using GameMessages;

namespace Backend;

// What lies between two players. Either may be an invented one, who keeps nothing.
sealed partial class World
{
    public Bouquets Bouquets => new(this);

    /// <summary>What <see cref="Me"/> sees of a player, with the friendship between the two. It is a copy.</summary>
    public PlayerPublicInfo Public(uint roleID) => CopyPublic(roleID, Me.friendship.GetValueOrDefault(roleID));

    /// <summary>What many see of a player at once. To each of them the friendship is another one, so it isn't told. A copy, too.</summary>
    public PlayerPublicInfo Shown(uint roleID) => Reply.Complete(CopyPublic(roleID, friendship: -1));

    PlayerPublicInfo CopyPublic(uint roleID, int friendship)
    {
        PlayerPublicInfo info = Json.Read<PlayerPublicInfo>(Json.Write(Info(roleID).publicInfo))!;
        info.reservedParams[(int)PublicParamType.FriendshipValue] = friendship;
        return info;
    }

    /// <summary>The place among the best dressed of the player's own province.</summary>
    public int LocalDressRank(HttpResponsePlayerInfo player) => 1 + People.RoleIDs.Select(roleID => People[roleID])
        .Concat(Players.Select(static other => other.info))
        .Count(other => other.publicInfo.area == player.publicInfo.area && other.charmValue > player.charmValue);

    /// <summary><see cref="Me"/> did something for a player so many times, and their friendship grows by <paramref name="value"/>.</summary>
    public void Befriend(uint roleID, Kindness deed, int value, int count = 1) => Befriend(Me.roleID, roleID, deed, value, count);

    public void Befriend(uint actor, uint other, Kindness deed, int value, int count = 1)
    {
        if (actor == other) return;
        Account(actor)?.Remember(other, actor, deed, value, count);
        Account(other)?.Remember(actor, actor, deed, value, count);
    }

    /// <summary>One player begins to follow another, who hears of it.</summary>
    public void Follow(uint fan, uint idol)
    {
        (Account? follower, Account? followed) = (Account(fan), Account(idol));
        if (follower?.follows.Contains(idol) == true || followed?.fans.Contains(fan) == true) return;
        follower?.follows.Add(idol);
        followed?.fans.Add(fan);
        followed?.newFans.Add(fan);
        follower?.CountFriends();
        followed?.CountFriends();
        if (follower != null && People.Has(idol)) People[idol].fansNum++;
        Befriend(fan, idol, Kindness.Follow, 0);
        Pushes.RedPoint(idol, ModuleType.FANS, 1);
    }
}

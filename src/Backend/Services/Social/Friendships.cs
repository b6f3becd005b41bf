/*
 * Answers the client's questions about how friendships grow, and awards a chest for having three
 * friends. Grown removes each pending value as it reports it, so asking again yields 0 until more
 * has grown. Deeds and Interactions cut pages from the same moments with one person, and Invited
 * keeps the chest's progress in the player's event run and in earnedChests.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>How friendships have grown, and the chest for having a few.</summary>
sealed class Friendships : Service
{
    const int c_InviteChest = 2201, c_FriendsForChest = 3;

    /// <summary>What has grown since the client last asked.</summary>
    public HttpResponseFriendshipChange Grown(HttpRequestFriendshipChange request) => new()
    {
        changeInfos = Array.ConvertAll(request.targetID ?? [],
            roleID => new FriendshipChangeInfo { targetID = roleID, value = Me.newFriendship.Remove(roleID, out int value) ? value : 0 }),
    };

    /// <summary>
    /// Only moments that added friendship are listed here, whereas Interactions shows those worth
    /// nothing too. The filter runs before the slice, so start and end count the filtered entries.
    /// </summary>
    public HttpResponseFriendshipChangeList Deeds(HttpRequestFriendshipChangeList request) =>
        new() { actions = [.. Ranks.Slice([.. Me.MomentsWith(request.targetID).Where(static action => action.value > 0)], request.start, request.end)] };

    public HttpResponseInteractiveList Interactions(HttpRequestInteractiveList request) =>
        new() { actions = [.. Ranks.Slice([.. Me.MomentsWith(request.targetID)], request.start, request.end)] };

    /// <summary>There is no game hall behind these servers, so every friend counts as brought from it.</summary>
    public HttpInviteQQFriendInfo Invited(HttpGetInviteQQFriendInfo request)
    {
        EventRun run = Me.Always(nameof(Friendships));
        int friends = Me.Friends.Count();
        // The count in the run marks the chest as handed over, so it is added once, even if the
        // player later loses friends and regains them.
        if (friends >= c_FriendsForChest && run.Count(nameof(Invited)) == 0)
        {
            run.Add(nameof(Invited));
            Me.earnedChests.Add(c_InviteChest);
        }
        // A chest still in earnedChests can be received. Once it has left that collection, the
        // run's count tells a received chest from one that was never earned.
        InviteAwardTypeForQQ award = Me.earnedChests.Contains(c_InviteChest) ? InviteAwardTypeForQQ.CanReceive
            : run.Count(nameof(Invited)) > 0 ? InviteAwardTypeForQQ.Received : InviteAwardTypeForQQ.NotAward;
        return new() { boxId = c_InviteChest, inviteNum = friends, awardType = (int)award };
    }

    /// <summary>Some days of things done together, and a remark on one of the friends.</summary>
    public override void AddSampleData()
    {
        Kindness[] deeds = [Kindness.Match, Kindness.HomeVisit, Kindness.Gift, Kindness.Match, Kindness.Note, Kindness.Flower];
        foreach (uint other in Me.fans.Skip(2).Union(Me.follows.Take(Me.follows.Count - 2)))
            for (int turn = 0; turn < (Me.Friends.Contains(other) ? deeds.Length : 2); turn++)
            {
                // The player's id shifts the start in the list of deeds, so friends differ: id 10
                // begins at 10 % 6 = 4, a note. Even turns are the other's doing, odd ones the
                // player's own, each a day older than the last.
                FriendshipAction action = new()
                {
                    id = (int)deeds[(turn + other) % deeds.Length], playerID = (int)(turn % 2 == 0 ? other : Me.roleID), count = 1 + turn % 3,
                    value = 2 + People.Trait(other, $"moment {turn}", 9), timeStamp = UtcTimeStamp.LocalNow() - (turn + 1) * UtcTimeStamp.DAYSECOND,
                };
                Me.moments.Add(new Moment { with = other, action = action });
                // The total rises by the same value as the moment, so the friendship agrees with
                // the history shown for it.
                Me.friendship[other] = Me.friendship.GetValueOrDefault(other) + action.value;
            }
        Me.labels[Me.partner] = "同桌";
    }
}

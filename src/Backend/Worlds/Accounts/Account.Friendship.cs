using Game;
using GameMessages;

namespace Backend;

/// <summary>Something that happened between the player and another one.</summary>
sealed class Moment
{
    public uint with;
    public FriendshipAction action = new();
}

sealed partial class Account
{
    const int c_MostMoments = 300;

    /// <summary>What friendship has gained and the client has not shown yet, by player id.</summary>
    public Dictionary<uint, int> newFriendship = [];

    /// <summary>Newest first.</summary>
    public List<Moment> moments = [];

    /// <summary>Fans whom the player has not seen in the list yet.</summary>
    public List<uint> newFans = [];
    public int newFlowers;

    /// <summary>Who was in the last online match.</summary>
    public List<uint> met = [];

    /// <summary>How many strangers the player has seen of today's list.</summary>
    public int seenStrangers;

    /// <summary>When invented people will follow back.</summary>
    public Dictionary<uint, int> followsBackAt = [];

    /// <summary>The time until which the player wants no invitations.</summary>
    public int undisturbedUntil;

    /// <summary>The beginning of the week at which the ranks of gifts were last settled.</summary>
    public int awardedWeek;

    /// <summary>The value of the gifts that this player gave, by the beginning of their week.</summary>
    public Dictionary<int, int> givenByWeek = [];

    public IEnumerable<FriendshipAction> MomentsWith(uint other) => moments.Where(moment => moment.with == other).Select(static moment => moment.action);

    /// <summary>This player's side of <see cref="World.Befriend(uint, Kindness, int, int)"/>.</summary>
    public void Remember(uint other, uint actor, Kindness deed, int value, int count)
    {
        if (value > 0) friendship[other] = (int)Math.Min(int.MaxValue, (long)friendship.GetValueOrDefault(other) + value);
        if (value > 0 && actor == roleID) newFriendship[other] = newFriendship.GetValueOrDefault(other) + value;
        // An evening of matches is one line, and pushes nothing else out of the list.
        if (deed == Kindness.Match && moments.Find(moment => moment.with == other && moment.action.id == (int)deed
            && moment.action.timeStamp >= Calendar.Midnight) is { } today)
        {
            moments.Remove(today);
            (count, value) = (count + today.action.count, value + today.action.value);
        }
        FriendshipAction action = new() { id = (int)deed, playerID = (int)actor, count = count, value = value, timeStamp = UtcTimeStamp.LocalNow() };
        moments.Insert(0, new Moment { with = other, action = action });
        if (moments.Count <= c_MostMoments) return;
        // Friends of whom one meets many every evening would soon push out all gifts.
        int match = moments.FindLastIndex(static old => old.action.id == (int)Kindness.Match && old.action.timeStamp < Calendar.Midnight);
        moments.RemoveAt(match >= 0 ? match : c_MostMoments);
    }
}

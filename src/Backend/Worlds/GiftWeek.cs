using Game;

namespace Backend;

/// <summary>What players gave and were given in the week that began at this time: the figures of the two ranks of gifts.</summary>
readonly struct GiftWeek(World world, int begin)
{
    /// <summary>An invented person gives at most one part in so many of all their gifts in a week.</summary>
    const int c_Weeks = 8;

    /// <summary>The last moment that counts so far.</summary>
    int Until => Math.Min(UtcTimeStamp.LocalNow(), begin + Schedule.WeekSeconds - 1);

    public int Given(uint roleID)
    {
        if (!People.Has(roleID)) return world.Players.First(player => player.roleID == roleID).givenByWeek.GetValueOrDefault(begin);
        int whole = People.Trait(roleID, $"gives in {begin}", world.People[roleID].totalGiftValue / c_Weeks);
        return (int)((long)whole * (Until - begin) / Schedule.WeekSeconds);
    }

    public int Received(uint roleID)
    {
        (int from, int until) = (begin, Until);
        return GiftWall.Of(world, roleID, until).Where(gift => gift.time >= from && gift.time <= until).Sum(static gift => gift.Charm);
    }
}

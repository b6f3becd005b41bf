using GameMessages;

namespace Backend;

/// <summary>All the flowers that one player gave another.</summary>
sealed class Bouquet
{
    public uint from, to;
    public int total;

    /// <summary>How many of them were given in the week that began at <see cref="week"/>.</summary>
    public int ofWeek;
    public int week;
}

/// <summary>Who gave whom how many flowers. What invented people have from each other follows from their numbers.</summary>
readonly struct Bouquets(World world)
{
    static int Week => Calendar.Week.beginDate;

    public void Give(uint from, uint to, int count)
    {
        Bouquet? bouquet = world.State.bouquets.Find(known => known.from == from && known.to == to);
        if (bouquet == null) world.State.bouquets.Add(bouquet = new Bouquet { from = from, to = to });
        (bouquet.total, bouquet.ofWeek, bouquet.week) = (bouquet.total + count, (bouquet.week == Week ? bouquet.ofWeek : 0) + count, Week);
        world.GiveFlowers(to, count);
        world.Account(to)?.newFlowers += count;
        world.Befriend(from, to, Kindness.Flower, count, count);
        world.Pushes.RedPoint(to, ModuleType.FLOWERS, count);
    }

    /// <summary>The most generous first.</summary>
    public (uint RoleID, int Count)[] Senders(uint to, bool thisWeek) =>
    [
        .. world.State.bouquets.Where(bouquet => bouquet.to == to && (!thisWeek || bouquet.week == Week))
            .Select(bouquet => (RoleID: bouquet.from, Count: thisWeek ? bouquet.ofWeek : bouquet.total))
            .Concat(FromInvented(to, thisWeek)).OrderByDescending(static sender => sender.Count),
    ];

    /// <summary>A copy of a player's record, with the present numbers of flowers and senders.</summary>
    public HttpResponsePlayerInfo Counted(uint roleID)
    {
        HttpResponsePlayerInfo info = world.Info(roleID).Copy();
        var week = Senders(roleID, thisWeek: true);
        (info.flowerWeekNum, info.flowerSenderWeekNum) = (week.Sum(static sender => sender.Count), week.Length);
        info.flowerSenderNum = Senders(roleID, thisWeek: false).Length;
        return info;
    }

    /// <summary>Each admirer gave a part of what the better ones left, and some of that this week.</summary>
    IEnumerable<(uint RoleID, int Count)> FromInvented(uint to, bool thisWeek)
    {
        if (!People.Has(to)) yield break;
        int left = world.People[to].flowerTotalNum - world.State.flowers.GetValueOrDefault(to);
        foreach (uint admirer in People.RoleIDs.Where(roleID => roleID != to).OrderBy(roleID => People.Trait(roleID, $"admires {to}", 1000)))
        {
            if (left < 1) yield break;
            int given = left / 4 + 1, shown = thisWeek ? People.Trait(admirer, $"flowers {to} {Week}", given / 6 + 2) : given;
            left -= given;
            if (shown > 0) yield return (admirer, shown);
        }
    }
}

using Game;
using GameMessages;

namespace Backend;

/// <summary>What players have been given. An invented person's earlier gifts follow from their number, and add up to their charm.</summary>
static class GiftWall
{
    const int c_MostBroadcasts = 1000, c_HoursApart = 7, c_Admirers = 14;

    /// <summary>So many gifts of a player are kept each for itself.</summary>
    public const int MostApart = 500;

    static readonly int[] s_Counts = [1, 1, 1, 1, 3, 3, 9];

    /// <summary>Newest first. For an earlier moment an invented person's latest ones are those of then.</summary>
    public static ReceivedGift[] Of(World world, uint roleID, int? until = null)
    {
        List<ReceivedGift> kept = world.SpaceOf(roleID).gifts;
        if (!People.Has(roleID)) return [.. kept];
        return [.. kept.Concat(Invent(roleID, world.People[roleID].totalReceiveGiftValue - kept.Sum(static gift => gift.Charm), until))
            .OrderByDescending(static gift => gift.time)];
    }

    public static void Give(World world, uint giver, uint receiver, GiftTableInfo row, int count)
    {
        Space space = world.SpaceOf(receiver);
        int time = Math.Max(UtcTimeStamp.LocalNow(), (Of(world, receiver).FirstOrDefault()?.time ?? 0) + 1);
        ReceivedGift gift = new() { giver = giver, giftID = row.Id, count = count, time = time };
        space.gifts.Insert(0, gift);
        MergeOld(space.gifts);
        Count(world.Info(receiver), [gift]);
        world.Befriend(giver, receiver, Kindness.Gift, row.GiveGiftValue * count, count);
        world.State.gifts.AddNewest(new GiftBroadcastInfo
        {
            giverInfo = world.Head(giver), receiverID = receiver, receiverName = world.Info(receiver).publicInfo.name,
            giftID = row.Id, giftNum = count, time = time,
        }, c_MostBroadcasts);
        DoubleSeven.Count(world, giver, receiver, row);
        if (People.Has(receiver)) return;
        space.newGifts++;
        world.Pushes.RedPoint(receiver, ModuleType.NEW_GIFTS, 1);
    }

    /// <summary>One of the small gifts, from an invented person.</summary>
    public static void GiveTrifle(World world, uint giver, uint receiver) =>
        Give(world, giver, receiver, Luck.Pick(LocalResources.GiftTable.Where(static row => row.Quality <= 2).ToArray()), 1);

    /// <summary>What one giver gave of one kind long ago becomes one gift, so that the save stays small and all sums right.</summary>
    static void MergeOld(List<ReceivedGift> gifts)
    {
        if (gifts.Count <= MostApart) return;
        ReceivedGift[] old = [.. gifts.Skip(MostApart)];
        gifts.RemoveRange(MostApart, old.Length);
        foreach (var alike in old.GroupBy(static gift => (gift.giver, gift.giftID, gift.thanked)))
        {
            ReceivedGift newest = alike.First();
            newest.count = alike.Sum(static gift => gift.count);
            gifts.Add(newest);
        }
    }

    public static void Count(HttpResponsePlayerInfo receiver, IEnumerable<ReceivedGift> gifts)
    {
        foreach (ReceivedGift gift in gifts)
        {
            receiver.totalReceiveGiftValue += gift.Charm;
            receiver.totalReceiveGiftCount += gift.count;
        }
    }

    /// <summary>Gifts of so much charm from the last days, newest first. None is worth more than a tenth, so that there are many.</summary>
    public static IEnumerable<ReceivedGift> Invent(uint receiver, int charm, int? until = null)
    {
        int hour = (until ?? UtcTimeStamp.LocalNow()) / UtcTimeStamp.HOURSECOND * UtcTimeStamp.HOURSECOND, share = Math.Max(1, charm / 10);
        for (int i = 0; charm > 0; i++)
        {
            int most = Math.Min(charm, share);
            List<GiftTableInfo> rows = LocalResources.GiftTable.FindAll(row => row.CharmValue > 0 && row.CharmValue <= most);
            if (rows.Count == 0) yield break;
            GiftTableInfo row = rows[People.Trait(receiver, $"{i} was given", rows.Count)];
            // Some places further round the circle of people, so never the receiver.
            int admirer = (People.Has(receiver) ? (int)(receiver - People.RoleID(0)) : 0) + 1 + 3 * People.Trait(receiver, $"{i} came from", c_Admirers);
            ReceivedGift gift = new()
            {
                giver = People.RoleID(admirer % People.Count), giftID = row.Id,
                count = Math.Min(s_Counts[People.Trait(receiver, $"{i} times", s_Counts.Length)], most / row.CharmValue),
                time = hour - i * c_HoursApart * UtcTimeStamp.HOURSECOND, thanked = true,
            };
            charm -= gift.Charm;
            yield return gift;
        }
    }
}

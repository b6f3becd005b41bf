using Game;
using GameMessages;

namespace Backend;

/// <summary>Random draws, plain and weighted.</summary>
static class Luck
{
    public const int SecondsAWinner = 400;

    public static T Pick<T>(IReadOnlyList<T> choices) =>
        choices.Count > 0 ? choices[Chance.Source.Next(choices.Count)] : throw new Refusal(Problem.EventClosed);

    public static T Pick<T>(IReadOnlyList<T> choices, Func<T, int> weightOf)
    {
        int left = Chance.Source.Next(choices.Sum(weightOf));
        foreach (T choice in choices)
            if ((left -= weightOf(choice)) < 0) return choice;
        throw new Refusal(Problem.EventClosed);
    }

    /// <summary>Draws by the odds that the draw's page shows; with <paramref name="among"/>, only from what is still to be had or is guaranteed.</summary>
    public static DrawOddsInfo Draw(string draw, Predicate<DrawOddsInfo>? among = null) =>
        Pick(LocalResources.GetDrawOdds(draw).FindAll(among ?? (static _ => true)), static row => row.Weight);

    public static ItemInfo Item(DrawOddsInfo row) => Item(row.ItemID, row.ItemCount);

    /// <summary>Whether something happens that happens so often in a hundred times.</summary>
    public static bool In100(int chance) => Chance.Source.Next(100) < chance;

    public static ItemInfo Item(int itemID, int count = 1) => new() { itemID = itemID, itemCount = count };

    /// <summary>Items from two lists of a table's row, one of ids and one of counts.</summary>
    public static ItemInfo[] Items(int[] ids, int[] counts) => [.. ids.Zip(counts, Item)];

    /// <summary>The items that give one of these looks for good.</summary>
    public static ItemInfo[] ForGood(DropItemType type, IEnumerable<int> ids)
    {
        HashSet<int> wanted = [.. ids];
        return [.. LocalResources.DropItemTable.Where(item => item.Type == type && wanted.Contains(item.TypeId) && item.Seconds < 0)
            .Select(static item => Item(item.Id))];
    }

    /// <summary>What others won lately, the oldest first: somebody is lucky every few minutes.</summary>
    public static IEnumerable<WheelRewardInfo> Winners(World world, string draw, IReadOnlyList<ItemInfo> prizes, int count = 12)
    {
        int latest = UtcTimeStamp.LocalNow() / SecondsAWinner;
        uint[] people = [.. People.Active];
        for (int turn = latest - count + 1; turn <= latest && prizes.Count > 0; turn++)
        {
            uint roleID = people[People.Trait((uint)turn, draw, people.Length)];
            ItemInfo prize = prizes[People.Trait((uint)turn, draw + " prize", prizes.Count)];
            yield return new()
            {
                roleID = roleID, roleName = world.Info(roleID).publicInfo.name, itemID = prize.itemID, itemCount = prize.itemCount,
                time = turn * SecondsAWinner - People.Trait(roleID, draw, SecondsAWinner / 2),
            };
        }
    }

    /// <summary>The same for a draw with odds of its own.</summary>
    public static IEnumerable<WheelRewardInfo> Winners(World world, string draw, int count = 12) =>
        Winners(world, draw, [.. LocalResources.GetDrawOdds(draw).SelectMany(static row => Enumerable.Repeat(Item(row), row.Weight))], count);
}

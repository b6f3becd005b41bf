namespace Game;

/// <summary>What a match has to bring for a star, as the rows of grades ask for it, and the cups of the arena's runs.</summary>
public static class StarGoal
{
    /// <summary>Golden cups, cups of any kind, a place by length, and to have played to the end.</summary>
    public const int GoldCups = 101, AnyCups = 103, Place = 301, PlayedOut = 303;

    /// <summary>The least cup that counts for an id: 3 is gold.</summary>
    public static int CupOf(int id) => id is >= GoldCups and <= AnyCups ? AnyCups + 1 - id : 0;

    /// <summary>A better cup stands in for a lesser one, but each counts once.</summary>
    public static bool Covers(IEnumerable<int> cups, IReadOnlyCollection<int> wanted) =>
        cups.OrderDescending().Zip(wanted.OrderDescending(), static (has, least) => has >= least).Count(static met => met) == wanted.Count;

    /// <summary>For a match that was played to its end.</summary>
    public static bool IsMet(int[] ids, int[] counts, int place, IEnumerable<int> cups) => ids switch
    {
        [PlayedOut] => true,
        [Place] => place >= 1 && place <= counts[0],
        _ => Covers(cups, [.. ids.SelectMany((id, i) => Enumerable.Repeat(CupOf(id), Math.Max(counts[i], 1)))]),
    };
}

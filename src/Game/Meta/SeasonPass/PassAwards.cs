using GameMessages;

namespace Game;

/// <summary>Lists of what the levels of a pass give. They never change the tables' own records.</summary>
public static class PassAwards
{
    /// <summary>The paid awards of these levels.</summary>
    public static IEnumerable<PassAwardEntry> Paid(this IEnumerable<PTokenAwardTableInfoNew> levels) => levels.SelectMany(static level =>
        level.PayAward.Select((award, i) => new PassAwardEntry(award, level.Quality.At(i), level.CountStr.At(i) ?? "", level.Free.At(i) == 1, level.NameStr.At(i))));

    /// <summary>What only the pass gives, up to a level.</summary>
    public static IEnumerable<PassAwardEntry> Locked(int upToLevel) =>
        PTokenAwardTableInfoNew.OfSeason.Where(row => row.Level <= upToLevel && row.Award.itemID > 0).Paid().Where(static award => !award.IsFree);

    /// <summary>Each item once, with the quality and the words that it has at its first level.</summary>
    public static IEnumerable<PassAwardEntry> Merged(this IEnumerable<PassAwardEntry> awards) => awards.GroupBy(static award => award.Item.itemID)
        .Select(static same => same.First() with { Item = new() { itemID = same.Key, itemCount = same.Sum(static award => award.Item.itemCount) } });

    /// <summary>The finest first, and within a quality by kind.</summary>
    public static List<PassAwardEntry> Ranked(this IEnumerable<PassAwardEntry> awards, DropItemType[] kinds) =>
        [.. awards.OrderByDescending(static award => award.Quality).ThenBy(award => PlaceIn(kinds, award.Item))];

    /// <summary>For sorting by kind; kinds that aren't named come last.</summary>
    public static int PlaceIn(DropItemType[] kinds, ItemInfo award) =>
        LocalResources.DropItemTable.Find(award.itemID) is { } item && Array.IndexOf(kinds, item.Type) is >= 0 and int place ? place : kinds.Length;

    /// <summary>Answers how many cards there are.</summary>
    public static int Fill(this SceneObject container, PTokenHideAwardItem card, IEnumerable<PassAwardEntry> awards) =>
        container.Fill(card, awards, static (shown, award) => shown.SetData(award)).Count;
}

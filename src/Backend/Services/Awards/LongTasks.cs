using GameMessages;

namespace Backend;

/// <summary>Tasks that last until they are done: a new player's first steps, and the long way after them.</summary>
static class LongTasks
{
    /// <summary>The ids of their modules.</summary>
    public const int FirstSteps = 4, Growth = 5;

    readonly record struct Task(int Module, Deed Deed, int Target, int Gold, int Diamonds);

    // A task's id is its place here, from 1: add new ones at the end.
    static readonly Task[] s_All =
    [
        new(FirstSteps, Deed.Match, 1, 200, 5), new(FirstSteps, Deed.Eat, 2000, 150, 0), new(FirstSteps, Deed.Knockout, 1, 200, 5),
        new(FirstSteps, Deed.OpenChest, 1, 150, 0), new(FirstSteps, Deed.Length, 1000, 300, 10), new(FirstSteps, Deed.TopTen, 3, 500, 20),
        new(Growth, Deed.Match, 30, 1000, 20), new(Growth, Deed.Knockout, 100, 1500, 30), new(Growth, Deed.Length, 5000, 1000, 20),
        new(Growth, Deed.OpenChest, 20, 800, 20), new(Growth, Deed.TopTen, 50, 2000, 50), new(Growth, Deed.Eat, 100_000, 3000, 60),
    ];

    public static List<Quest> Begin() => [.. s_All.Select(static (task, i) => new Quest { id = i + 1, deed = task.Deed, target = task.Target })];

    public static IEnumerable<Quest> Of(Account account, int module) =>
        account.longTasks.Where(quest => s_All.ElementAtOrDefault(quest.id - 1).Module == module);

    public static ItemInfo[] Awards(Quest quest) => DailyTasks.Awards(s_All[quest.id - 1].Gold, s_All[quest.id - 1].Diamonds);
}

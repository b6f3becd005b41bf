using GameMessages;

namespace Backend;

/// <summary>What tasks count. The numbers are those that the table of tasks uses.</summary>
enum Deed
{
    Match = 1, Knockout = 2, Length = 3, Flower = 4, Eat = 5, TopTen = 6, OpenChest = 7, Harvest = 8, BattleRoyale = 9, LogIn = 11, Team = 12,
    Gift = 13,
}

/// <summary>A task that a player is at.</summary>
sealed class Quest
{
    public int id, target, value;
    public Deed deed;
    public bool received;

    public TaskTypes State => received ? TaskTypes.Received : value >= target ? TaskTypes.CanReceive : TaskTypes.NotComplete;

    public void Advance(Deed done, int count)
    {
        if (done != deed) return;
        // A length has to be reached in one match.
        value = Math.Min(target, deed == Deed.Length ? Math.Max(value, count) : value + count);
    }
}

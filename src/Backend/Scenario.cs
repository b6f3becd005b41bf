namespace Backend;

/// <summary>What an account is like that has played nothing yet.</summary>
public enum PlayerKind
{
    /// <summary>Begins with the tutorial.</summary>
    New,

    /// <summary>Has reached the lobby and the third grade, and owns no more than a new one.</summary>
    Beginner,

    /// <summary>Owns and knows enough that no screen is empty, and has the guides and first gifts behind it.</summary>
    Seasoned,

    /// <summary>Seasoned, with every look there is and at the top of every ladder.</summary>
    Complete,

    /// <summary>Seasoned, and back after a month away.</summary>
    Returning,
}

/// <summary>Where the servers begin: who plays, from which shop the game came, and what the calendar is turned to: today, without a week or an event.</summary>
public sealed record Scenario
{
    public static readonly Scenario NewPlayer = new() { Player = PlayerKind.New };
    public static readonly Scenario Beginner = new() { Player = PlayerKind.Beginner };

    /// <summary>Only for accounts that have neither finished a match nor paid.</summary>
    public PlayerKind Player { get; init; } = PlayerKind.Seasoned;

    /// <summary>From 1 to <see cref="Weeks"/>.</summary>
    public int? Week { get; init; }

    /// <summary>One of <see cref="Events"/>; it goes before <see cref="Week"/>.</summary>
    public string? Event { get; init; }

    /// <summary>The shop that the game came from; the simulated phone plays it.</summary>
    public string Channel { get; init; } = Game.AndroidSDKAdapter.OfficialChannel;

    public static int Weeks => Schedule.Weeks;

    /// <summary>What the calendar can be turned to: mostly modules and modes, some with the number of a stage: "DogAward", "UnionMatch:3".</summary>
    public static IEnumerable<string> Events => Schedule.Names;

    /// <summary>The name of an event as it is spelt in <see cref="Events"/>; null for an unknown one.</summary>
    public static string? FindEvent(string name) => Events.FirstOrDefault(known => known.Equals(name, StringComparison.OrdinalIgnoreCase));
}

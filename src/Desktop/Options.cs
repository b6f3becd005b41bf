using System.Globalization;
using Backend;
using Game;

namespace Desktop;

/// <summary>What the command line asks for.</summary>
sealed record Options
{
    public const string Help = """
        ./play                      plays the game
          --screen NAME[.STATE]     opens one screen alone
          --editor NAME             opens an editor: skins, maker, pendants or config
          --shots DIR [NAME ...]    writes a picture of each screen in each state, or of the named ones, and ends
          --sheet                   also puts those pictures on sheets, six on each
          --shape 19.5:9            the shape of those pictures; 16:9 without it
          --timed                   says how long the lobby, or a question before it, took to be there, and ends
          --arena                   shows an arena in which only computer snakes live
          --match NAME              plays a match at once, such as free, endless or online; with --shots DIR SECONDS ... a computer plays it and pictures are taken then
          --event NAME[:STAGE]      turns the built-in server's calendar to where this event runs, such as DogAward or UnionMatch:3
          --week N                  turns it to one of its six weeks
          --player KIND             what a player who isn't there yet is like: new, beginner, seasoned, complete or returning
          --channel NAME            has the simulated phone play this shop, such as HUAWEI, or MI, which has adverts
          --seed 7                  makes every random draw repeatable; pictures are always taken with a seed
          --data DIR                keeps everything that is stored in this folder
          --server URL              plays on another server than the built-in one
          --automation PORT         lets a test driver on this machine steer the game: it sends lines such as GetGoldsInfo, GoHome or NewRole
          --fault ID=WHAT           spoils the built-in server's answer to a message: delay:SECONDS, refuse:CODE, fail, cut, empty or bare
          --fault link=WHAT         spoils the links of matches: delay:SECONDS, drop:SHARE (0.1 is a tenth), cut:SECONDS (that often), noudp or nokcp
        """;

    public string? Screen { get; private init; }
    public string? Editor { get; private init; }
    public string? Shots { get; private init; }
    public IReadOnlyList<string> Names { get; private init; } = [];
    public float Shape { get; private init; } = 16 / 9f;
    public int? Seed { get; private init; }
    public string? Data { get; private init; }
    public string? Server { get; private init; }
    public bool Sheet { get; private init; }
    public bool Timed { get; private init; }
    public bool Arena { get; private init; }
    public string? Match { get; private init; }
    public string? Event { get; private init; }
    public int? Automation { get; private init; }
    public int? Week { get; private init; }
    public PlayerKind? Player { get; private init; }
    public string Channel { get; private init; } = AndroidSDKAdapter.OfficialChannel;
    public Faults Faults { get; } = new();

    /// <summary>Screens are shown alone, in a world of their own.</summary>
    public bool IsShowcase => (Screen ?? Shots ?? Editor) != null;

    /// <summary>Something is shown without the player's own login.</summary>
    public bool IsStage => IsShowcase || Arena || Match != null;

    public Scenario Scenario => new()
    {
        Event = Event ?? MatchStage.EventOf(Match), Week = Week, Channel = Channel, Player = Player ?? (IsShowcase ? PlayerKind.Seasoned : PlayerKind.New),
    };

    /// <summary>Why the command line can't be followed; empty when help was asked for.</summary>
    public string? Problem { get; private init; }

    public static Options Read(string[] words)
    {
        Options options = new();
        List<string> names = [];
        for (int i = 0; i < words.Length; i++)
        {
            string word = words[i];
            if (word is "--help" or "-h") return options with { Problem = "" };
            if (word == "--arena") { options = options with { Arena = true }; continue; }
            if (word == "--sheet") { options = options with { Sheet = true }; continue; }
            if (word == "--timed") { options = options with { Timed = true }; continue; }
            if (!word.StartsWith('-') && options.Shots != null) { names.Add(word); continue; }
            if (i + 1 == words.Length) return options with { Problem = $"{word}: what is missing after it, or it is unknown." };
            string value = words[++i];
            switch (word)
            {
                case "--screen": options = options with { Screen = value }; break;
                case "--editor" when EditorStage.Editors.Contains(value): options = options with { Editor = value }; break;
                case "--shots": options = options with { Shots = value }; break;
                case "--match" when MatchStage.Matches.Contains(value): options = options with { Match = value }; break;
                case "--match": return options with { Problem = $"There is no match {value}, but these: {string.Join(", ", MatchStage.Matches.Order())}" };
                case "--seed" when int.TryParse(value, out int seed): options = options with { Seed = seed }; break;
                case "--automation" when ushort.TryParse(value, out ushort port): options = options with { Automation = port }; break;
                case "--data": options = options with { Data = value }; break;
                case "--server": options = options with { Server = value }; break;
                case "--event" when Scenario.FindEvent(value) is { } name: options = options with { Event = name }; break;
                case "--event": return options with { Problem = $"There is no event {value}, but these: {string.Join(", ", Scenario.Events)}" };
                case "--week" when int.TryParse(value, out int week) && week >= 1 && week <= Scenario.Weeks: options = options with { Week = week }; break;
                case "--week": return options with { Problem = $"There is no week {value}, but the weeks 1 to {Scenario.Weeks}." };
                case "--player" when !char.IsDigit(value.FirstOrDefault()) && Enum.TryParse(value, ignoreCase: true, out PlayerKind kind)
                    && Enum.IsDefined(kind):
                    options = options with { Player = kind };
                    break;
                case "--channel" when SimulatedShop.Find(value) is { } shop: options = options with { Channel = shop.Name }; break;
                case "--channel":
                    return options with { Problem = $"There is no shop {value}, but these: {string.Join(", ", SimulatedShop.All.Select(static shop => shop.Name))}" };
                case "--fault" when options.Faults.Add(value): break;
                case "--shape" when ReadShape(value) is { } shape: options = options with { Shape = shape }; break;
                default: return options with { Problem = $"{word} {value} is not understood." };
            }
        }
        return options with { Names = names };
    }

    static float? ReadShape(string text)
    {
        string[] sides = text.Split(':');
        if (sides.Length != 2) return null;
        if (!float.TryParse(sides[0], CultureInfo.InvariantCulture, out float width)) return null;
        if (!float.TryParse(sides[1], CultureInfo.InvariantCulture, out float height)) return null;
        return width / height is > .25f and < 4 and var shape ? shape : null;
    }
}

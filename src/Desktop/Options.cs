/*
 * Turns the words of the command line into settings that the rest of the program can only read.
 * Read makes the object and lets Take walk through the words once, filling in properties as it
 * goes; the text that Take returns becomes Problem. Null there means that all was understood, an
 * empty text that help was asked for, and other text is the complaint to show. Take stops at the
 * first complaint, so properties may be half filled whenever Problem isn't null. The showcase
 * properties and Scenario are worked out from the settings at each access.
 */
using System.Globalization;
using Backend;
using Game;

namespace Desktop;

/// <summary>What the command line asks for.</summary>
sealed class Options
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
          --player KIND             what a player who hasn't finished a match is like: new, beginner, seasoned, complete or returning
          --channel NAME            has the simulated phone play this shop, such as HUAWEI, or MI, which has adverts
          --seed 7                  makes every random draw repeatable; pictures are always taken with a seed
          --data DIR                keeps everything that is stored in this folder
          --server URL              plays on another server than the built-in one
          --automation PORT         lets a test driver on this machine steer the game: it sends lines such as GetGoldsInfo, GoHome or NewRole
          --fault ID=WHAT           spoils the built-in server's answer to a message: delay:SECONDS, refuse:CODE, fail, cut, empty or bare
          --fault link=WHAT         spoils the links of matches: delay:SECONDS, drop:SHARE (0.1 is a tenth), cut:SECONDS (that often), noudp or nokcp
        """;

    public string? Screen { get; private set; }
    public string? Editor { get; private set; }
    public string? Shots { get; private set; }
    /// <summary>
    /// Words after --shots and its folder that belong to no other option: names of screens or,
    /// beside --match, seconds. Kept as text and not checked here.
    /// </summary>
    public List<string> Names { get; } = [];
    /// <summary>
    /// Width divided by height, so 16:9 is about 1.78.
    /// </summary>
    public float Shape { get; private set; } = 16 / 9f;
    public int? Seed { get; private set; }
    public string? Data { get; private set; }
    public string? Server { get; private set; }
    public bool Sheet { get; private set; }
    public bool Timed { get; private set; }
    public bool Arena { get; private set; }
    public string? Match { get; private set; }
    public string? Event { get; private set; }
    public int? Automation { get; private set; }
    public int? Week { get; private set; }
    public PlayerKind? Player { get; private set; }
    public string Channel { get; private set; } = AndroidSDKAdapter.OfficialChannel;
    public Faults Faults { get; } = new();

    /// <summary>Screens and matches are shown alone, in a world of their own.</summary>
    public bool IsShowcase => (Screen ?? Shots ?? Editor ?? Match) != null;

    /// <summary>Something is shown without the player's own login.</summary>
    public bool IsStage => IsShowcase || Arena;

    /// <summary>
    /// An event that was asked for wins over the one that belongs to the match. Without --player,
    /// --screen lobby gives a seasoned player, while --match with the tutorial, --arena alone or no
    /// option at all gives a new one.
    /// </summary>
    public Scenario Scenario => new()
    {
        Event = Event ?? MatchStage.EventOf(Match), Week = Week, Channel = Channel,
        // The tutorial has lessons only for who is new.
        Player = Player ?? (IsShowcase && Match != MatchStage.Tutorial ? PlayerKind.Seasoned : PlayerKind.New),
    };

    /// <summary>Why the command line can't be followed; empty when help was asked for.</summary>
    public string? Problem { get; private set; }

    public static Options Read(string[] words)
    {
        Options options = new();
        options.Problem = options.Take(words);
        return options;
    }

    /// <summary>
    /// Options may come in any order, and one that is repeated keeps its last value, except that
    /// names and faults are handed on one by one.
    /// </summary>
    string? Take(string[] words)
    {
        for (int i = 0; i < words.Length; i++)
        {
            string word = words[i];
            // Ends the reading at once, so mistakes in later words go unmentioned.
            if (word is "--help" or "-h") return "";
            if (word == "--arena") { Arena = true; continue; }
            if (word == "--sheet") { Sheet = true; continue; }
            if (word == "--timed") { Timed = true; continue; }
            // Has to come before a value is fetched, or a name would swallow the word after it.
            // Only words after --shots count: in "--shots out lobby" the folder is taken as the
            // value below, and "lobby" lands here in the next round.
            if (!word.StartsWith('-') && Shots != null) { Names.Add(word); continue; }
            if (i + 1 == words.Length) return $"{word}: what is missing after it, or it is unknown.";
            // Moves the index past the value, whatever it looks like: "--screen --sheet" asks for
            // a screen called "--sheet".
            string value = words[++i];
            // A case whose condition fails lets the word fall on to the next case of the same
            // name, which explains what is allowed. Where there is none, as for --seed or
            // --editor, the default answers. The plain case must therefore stay below the one with
            // the condition.
            switch (word)
            {
                case "--screen": Screen = value; break;
                case "--editor" when EditorStage.Editors.Contains(value): Editor = value; break;
                case "--shots": Shots = value; break;
                case "--match" when MatchStage.Matches.Contains(value): Match = value; break;
                case "--match": return $"There is no match {value}, but these: {string.Join(", ", MatchStage.Matches.Order())}";
                case "--seed" when int.TryParse(value, out int seed): Seed = seed; break;
                // Parsing as ushort keeps the port within 0 to 65535; 70000 ends in the default.
                case "--automation" when ushort.TryParse(value, out ushort port): Automation = port; break;
                case "--data" when value != "": Data = value; break;
                case "--data": return "--data wants the name of a folder.";
                case "--server" when Uri.TryCreate(value, UriKind.Absolute, out Uri? server) && server.Scheme is "http" or "https":
                    Server = value.TrimEnd('/');
                    break;
                case "--event" when Scenario.FindEvent(value) is { } name: Event = name; break;
                case "--event": return $"There is no event {value}, but these: {string.Join(", ", Scenario.Events)}";
                case "--week" when int.TryParse(value, out int week) && week >= 1 && week <= Scenario.Weeks: Week = week; break;
                case "--week": return $"There is no week {value}, but the weeks 1 to {Scenario.Weeks}.";
                // Enum.TryParse also accepts numbers, so a value that begins with a digit is
                // refused first. An empty value passes that test but fails to parse.
                case "--player" when !char.IsDigit(value.FirstOrDefault()) && Enum.TryParse(value, ignoreCase: true, out PlayerKind kind)
                    && Enum.IsDefined(kind):
                    Player = kind;
                    break;
                case "--channel" when SimulatedShop.Find(value) is { } shop: Channel = shop.Name; break;
                case "--channel":
                    return $"There is no shop {value}, but these: {string.Join(", ", SimulatedShop.All.Select(static shop => shop.Name))}";
                // The condition does the work: Add stores the fault while it is tested, and the
                // body has nothing left to do.
                case "--fault" when Faults.Add(value): break;
                case "--shape" when ReadShape(value) is { } shape: Shape = shape; break;
                case "--shape": return $"{value} is no shape of the game: they go from 4:3 to 19.5:9, and a window beyond them keeps bars.";
                default: return $"{word} {value} is not understood.";
            }
        }
        // Checked after the loop, because --server may stand before or after the options that it
        // excludes.
        return Server != null && (Player != null || Week != null || Event != null)
            ? "--player, --week and --event are for the game on whose servers both play." : null;
    }

    /// <summary>
    /// Gives width divided by height, or null for text that isn't two numbers around one colon or
    /// for a shape outside the range.
    /// </summary>
    static float? ReadShape(string text)
    {
        string[] sides = text.Split(':');
        if (sides.Length != 2) return null;
        // The invariant culture reads the point in 19.5 alike on every system, also where a comma
        // is usual.
        if (!float.TryParse(sides[0], CultureInfo.InvariantCulture, out float width)) return null;
        if (!float.TryParse(sides[1], CultureInfo.InvariantCulture, out float height)) return null;
        const float Rounding = .01f;
        // 19.5:9 and 13:6 are the same shape, about 2.167. The margin lets in rounded sides such
        // as 1.33:1, while 1:1 gives null. A height of zero gives infinity or no number, and
        // neither lies in the range.
        return width / height is >= 4 / 3f - Rounding and <= 13 / 6f + Rounding and var shape ? shape : null;
    }
}

using System.Globalization;
using System.Text.RegularExpressions;

namespace Tools.Snakes;

/// <summary>A run of equal body points: a piece in some of the skin's colours. A raised one is an ornament above the body, and may turn.</summary>
/// <param name="Seconds">That each drawing of a moving piece is shown; 0 for one that is still.</param>
/// <param name="Turns">Each second.</param>
sealed partial record Run(string Piece, string Order, int Count, bool Raised, float Seconds, float Turns)
{
    /// <summary>Reads "plain:b*5", "^star:c@.2" or "fire:ab~.1".</summary>
    public static Run Parse(string text)
    {
        Match found = Form().Match(text);
        if (!found.Success) throw new FormatException($"\"{text}\" is no piece of a body.");
        return new(found.Groups["piece"].Value, found.Groups["order"].Value, (int)Number("count", 1), text[0] == '^', Number("seconds", 0), Number("turns", 0));

        float Number(string name, float other) => found.Groups[name] is { Success: true } group ? float.Parse(group.Value, CultureInfo.InvariantCulture) : other;
    }

    /// <summary>The pieces that it shows one after the other: "lamp", "lamp-2" and so on, beginning with its own.</summary>
    public string[] Frames(Pieces pieces)
    {
        if (Seconds == 0) return [Piece];
        string name = Piece.TrimEnd([.. "-0123456789"]);
        string[] all = [name, .. Enumerable.Range(2, 8).Select(i => $"{name}-{i}").Where(pieces.Names.Contains)];
        int first = Array.IndexOf(all, Piece);
        return [.. all[first..], .. all[..first]];
    }

    [GeneratedRegex(@"^\^?(?<piece>[\w-]+)(:(?<order>\w+))?(\*(?<count>\d+))?(~(?<seconds>[\d.]+))?(@(?<turns>[\d.]+))?$")]
    private static partial Regex Form();
}

/// <summary>A line of skins.txt.</summary>
/// <param name="Neck">Behind the head, once; what goes on behind it repeats up to the hem, which is before the tail.</param>
/// <param name="Moves">The head's pieces are also drawn one by one, for a figure that moves them.</param>
sealed record Skin(string Name, Palette Colours, float Density, Run[] Neck, Run[] Body, Run[] Hem, bool Moves, string[] Head, string Tail, string[] Wear)
{
    /// <summary>Bodies of widely spaced points look like beads: each shows its whole outline.</summary>
    public bool Beads => Density > .4f;

    public Run[] Runs => [.. Neck, .. Body, .. Hem];

    public static List<Skin> Read(string file) =>
        [.. File.ReadLines(file).Where(line => line.Length > 0 && line[0] != '#').Select(Parse)];

    static Skin Parse(string line)
    {
        string[][] columns = [.. line.Split('|').Select(column => column.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        string[] colours = [.. columns[1].Select(colour => "#" + colour)];
        Run[][] parts = [.. string.Join(' ', columns[3]).Split('>').Select(part => part.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Run.Parse).ToArray())];
        bool moves = columns[4][0] == "~";
        return new(columns[0][0], new(colours[0], colours[1], colours[2], colours[3]), float.Parse(columns[2][0], CultureInfo.InvariantCulture),
            parts.Length > 1 ? parts[0] : [], parts.Length > 1 ? parts[1] : parts[0], parts.Length > 2 ? parts[2] : [], moves, columns[4][(moves ? 1 : 0)..],
            columns[5].FirstOrDefault() ?? "", columns.Length > 6 ? columns[6] : []);
    }

    /// <summary>Which run each point of a body shows, from the one behind the head to the one before the tail.</summary>
    public int[] Lay(int points)
    {
        int[] neck = Points(Neck, 0), body = Points(Body, Neck.Length), hem = Points(Hem, Neck.Length + Body.Length);
        return [.. Enumerable.Range(0, points).Select(i => i < neck.Length ? neck[i] : i >= points - hem.Length ? hem[i - points + hem.Length]
            : body[(i - neck.Length) % body.Length])];

        static int[] Points(Run[] runs, int first) => [.. runs.SelectMany((run, i) => Enumerable.Repeat(first + i, run.Count))];
    }
}

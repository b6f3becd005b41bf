using System.Globalization;

namespace Tools.Snakes;

/// <summary>A run of equal body points: a piece in some of the skin's colours. A raised one is an ornament above the body, and may turn.</summary>
/// <param name="Turns">Each second.</param>
record Run(string Piece, string Order, int Count, bool Raised, float Turns)
{
    /// <summary>Reads "plain:b*5" or "^star:c@.2".</summary>
    public static Run Parse(string text)
    {
        string[] turned = text.TrimStart('^').Split('@'), parts = turned[0].Split('*'), piece = parts[0].Split(':');
        return new(piece[0], piece.Length > 1 ? piece[1] : "", parts.Length > 1 ? int.Parse(parts[1]) : 1, text[0] == '^',
            turned.Length > 1 ? float.Parse(turned[1], CultureInfo.InvariantCulture) : 0);
    }
}

/// <summary>A line of skins.txt.</summary>
record Skin(string Name, Palette Colours, float Density, Run[] Body, string[] Head, string Tail, string[] Wear)
{
    /// <summary>Bodies of widely spaced points look like beads: each shows its whole outline.</summary>
    public bool Beads => Density > .4f;

    public static List<Skin> Read(string file) =>
        [.. File.ReadLines(file).Where(line => line.Length > 0 && line[0] != '#').Select(Parse)];

    static Skin Parse(string line)
    {
        string[][] columns = [.. line.Split('|').Select(column => column.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        string[] colours = [.. columns[1].Select(colour => "#" + colour)];
        return new(columns[0][0], new(colours[0], colours[1], colours[2], colours[3]), float.Parse(columns[2][0], CultureInfo.InvariantCulture),
            [.. columns[3].Select(Run.Parse)], columns[4], columns[5].FirstOrDefault() ?? "", columns.Length > 6 ? columns[6] : []);
    }
}

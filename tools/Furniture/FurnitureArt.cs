/*
 * Turns furniture.txt into one SVG for each piece and theme, and into sizes.csv, which
 * LookTables.WriteHomeland reads. Draw goes through the lines once, so their order counts: a theme
 * copies the colours above it, and a piece is drawn only in the themes above it. DrawPiece hands
 * the solids to an IsoPicture and returns the piece's row for the table.
 */
using System.Globalization;

namespace Tools.Furniture;

/// <summary>Draws every piece of furniture.txt in the colours of every theme, and lists their sizes for the furniture table.</summary>
static class FurnitureArt
{
    const string c_Target = "content/art/furniture";

    public static void Draw()
    {
        // Starts from an empty folder, or drawings of pieces that are no longer listed would stay.
        if (Directory.Exists(c_Target)) Directory.Delete(c_Target, true);
        Directory.CreateDirectory(c_Target);
        Dictionary<string, Tone> common = [];
        List<(string Name, Dictionary<string, Tone> Tones)> themes = [];
        List<string> sizes = ["PrefabName,X,Y,Z,SizeX,SizeY"];
        foreach (string line in File.ReadLines("tools/Furniture/furniture.txt").Where(line => line.Length > 0 && line[0] != '#'))
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words[0] == "colour") common[words[1]] = Tone.Parse(words[2]);
            else if (words[0] == "theme") themes.Add((words[1],
                new(common) { ["a"] = Tone.Parse(words[2]), ["b"] = Tone.Parse(words[3]), ["c"] = Tone.Parse(words[4]) }));
            else foreach (var (theme, tones) in themes) sizes.Add(DrawPiece($"home-{words[0]}-{theme}", words[1..4], line[(line.IndexOf('|') + 1)..], tones));
        }
        File.WriteAllLines($"{c_Target}/sizes.csv", sizes);
    }

    static string DrawPiece(string name, string[] cells, string solids, Dictionary<string, Tone> tones)
    {
        IsoPicture picture = new();
        // A piece with height 0 lies flat and gets no shadow. One without any box gets a round
        // one.
        if (cells[2] != "0") picture.AddShadow(int.Parse(cells[0], CultureInfo.InvariantCulture), int.Parse(cells[1], CultureInfo.InvariantCulture),
            round: !solids.Contains("box"));
        foreach (string solid in solids.Split('|'))
        {
            string[] words = solid.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            // A solid is its kind, a colour name and its numbers. A name that the theme lacks
            // throws.
            picture.Add(words[0], [.. words[2..].Select(word => float.Parse(word, CultureInfo.InvariantCulture))], tones[words[1]]);
        }
        var (svg, size) = picture.Finish();
        File.WriteAllText($"{c_Target}/{name}.svg", svg);
        return string.Join(',', [name, .. cells, $"{size.X}", $"{size.Y}"]);
    }
}

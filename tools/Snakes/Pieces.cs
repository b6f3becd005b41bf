using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Tools.Snakes;

/// <summary>
/// The pieces that snakes are put together from, each a group of one sheet that an artist can open.
/// They are drawn in pure red, green, blue and black, which stand for a skin's three colours and its outline.
/// </summary>
sealed partial class Pieces
{
    readonly Dictionary<string, string> m_Pieces = [];

    /// <summary>Gradients and clips that the pieces refer to.</summary>
    public string Shared { get; }

    public IEnumerable<string> Names => m_Pieces.Keys;

    public Pieces(string file)
    {
        XElement sheet = XDocument.Load(file).Root!;
        Shared = Inner(sheet.Elements().First(e => e.Name.LocalName == "defs"));
        foreach (XElement group in sheet.Elements().Where(e => e.Attribute("id") != null)) m_Pieces[group.Attribute("id")!.Value] = Inner(group);
    }

    /// <summary>Takes "piece:ba" in the second and first colour, and "piece" in the skin's own order.</summary>
    public string TakeOrdered(string piece, Palette colours)
    {
        string[] parts = piece.Split(':');
        return Take(parts[0], parts.Length > 1 ? colours.Pick(parts[1]) : colours);
    }

    public string Take(string name, Palette colours) =>
        Standing().Replace(m_Pieces[name], found => found.Value switch
        {
            "#FF0000" => colours.A,
            "#00FF00" => colours.B,
            "#0000FF" => colours.C,
            _ => colours.Line,
        });

    public static string Inner(XElement element) =>
        string.Concat(element.Elements().Select(e => e.ToString(SaveOptions.DisableFormatting))).Replace(" xmlns=\"http://www.w3.org/2000/svg\"", "");

    [GeneratedRegex("#(FF0000|00FF00|0000FF|000000)")]
    private static partial Regex Standing();
}

sealed record Palette(string A, string B, string C, string Line)
{
    /// <summary>The same colours in another order: "ba" swaps the first two.</summary>
    public Palette Pick(string order) => order switch
    {
        "" => this,
        _ => new(Of(order[0]), Of(order.Length > 1 ? order[1] : 'b'), Of(order.Length > 2 ? order[2] : 'c'), Line),
    };

    string Of(char letter) => letter switch { 'a' => A, 'b' => B, _ => C };
}

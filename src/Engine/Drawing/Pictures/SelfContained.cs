using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// A drawing may come from a server, so it may refer to nothing but its own parts: no file, no address, no other drawing. Nor may it grow without
/// end, by nesting or by shared parts that are made of shared parts.
/// </summary>
static partial class SelfContained
{
    const int c_Deepest = 64;

    /// <summary>Shapes that are drawn beyond those in the file, since they are shared.</summary>
    const int c_MostCopies = 5000;

    /// <summary>Throws for one that does.</summary>
    public static void Check(byte[] drawing)
    {
        using XmlReader reader = XmlReader.Create(new MemoryStream(drawing),
            new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true });
        while (reader.Read())
        {
            if (reader.Depth > c_Deepest) throw Endless();
            // A style sheet can spell an address in too many ways; attributes do all that it does.
            if (reader.NodeType == XmlNodeType.ProcessingInstruction || reader.LocalName is "style" or "script") Refuse(reader.Name);
            while (reader.MoveToNextAttribute())
                if (reader.LocalName is "href" or "src" or "base" ? !reader.Value.StartsWith('#') : Outside().IsMatch(reader.Value)) Refuse(reader.Name);
        }
        CheckGrowth(XDocument.Load(new MemoryStream(drawing)).Root!);
    }

    /// <summary>What a part refers to is drawn anew for it, be it a shape, a pattern or a mask.</summary>
    static void CheckGrowth(XElement drawing)
    {
        ILookup<string?, XElement> named = drawing.DescendantsAndSelf().ToLookup(static part => part.Attribute("id")?.Value);
        int most = drawing.DescendantsAndSelf().Count() + c_MostCopies;
        Dictionary<XElement, (long Shapes, int Levels)> measured = [];
        Measure(drawing, 0);

        (long Shapes, int Levels) Measure(XElement part, int above)
        {
            if (!measured.TryGetValue(part, out (long Shapes, int Levels) all) && above < c_Deepest)
            {
                all = (1, 1);
                IEnumerable<XElement> shared = part.Attributes().SelectMany(static attribute => Name().Matches(attribute.Value))
                    .SelectMany(name => named[name.Groups[1].Value]);
                foreach (XElement inner in part.Elements().Concat(shared))
                {
                    (long shapes, int levels) = Measure(inner, above + 1);
                    all = (all.Shapes + shapes, Math.Max(all.Levels, levels + 1));
                }
                measured[part] = all;
            }
            if (all.Shapes > most || above + all.Levels >= c_Deepest) throw Endless();
            return all;
        }
    }

    static InvalidDataException Endless() => new("It would grow without end.");

    static void Refuse(string where) => throw new InvalidDataException($"It may refer to nothing outside of itself, as {where} can.");

    [GeneratedRegex("""url\s*\((?!\s*["']?#)|\\""", RegexOptions.IgnoreCase)]
    private static partial Regex Outside();

    [GeneratedRegex("""#([^"')\s]+)""")]
    private static partial Regex Name();
}

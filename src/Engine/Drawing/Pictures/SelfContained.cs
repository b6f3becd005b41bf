using System.Text.RegularExpressions;
using System.Xml;

namespace Engine;

/// <summary>
/// A drawing may come from a server, so it may refer to nothing but its own parts: no file, no address, no other drawing. Nor may it grow without
/// end, by nesting or by shared parts that are made of shared parts.
/// </summary>
static partial class SelfContained
{
    const int c_Deepest = 64, c_MostWithinShared = 20;

    /// <summary>Throws for one that does.</summary>
    public static void Check(byte[] drawing)
    {
        using XmlReader reader = XmlReader.Create(new MemoryStream(drawing),
            new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true });
        int shared = int.MaxValue, uses = 0;
        while (reader.Read())
        {
            if (reader.Depth <= shared) shared = reader.GetAttribute("id") == null ? int.MaxValue : reader.Depth;
            else if (reader is { NodeType: XmlNodeType.Element, LocalName: "use" }) uses++;
            if (reader.Depth > c_Deepest || uses > c_MostWithinShared) throw new InvalidDataException("It would grow without end.");
            // A style sheet can spell an address in too many ways; attributes do all that it does.
            if (reader.NodeType == XmlNodeType.ProcessingInstruction || reader.LocalName is "style" or "script") Refuse(reader.Name);
            while (reader.MoveToNextAttribute())
                if (reader.LocalName is "href" or "src" or "base" ? !reader.Value.StartsWith('#') : Outside().IsMatch(reader.Value)) Refuse(reader.Name);
        }
    }

    static void Refuse(string where) => throw new InvalidDataException($"It may refer to nothing outside of itself, as {where} can.");

    [GeneratedRegex("""url\s*\((?!\s*["']?#)|\\""", RegexOptions.IgnoreCase)]
    private static partial Regex Outside();
}

using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Knows which file holds which template, style or colour, and reads a file when one of them is first asked for.</summary>
static partial class TemplateFiles
{
    /// <summary>Files kept in memory; the base templates are in nearly every screen, most others are read once.</summary>
    const int c_MostOpen = 64;

    static readonly Dictionary<string, string> s_Places = [];
    static readonly Dictionary<string, Dictionary<string, XElement>> s_Open = [];

    public static IEnumerable<string> Names(string kind) =>
        s_Places.Keys.Where(key => key.StartsWith(kind + " ", StringComparison.Ordinal)).Select(key => key[(kind.Length + 1)..]);

    /// <summary>Adds all templates of a folder; they take the place of earlier ones with the same names.</summary>
    public static void Add(string folder)
    {
        if (!Directory.Exists(folder)) return;
        string[] paths = Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories);
        Array.Sort(paths, StringComparer.Ordinal);
        var texts = new string[paths.Length];
        var found = new MatchCollection[paths.Length];
        Parallel.For(0, paths.Length, i => found[i] = Definition().Matches(texts[i] = File.ReadAllText(paths[i])));
        HashSet<string> here = [];
        for (int i = 0; i < paths.Length; i++)
            foreach (Match match in found[i])
            {
                string key = $"{match.Groups[1].Value} {match.Groups[2].Value}";
                if (!here.Add(key)) DataFaults.Add(paths[i], texts[i].AsSpan(0, match.Index).Count('\n') + 1, $"{key} is in {DataFaults.Shown(s_Places[key])} too");
                s_Places[key] = paths[i];
            }
        s_Open.Clear();
    }

    /// <summary>Adds a folder, and takes it away again unless the names of its templates pass a trial.</summary>
    public static bool AddOnTrial(string folder, Func<string[], bool> passes)
    {
        Dictionary<string, string> before = new(s_Places);
        try
        {
            if (IsShallow(folder)) Add(folder);
        }
        catch (Exception error) when (error is AggregateException or IOException or UnauthorizedAccessException)
        {
            DataFaults.Add(folder, 1, error.GetBaseException().Message);
        }
        if (passes([.. Names("Template").Where(name => s_Places[$"Template {name}"] != before.GetValueOrDefault($"Template {name}"))])) return true;
        Forget();
        foreach (var (key, path) in before) s_Places[key] = path;
        return false;
    }

    /// <summary>The tree of a file that is nested very deeply takes minutes to build.</summary>
    static bool IsShallow(string folder)
    {
        foreach (string path in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.xml", SearchOption.AllDirectories) : [])
        {
            using XmlReader reader = XmlReader.Create(path, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            try
            {
                while (reader.Read())
                    if (reader.Depth > TemplateReader.Deepest) throw new XmlException("It is nested too deeply.", null, ((IXmlLineInfo)reader).LineNumber, 0);
            }
            catch (XmlException error)
            {
                DataFaults.Add(path, error.LineNumber, error.Message);
                return false;
            }
        }
        return true;
    }

    public static void Forget()
    {
        s_Places.Clear();
        s_Open.Clear();
    }

    /// <summary>Lets go of the files that were read; they are opened again when something of them is wanted.</summary>
    public static void Close() => s_Open.Clear();

    /// <summary>The element that defines a "Template", "style" or "color", or null.</summary>
    public static XElement? Find(string kind, string name)
    {
        string key = $"{kind} {name}";
        return s_Places.TryGetValue(key, out string? path) ? Open(path).GetValueOrDefault(key) : null;
    }

    static Dictionary<string, XElement> Open(string path)
    {
        if (s_Open.TryGetValue(path, out var definitions)) return definitions;
        if (s_Open.Count >= c_MostOpen) s_Open.Clear();
        s_Open[path] = definitions = [];
        try
        {
            XDocument document = XDocument.Load(path, LoadOptions.SetLineInfo);
            document.AddAnnotation(path);
            foreach (XElement element in document.Descendants())
                if (element.Name.LocalName is "Template" or "style" or "color" && element.Attribute("name") is { } name)
                    definitions[$"{element.Name} {name.Value}"] = element;
        }
        catch (Exception error) when (error is XmlException or IOException or UnauthorizedAccessException)
        {
            DataFaults.Add(path, (error as XmlException)?.LineNumber ?? 1, error.Message);
        }
        return definitions;
    }

    [GeneratedRegex("""<(Template|style|color)\s[^>]*?\bname="([^"]+)"[^>]*>""")]
    private static partial Regex Definition();
}

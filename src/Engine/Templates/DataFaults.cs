using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>What is wrong in data files, each with its file and line. The game logs a fault once and shows the rest.</summary>
public static class DataFaults
{
    sealed record Origin(string Path, int Line);

    static readonly HashSet<string> s_Found = [];

    /// <summary>All so far, in the order they were met.</summary>
    public static IReadOnlyCollection<string> Found => s_Found;

    /// <summary>Grows with each fault that is met, also with one that was met before.</summary>
    internal static int Met { get; private set; }

    public static void Add(string path, int line, string text)
    {
        Met++;
        string fault = $"{Shown(path)}:{line}: {text}";
        if (s_Found.Add(fault)) Log.Error(fault);
    }

    internal static void Add(XObject? source, string text)
    {
        (string path, int line) = source?.Annotation<Origin>() is { } origin ? (origin.Path, origin.Line) : Find(source);
        Add(path, line, text);
    }

    /// <summary>A word that still knows its line, without the file, which it would keep in memory.</summary>
    internal static XAttribute Apart(XObject source, string text)
    {
        XAttribute word = new("word", text);
        (string path, int line) = Find(source);
        word.AddAnnotation(new Origin(path, line));
        return word;
    }

    static (string Path, int Line) Find(XObject? source) => (source?.Document?.Annotation<string>() ?? "", source is IXmlLineInfo line ? line.LineNumber : 0);

    public static void Forget() => s_Found.Clear();

    /// <summary>A path as people know it, from the project's folder on.</summary>
    internal static string Shown(string path) => Path.GetRelativePath(Path.Combine(Content.Root, ".."), path);
}

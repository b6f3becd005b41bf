using Engine;

namespace Tests;

/// <summary>The project's own files as text, for checks that no compiler makes.</summary>
static class Sources
{
    static readonly string s_Root = Path.GetDirectoryName(Content.Root)!;
    static readonly Lazy<List<SourceFile>> s_Code = new(static () => Read("src", "*.cs"));

    public static List<SourceFile> Code => s_Code.Value;

    public static List<SourceFile> Read(string folder, string pattern) =>
    [
        .. Directory.EnumerateFiles(Path.Combine(s_Root, folder), pattern, SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(static file => new SourceFile(Path.GetRelativePath(s_Root, file), File.ReadAllText(file))),
    ];

    /// <summary>Fails with every fault on a line of its own, below what to do about them.</summary>
    public static void AssertNone(IEnumerable<string> faults, string advice)
    {
        List<string> found = [.. faults];
        Assert.True(found.Count == 0, $"{advice}\n{string.Join('\n', found)}");
    }
}

/// <param name="Path">From the project's folder on.</param>
sealed record SourceFile(string Path, string Text)
{
    /// <summary>The file and the line of a character.</summary>
    public string At(int index) => $"{Path}:{Text.AsSpan(0, index).Count('\n') + 1}";
}

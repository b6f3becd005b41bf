using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>A screen of 100 objects in ten rows: read anew from its file, and copied as every opening does.</summary>
[MemoryDiagnoser]
public class TemplateBenchmarks
{
    readonly string m_Folder = Directory.CreateTempSubdirectory("templates").FullName;

    [GlobalSetup]
    public void Write()
    {
        const string Cell = """<Object name="Cell" is="LayoutElement" size="96 96" preferredWidth="96" />""";
        string row = $"<Row anchor=\"top wide\" margin=\"24 12\" height=\"96\">{string.Concat(Enumerable.Repeat(Cell, 9))}</Row>";
        File.WriteAllText(Path.Combine(m_Folder, "Page.xml"), $"""<Template name="Page">{string.Concat(Enumerable.Repeat(row, 10))}</Template>""");
        Templates.AddFolder(Content.Folder("screens"));
        Templates.AddFolder(m_Folder);
    }

    [GlobalCleanup]
    public void Delete() => Directory.Delete(m_Folder, true);

    [Benchmark(Baseline = true)]
    public void Copy() => Templates.Make("Page")!.Destroy();

    [Benchmark]
    public void Read()
    {
        Templates.AddFolder(m_Folder);
        Templates.Find("Page");
    }
}

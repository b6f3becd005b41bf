using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>All tables and texts as a start reads them, each time in a new process, against reading the files alone. Budget: 250 ms.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 5, warmupCount: 0, iterationCount: 1)]
public class TableBenchmarks
{
    [Benchmark(Baseline = true)]
    public int Files() => new[] { "tables", "texts" }.SelectMany(static folder => Directory.GetFiles(Content.Folder(folder)))
        .Sum(static file => File.ReadAllText(file).Length);

    [Benchmark]
    public void Load() => new GameSettings().ReLoadLocalResources();
}

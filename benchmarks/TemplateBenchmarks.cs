using BenchmarkDotNet.Attributes;
using Engine;
using Game;

namespace Benchmarks;

/// <summary>A screen of some 170 objects: opened as every time, and put together anew from its file. Budget: 5 ms for 100 objects.</summary>
[MemoryDiagnoser]
public class TemplateBenchmarks
{
    readonly SceneObject m_Canvas = new("Canvas", Scenes.Active.Root);

    [GlobalSetup]
    public void Prepare()
    {
        GameContent.Register();
        m_Canvas.Add<Canvas>();
    }

    [Benchmark(Baseline = true)]
    public void Open()
    {
        Templates.Make("Kit", m_Canvas)!.Destroy();
    }

    [Benchmark]
    public void Read()
    {
        Templates.Release("Kit");
        Templates.Find("Kit");
    }
}

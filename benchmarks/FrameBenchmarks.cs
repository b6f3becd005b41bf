using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>What the engine adds to the work of a thousand components, against calling them in a plain loop.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    public class Worker : Component
    {
        public float Sum;
        public virtual void Work() => Sum += Clock.Delta;
        protected override void OnFrame() => Work();
    }

    readonly List<Worker> m_Workers = [];

    [GlobalSetup]
    public void Start()
    {
        Frames.Reset();
        for (int i = 0; i < 1000; i++) m_Workers.Add(new SceneObject("worker", Scenes.Active.Root).Add<Worker>());
    }

    [Benchmark(Baseline = true)]
    public void PlainLoop()
    {
        foreach (Worker worker in m_Workers) worker.Work();
    }

    [Benchmark]
    public void Frame() => Frames.Step(1 / 60.0);
}

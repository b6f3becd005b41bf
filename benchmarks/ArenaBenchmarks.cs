using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using Zavur_Uraz;

namespace Benchmarks;

/// <summary>
/// A second of a crowded match, of a hundred steps. A core has to play 50 snakes among 1,000 beans in less than 10 ms, and
/// 300 among 10,000 in less than 100 ms. The larger arenas are as crowded as the first, so that growth shows.
/// </summary>
[MemoryDiagnoser]
public class ArenaBenchmarks
{
    const int c_Seconds = 10;
    const float c_Step = 0.01f, c_SpaceOfSnake = 100 * 100 / 50;

    [Params(50, 300, 1200)]
    public int Snakes;

    readonly Zavur_Uraz.Scene m_Scene = new();
    int m_Steps;

    [GlobalSetup]
    public void Fill()
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        StaticExternClass.SetCachePool([.. Enumerable.Range(0, StaticExternClass.MAX_SIZE).Select(static seed => new Random(seed))]);
        InnerSceneParams sceneParams = LocalServerSP.ToArena(Templates.Find("LocalArena")!.Get<InGameSceneSPSettings>()!.m_SceneParams,
            new InGameSceneSP().m_WidthToView);
        sceneParams.radius = MathF.Sqrt(Snakes * c_SpaceOfSnake);
        sceneParams.initialBeanCount = Snakes == 50 ? 1000 : (uint)Snakes * 33;
        m_Scene.Initialize(sceneParams);
        for (int i = 0; i < 12; i++)
        {
            TopUp();
            Play();
        }
    }

    /// <summary>Those who died are replaced between the measurements: a birth may allocate, a step may not.</summary>
    [IterationSetup]
    public void TopUp()
    {
        while (m_Scene.GetAICount() < Snakes)
        {
            m_Scene.FindBestFitPosition(5, 30, false, Vector2.Zero, out Vector2 place);
            AIConfigInfo row = LocalResources.AIConfigTable[m_Scene.GetAICount() % 9];
            m_Scene.CreateSlitherAI(m_Scene.GetAICount() % 100, 0, LocalServerSP.ConvertAIParams(row, 0), place, Vector2.UnitX);
        }
    }

    [Benchmark(OperationsPerInvoke = c_Seconds)]
    public void Play()
    {
        for (int i = 0; i < c_Seconds / c_Step; i++) m_Scene.UpdateScene(++m_Steps * c_Step);
    }
}

using Backend;
using BenchmarkDotNet.Attributes;
using Game;
using GameMessages;
using LightNet;

namespace Benchmarks;

/// <summary>
/// A second of free play on the match server, averaged over a whole match of 30 snakes, with one client whose records are packed.
/// It may take 20 ms, which is 50 times faster than real time, and the client may get 30 KB in it, which the end of a run prints.
/// </summary>
[MemoryDiagnoser]
public class MatchServerBenchmarks
{
    const int c_Seconds = 300, c_Grade = 30;

    /// <summary>Without a client there is only the arena and its rules.</summary>
    [Params(false, true)]
    public bool Client;

    readonly int[] m_Bytes = new int[c_Seconds + 1];

    [GlobalSetup]
    public void Load()
    {
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        MatchArena.Read();
    }

    [Benchmark(OperationsPerInvoke = c_Seconds)]
    public void Play()
    {
        Array.Clear(m_Bytes);
        int second = 0;
        DryRun run = new(MatchServer.Mode(GamePlayMode.SINGLE), c_Grade, seed: 1,
            record => m_Bytes[second] += LightMessageEncoder.PackMessage(record).Length + LightClient.LENGTH_PACK_HEADER);
        // The computer steers, and is as long as the longest get: such a snake sees most.
        run.Say(new CmdPause { pause = true });
        if (!Client) run.Close();
        for (; second < c_Seconds; second++)
        {
            if (run.Player.Snake is { } snake && snake.Score() < 500) snake.AddScore(500);
            run.Play(1);
        }
    }

    [GlobalCleanup]
    public void Report() => Console.WriteLine($"The client gets {m_Bytes.Average() / 1000:F1} KB a second, and {m_Bytes.Max() / 1000f:F1} KB in the fullest.");
}

using Backend;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Benchmarks;

/// <summary>One request to the servers in miniature, over a real socket: it reads, or it changes the world, which is then on the disk.</summary>
public class BackendBenchmarks
{
    readonly HttpClient m_Client = new();
    BackendServer m_Server = null!;
    int m_Match;

    [GlobalSetup]
    public void Start()
    {
        Files.Data = Path.Combine(Path.GetTempPath(), $"snake-arena-benchmark-{Environment.ProcessId}");
        new GameSettings().ReLoadLocalResources();
        m_Server = BackendServer.Start(Files.Data);
        LocalPlayerDatabase.LoginInfo = Json.Read<HttpResponseLogin>(Ask(new HttpRequestLogin { openID = "benchmark" }));
    }

    [Benchmark(Baseline = true)]
    public string Read() => Ask(new HttpRequestPlayerInfo());

    /// <summary>All that wants attention, worked out from everything the player has.</summary>
    [Benchmark]
    public string RedPoints() => Ask(new HttpRequestModuleStatus());

    [Benchmark]
    public string Change() => Ask(new HttpRequestSingleGameRewards { lengthRank = 1, cups = [3, 2, 1, 0], gameOverID = ++m_Match });

    string Ask(object request)
    {
        (request as IPlayerRequest)?.Sign();
        using FormUrlEncodedContent form = new(LightMessageEncoder.PackMessageWWWForm(request, out _));
        using HttpResponseMessage answer = m_Client.PostAsync(m_Server.Address + "/messages", form).Result;
        return answer.Content.ReadAsStringAsync().Result;
    }

    [GlobalCleanup]
    public void Stop()
    {
        m_Server.Dispose();
        m_Client.Dispose();
        Directory.Delete(Files.Data, recursive: true);
    }
}

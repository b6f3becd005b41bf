/*
 * Measures the online frame in further scenes. A setup fills m_Syncs with packed records and then
 * opens its scene, in that order, because opening already plays frames from m_Syncs. What a mode
 * needs beyond that is sent after opening, through the GameNetManager that Open makes. The
 * benchmark bodies are alike, but stay separate methods because a setup is tied to its benchmark
 * by the target's name.
 */
using BenchmarkDotNet.Attributes;
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Benchmarks;

// The modes that are played like free play, and a spectator's sight of it.
public partial class OnlineFrameBenchmarks
{
    [GlobalSetup(Target = nameof(LargeHeadFrame))]
    public void OpenLargeHeads()
    {
        Record();
        Open("Game", GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD);
    }

    /// <summary>With eight balls of each skill in view.</summary>
    [GlobalSetup(Target = nameof(MessFrame))]
    public void OpenMess()
    {
        // OpenMess reads the bean table for its arguments, so it must be loaded before Open loads
        // it again.
        new GameSettings().ReLoadLocalResources();
        OpenTeams("Mess", GamePlayMode.MESS,
            [.. SkillMess.SkillIDs.Select(static skill => LocalResources.FlyBeanTypeConfigTable.First(ball => ball.SkillID == skill).Id)]);
    }

    [GlobalSetup(Target = nameof(SingleArenaFrame))]
    public void OpenSingleArena()
    {
        Record();
        Open("SingleArena", GamePlayMode.SINGLEARENA);
        GameNetManager.Inst!.LocalRpc(new RpcSingleArenaPlayerInfo { winCount = 4, targetCups = [2, 1, 1] });
    }

    [GlobalSetup(Target = nameof(TimedFrame))]
    public void OpenTimed()
    {
        Record();
        Open("Game", GamePlayMode.MATCH);
    }

    /// <summary>Words run all the time, and three senders keep sending flowers.</summary>
    [GlobalSetup(Target = nameof(WatchingFrame))]
    public void OpenWatching()
    {
        CmdOrRpc[] cheers = [new RpcWitnessWords { type = BulletData.BulletType, id = 1, name = "晚风", wordID = 1 },
            .. Enumerable.Range(1, 3).Select(static id =>
            new RpcWitnessWords { type = BulletData.BulletType, id = (uint)id, name = "晚风", wordID = BulletData.FlowerWord })];
        // Twenty steps of three frames are 60 frames, so the cheers return once a second at 60
        // frames a second.
        m_Syncs = [.. Enumerable.Range(0, c_StepsAround).Select(step => Sync(step).Concat(step % 20 == 0 ? cheers : []).Select(Pack).ToArray())];
        // Goes through prepare so that the match is already a watched one when the scene loads.
        Open("Game", GamePlayMode.SINGLE, prepare: static match => (match.WitnessMode, match.GameLogin) = (true, new() { followID = c_FirstID + 24 }));
    }

    [Benchmark]
    public void LargeHeadFrame() => Frame();

    [Benchmark]
    public void MessFrame() => Frame();

    [Benchmark]
    public void SingleArenaFrame() => Frame();

    [Benchmark]
    public void TimedFrame() => Frame();

    [Benchmark]
    public void WatchingFrame() => Frame();
}

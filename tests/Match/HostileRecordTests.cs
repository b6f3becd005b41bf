using Backend;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>A number from outside never decides alone how often something is done, or how much is made: whatever comes, the frame ends.</summary>
public class HostileRecordTests : PlayingTest
{
    const long c_MostBytes = 200 << 20;

    static readonly Type[] s_Told = [.. typeof(GameNetBehaviour).GetMethods().Select(static method => method.GetParameters())
        .Where(static given => given is [var one] && one.ParameterType.IsSubclassOf(typeof(CmdOrRpc))).Select(static given => given[0].ParameterType).Distinct()];

    readonly HostileRecords m_Records = new(seed: 7);

    /// <summary>What goes on now. A frame that doesn't end can't fail a test, but it can end the program with a word.</summary>
    string m_Doing = "";

    void Watch(string doing, Action act)
    {
        m_Doing = doing;
        using Timer timer = new(_ => Environment.FailFast($"This doesn't end: {m_Doing}"), null, TimeSpan.FromMinutes(1), Timeout.InfiniteTimeSpan);
        long before = GC.GetAllocatedBytesForCurrentThread();
        act();
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < c_MostBytes, $"{doing} makes too much");
    }

    [Fact]
    public void Clients_survive_every_record_of_a_match_server()
    {
        Templates.Make("Lasting");
        EnterLobby();
        foreach (GameMode mode in LocalResources.GamePlayTableInfo.DistinctBy(static mode => mode.Scene).Where(static mode => GameContent.HasScene(mode.Scene)))
        {
            PlayedMatch.Begin(mode.PlayMode, mode.SpecialType);
            PlayedMatch.Current.SceneInitialize = new() { playMode = (int)mode.PlayMode, sceneRadius = 48, mapID = 1, mapRadius = 100, timeTotal = 300 };
            Scenes.Replace(mode.Scene);
            uint own = LocalDataCenter.MyRoleID;
            GameNetManager.Inst!.LocalRpc(new RpcReSpawn { playerID = own, playerNameInfo = new() { id = own, skinID = 10101, publicInfo = new() } });
            Step(3);
            // Those that end the match come last.
            foreach (Type type in s_Told.OrderBy(static type => type.Name.Contains("Over") || type == typeof(RpcError)))
                Watch($"{type.Name} in {mode.Scene}", () =>
                {
                    // Some go by what has changed since the last one.
                    for (int i = 0; i < 3; i++)
                    {
                        GameNetManager.Inst.LocalRpc((CmdOrRpc)m_Records.Make(type));
                        Step();
                    }
                });
        }
        Errors.Clear();
    }

    [Fact]
    public void Match_servers_survive_every_record_of_a_client()
    {
        Type[] commands = [.. typeof(CmdTurn).Assembly.GetTypes().Where(static type => type.Name.StartsWith("Cmd", StringComparison.Ordinal)
            && type.IsSubclassOf(typeof(CmdOrRpc)) && !type.IsAbstract)];
        foreach (MatchModeInfo mode in LocalResources.MatchModeTable)
        {
            DryRun match = new(mode, grade: 20, seed: 1);
            match.Play(1);
            foreach (Type type in commands)
                Watch($"{type.Name} in {mode.PlayMode}", () =>
                {
                    match.Say((CmdOrRpc)m_Records.Make(type));
                    match.Play(.1f);
                });
        }
    }
}

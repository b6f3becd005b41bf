/*
 * Replays prepared records of a match into the real game scene and measures a frame of it. Sync
 * makes the records of one step from plain geometry, Pack turns them into bytes, and m_Syncs holds
 * them for a round of the circles, so that no encoding is measured. Open builds the match and its
 * scene, plays frames to warm up, and throws if the snakes are not in view. During a benchmark
 * Receive decodes the records that are due and, once m_Shows is set, hands them to GameNetManager;
 * Frames.Step then runs the game. Fill m_Syncs before calling Open, which plays from it.
 */
using System.Numerics;
using Backend;
using BenchmarkDotNet.Attributes;
using Engine;
using Game;
using GameMessages;
using LightNet;

namespace Benchmarks;

/// <summary>
/// A frame of online free play up to the device, from the bytes of its records: the real scene with its HUD, 50 snakes of 300 points
/// in view that circle, and a player who eats all the time. It must take less than 2 ms, and allocate no more than reading the records
/// alone does. Heads come in every third frame and each whole body every two seconds, as from the match server.
/// </summary>
[MemoryDiagnoser]
public partial class OnlineFrameBenchmarks
{
    /// <summary>
    /// A step comes in every third frame, so at 60 frames a second 120 steps take 6 seconds and 40
    /// take 2.
    /// </summary>
    const int c_Snakes = 50, c_Points = 300, c_StepsAround = 120, c_WholeEvery = 40;
    const uint c_FirstID = 1000;
    /// <summary>
    /// The circle is 17.97 around, which over 120 steps gives 0.15 a step, a quarter of the width.
    /// Its diameter and a body's width make 6.32, so neighbours 8 apart do not touch.
    /// </summary>
    const float c_Circle = 2.86f, c_Apart = 8, c_Width = 0.6f;

    /// <summary>The frames of each sync, for one round of the circles.</summary>
    BinaryPacket[][] m_Syncs = [];
    /// <summary>
    /// Counts the calls of Receive, warm-up included. It is not reset after a setup, so the
    /// measured frames go on in the round where the warm-up stopped.
    /// </summary>
    int m_Frame;
    bool m_Shows;

    /// <summary>
    /// Sync is lazy, and ToArray runs it here, outside the measured time. This setup leaves m_Shows
    /// false, so RecordsAlone decodes the records and shows none.
    /// </summary>
    [GlobalSetup(Target = nameof(RecordsAlone))]
    public void Record() => m_Syncs = [.. Enumerable.Range(0, c_StepsAround).Select(static step => Sync(step).Select(Pack).ToArray())];

    [GlobalSetup(Target = nameof(Frame))]
    public void Open()
    {
        Record();
        Open("Game", GamePlayMode.SINGLE);
    }

    /// <summary>The storm's front moves through the view, and two of every ball, bomb, fire ball and pool of venom lie in it.</summary>
    [GlobalSetup(Target = nameof(RoyaleFrame))]
    public void OpenRoyale() => OpenRoyale("BattleRoyale");

    /// <summary>The same in teams, where every fifth snake is a ghost, a mate among them.</summary>
    [GlobalSetup(Target = nameof(TeamRoyaleFrame))]
    public void OpenTeamRoyale()
    {
        // These are ids 1024 to 1026, the player and two mates. Of them 1025 divides by 5 and
        // becomes a ghost, while the player does not.
        OpenRoyale("TeamBattleRoyale", static match => match.ResponseStartGame!.members =
            [.. Enumerable.Range(0, 3).Select(static i => new TeamMemInfo { roleID = c_FirstID + 24 + (uint)i, name = "", orderID = i + 1 })]);
        NameInfo[] ghosts = [.. InGameSceneMP.Inst!.AllNames.Values.Where(static name => name.id % 5 == 0)];
        foreach (NameInfo name in ghosts)
            name.reservedParams = [Param(ParamKey.SurvivalState, Survival.Ghost), Param(ParamKey.GhostDuration, 3600),
                Param(ParamKey.GhostEndTimeStamp, UtcTimeStamp.Now + 3600)];
        GameNetManager.Inst!.LocalRpc(new RpcNameSync { names = ghosts });
        // In 120 frames 40 steps arrive, which bring each snake one whole body before the ghosts
        // are counted. Of the ids 1000 to 1049 ten divide by 5, hence c_Snakes / 5.
        for (int i = 0; i < c_StepsAround; i++) Frame();
        if (Scenes.GetAll<SlitherGhost>().Count(static ghost => ghost.IsGhost) != c_Snakes / 5)
            throw new InvalidOperationException("The ghosts are not in view.");

        static ReservedParamInfo Param(ParamKey key, int value) => new() { key = (int)key, value = value };
    }

    void OpenRoyale(string sceneName, Action<PlayedMatch>? prepare = null)
    {
        // The table is read on the next line, before Open would load it.
        new GameSettings().ReLoadLocalResources();
        FlyBeanConfigInfo[] kinds = [.. LocalResources.FlyBeanTypeConfigTable.Where(static row => row.IsSkillBean || row.Id is 102 or 104 or 106)];
        // The index runs on through both copies of the kinds, so no two balls share an id or a
        // place. A row's id must fit in a byte.
        FlyBeanInfoExtra[] beans = [.. kinds.Concat(kinds).Select(static (row, i) =>
            new FlyBeanInfoExtra { id = (uint)i + 1, type = (byte)row.Id, pos = Place(10 + i, 0), duration = short.MaxValue })];
        CmdOrRpc[] skills = [new RpcFlyBeansSync { flybeans = [.. beans] },
            new RpcFlyBeansExtraSync { flybeans = [.. beans.Where(static bean => bean.type > 100)] }];
        m_Syncs = [.. Enumerable.Range(0, c_StepsAround).Select(step => Sync(step).Concat(skills).Select(Pack).ToArray())];
        Open(sceneName, GamePlayMode.BATTLEROYALE, prepare: prepare);
        // The front is centred on the middle of the grid of snakes. At radius 25 it leaves out the
        // two outer columns on either side, whose circles are centred 28 or more away, and cuts
        // through the rest. It shrinks by 10 over a duration of 10000, so it hardly moves in a
        // short run.
        GameNetManager.Inst!.LocalRpc(new RpcProtectedAreaSync
        {
            centerFrom = new(100), radiusFrom = 25, centerTo = new(100), radiusTo = 15,
            delay = .01f, duration = 10000
        });
    }

    /// <summary>Every name tag has its badge of a level.</summary>
    [GlobalSetup(Target = nameof(FreeBattleFrame))]
    public void OpenFreeBattle()
    {
        Record();
        Open("Game2", GamePlayMode.SINGLE, SpecialGameType.SINGLE_2);
    }

    [GlobalSetup(Target = nameof(GemFrame))]
    public void OpenGems() => OpenTeams("GemBattle", GamePlayMode.GEM_BATTLE, [30], (ParamKey.GemCount, 4), (ParamKey.GemWinCount, 12));

    [GlobalSetup(Target = nameof(BiohazardFrame))]
    public void OpenBiohazard()
    {
        OpenTeams("Biohazard", GamePlayMode.BIOHAZARD, [], (ParamKey.BioState, (int)BioState.MONSTER), (ParamKey.LifeCount, 2));
        // The centres are 8 apart and the radius is 5, so neighbouring areas overlap.
        GameNetManager.Inst!.LocalRpc(new RpcAreaOperate
        {
            oprs = [.. Enumerable.Range(0, 3)
                .Select(static i => new AreaOpr { ID = i + 1, center = Place(12 + i, 0), radius = 5 })]
        });
    }

    [GlobalSetup(Target = nameof(JackpotFrame))]
    public void OpenJackpot() => OpenTeams("Jackpot", GamePlayMode.JACKPOT, [21, 22, 23]);

    /// <summary>Three teams, each with the mode's own values at its names, and eight of each of its beans in view.</summary>
    void OpenTeams(string sceneName, GamePlayMode mode, int[] beans, params (ParamKey Key, int Value)[] values)
    {
        new GameSettings().ReLoadLocalResources();
        // The whole list is repeated, so the jackpot gets 21, 22, 23, 21 and so on: 24 beans in
        // cells 10 to 33. More than 40 beans would run past the last row of snakes.
        FlyBeanInfo[] lying = [.. Enumerable.Repeat(beans, 8).SelectMany(static each => each)
            .Select(static (type, i) => new FlyBeanInfo { id = (uint)i + 1, type = (byte)type, pos = Place(10 + i, 0) })];
        m_Syncs = [.. Enumerable.Range(0, c_StepsAround).Select(step => Sync(step).Append(new RpcFlyBeansSync { flybeans = lying }).Select(Pack).ToArray())];
        Open(sceneName, mode);
        // Open must come first, as it makes the scene and sends it the names that are changed
        // here.
        NameInfo[] names = [.. InGameSceneMP.Inst!.AllNames.Values];
        // Teams run from 1 to 3. The player's id 1024 leaves 1 when divided by 3, which is team 2.
        foreach (NameInfo name in names)
            (name.teamOrderID, name.reservedParams) = ((int)(name.id % 3) + 1,
                Array.ConvertAll(values, static each => new ReservedParamInfo { key = (int)each.Key, value = each.Value }));
        GameNetManager.Inst!.LocalRpc(new RpcNameSync { names = names });
    }

    void Open(string sceneName, GamePlayMode mode, SpecialGameType variant = SpecialGameType.DEFAULT, Action<PlayedMatch>? prepare = null)
    {
        Frames.Reset();
        GameContent.Register();
        new GameSettings().ReLoadLocalResources();
        (LocalPlayerDatabase.Settings, LocalPlayerDatabase.LoginInfo) = (new() { skinHeadSortingOrder = 10 }, new() { roleID = c_FirstID + 24 });
        PlayedMatch match = PlayedMatch.Begin(mode, variant);
        // Comes after Begin, which makes the match, and before Replace, so that the scene loads
        // with the changed match.
        prepare?.Invoke(match);
        match.SceneInitialize = new()
        {
            playMode = (int)mode, sceneRadius = 100, mapRadius = 100, frameStep = 1, mapID = 1, timeTotal = 300,
            timeLeft = 300, doubleTimeFromStart = 999
        };
        (match.EnterGameTime, m_Shows) = (Clock.RealTime, true);
        // Hangs under Scenes.Kept and not in the active scene, which the next line replaces.
        GameNetManager link = new SceneObject("Link", Scenes.Kept.Root).Add<GameNetManager>();
        Scenes.Replace(sceneName);
        InGameSceneMP scene = InGameSceneMP.Inst!;
        // A scene chooses its own view in its first frame.
        Frames.Step(1 / 60.0);
        scene.m_CamaraViewFactor = 7;
        // No server answers its pings.
        InGameReport.Inst!.m_GiveUpTime = float.MaxValue;
        // Index 24 is id 1024, the role logged in above. Its circle is centred on (96, 100), close
        // to the middle of the grid.
        NameInfo[] names = [.. Enumerable.Range(0, c_Snakes).Select(static i =>
            new NameInfo { id = c_FirstID + (uint)i, name = $"糖果小蛇{i}", skinID = 10103, publicInfo = Honoured() })];
        link.LocalRpc(new RpcReSpawn { playerID = names[24].id, playerNameInfo = names[24] });
        link.LocalRpc(new RpcNameSync { names = names });
        link.LocalRpc(new RpcSlitherBirthDeathSync
        {
            slithers = [.. names.Select(static name =>
                new SlitherBirthDeathInfo { id = name.id, type = (byte)SlitherBirthDeath.EnterView })]
        });
        // These 720 frames bring 240 steps, two full rounds, in which each snake gets six whole
        // bodies.
        for (int i = 0; i < 6 * c_StepsAround; i++) Frame();
        // A snake counts if its body is visible and stands for at least 285 of its 300 points.
        // Throwing otherwise keeps a half-empty view from passing as a fast frame.
        int seen = scene.Slithers.Count(static snake => snake.Body.Visible && snake.Body.PosList.Count * snake.Body.m_Plumpness >= c_Points * 0.95);
        if (seen != c_Snakes) throw new InvalidOperationException($"Only {seen} of {c_Snakes} snakes are in view.");
    }

    [Benchmark(Baseline = true)]
    public void RecordsAlone() => Receive();

    [Benchmark]
    public void Frame()
    {
        Receive();
        Frames.Step(1 / 60.0);
    }

    [Benchmark]
    public void RoyaleFrame() => Frame();

    [Benchmark]
    public void FreeBattleFrame() => Frame();

    [Benchmark]
    public void TeamRoyaleFrame() => Frame();

    [Benchmark]
    public void GemFrame() => Frame();

    [Benchmark]
    public void BiohazardFrame() => Frame();

    [Benchmark]
    public void JackpotFrame() => Frame();

    /// <summary>With a frame and a title, which make the largest tag.</summary>
    static PlayerPublicInfo Honoured()
    {
        // The array gets its full size first, so that there is a slot for the title set next.
        PlayerPublicInfo player = new() { curHeadBox = 41002, reservedParams = new int[(int)PublicParamType.Size] };
        LocalDataCenter.SetParam(player, PublicParamType.UseTitle, 950012);
        return player;
    }

    void Receive()
    {
        if (m_Frame++ % 3 != 0) return;
        // m_Frame has already been raised here: call 0 gives 1 / 3 = 0, call 3 gives 4 / 3 = 1,
        // and call 360 gives 120, which wraps to step 0.
        foreach (BinaryPacket packet in m_Syncs[m_Frame / 3 % c_StepsAround])
        {
            // Decoding comes before the test of m_Shows, so that the baseline pays for it just as
            // a full frame does.
            var record = (CmdOrRpc)LightMessageDecoder.UnPackMessage(packet)!;
            if (m_Shows) GameNetManager.Inst!.LocalRpc(record);
        }
    }

    static IEnumerable<CmdOrRpc> Sync(int step)
    {
        // Spreads the whole bodies over the steps: step 0 has snakes 0 and 40, step 1 has only 39.
        // The other snakes send just a head, a speed and a count of points.
        ILookup<bool, int> whole = Enumerable.Range(0, c_Snakes).ToLookup(snake => (snake + step) % c_WholeEvery == 0);
        yield return new RpcSlitherBodyBaseSync_2 { slithers = [.. whole[true].Select(snake => Whole(snake, step))] };
        yield return new RpcSlitherBodyFactorsSync_2
        {
            slithers = [.. whole[false].Select(snake => new SlitherBodyFactorsInfo_2
            {
                lid = (byte)snake, speed = Speed(step), width = c_Width,
                headAndPCounts = [new() { head = MathUtility.Floor(Place(snake, step) * SlitherBodyData.m_scale), pointsCount = c_Points }],
            })],
        };
        // The score rises by 1 a step, from 500 to 619, and drops back when the round starts
        // again, so it differs in each step.
        yield return new RpcPlayerInfoSync { playerInfo = new() { playerRank = 25, score = 500 + step } };
        // The ranks follow in steps 0, 20, 40 and so on, once a second at 60 frames a second.
        if (step % 20 != 0) yield break;
        yield return new RpcRankSync
        {
            topRanks = [.. Enumerable.Range(0, 10).Select(static i => new RankInfo { id = c_FirstID + (uint)i, score = 5000 - i })]
        };
    }

    static SlitherBodyBaseInfoCompressed_2 Whole(int snake, int step)
    {
        // Point 0 is the head, and point k lies where the head was k steps earlier, so a whole
        // body fits the heads sent before it. Steps below zero do no harm, since the angle just
        // goes on round the circle. 300 points make two and a half rounds.
        SlitherBodyBaseInfoCompressed_2 body = BodyEncoder.Whole([.. Enumerable.Range(0, c_Points).Select(point => Place(snake, step - point))]);
        body.id = c_FirstID + (uint)snake;
        body.lid = (byte)snake;
        body.speed = Speed(step);
        body.width = c_Width;
        return body;
    }

    /// <summary>
    /// Snakes stand ten to a row. Whole division gives the row and the remainder the column, so
    /// snake 24 is in column 4 of row 2.
    /// </summary>
    static Vector2 Place(int snake, int step) =>
        new Vector2(64 + snake % 10 * c_Apart, 84 + snake / 10 * c_Apart) + c_Circle * MathUtility.Direction(step * MathF.Tau / c_StepsAround);

    /// <summary>
    /// Points along the circle, a quarter turn ahead of the place on it. Its length matches the
    /// steps: 0.15 a step at 20 steps a second is 3.
    /// </summary>
    static Vector2 Speed(int step) => 3 * MathUtility.Direction(step * MathF.Tau / c_StepsAround + MathF.PI / 2);

    /// <summary>The encoder uses its bytes again.</summary>
    static BinaryPacket Pack(CmdOrRpc record)
    {
        // Packets stay in m_Syncs for the whole run, so each needs bytes that the next call does
        // not overwrite.
        BinaryPacket packet = LightMessageEncoder.PackMessage(record);
        packet.data = packet.data[..packet.Length];
        return packet;
    }
}

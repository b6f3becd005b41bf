/*
 * Plays an offline match against its in-process server and checks what reaches a listening
 * behaviour. The constructor stores the login data, lets the server step with the frames, and adds
 * the link and the listener before the arena template is made, whose singletons it then keeps. The
 * tests drive the host, advance it with Step, and read the listener's collections or the host's
 * state. Two of them turn StepWithFrames off, wait on the real clock and hand commands to the
 * running server through AddCmd.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>An offline match as the player hears it.</summary>
public class LocalServerTests : GameTest
{
    const uint c_Player = 1000001;

    sealed class Listener : GameNetBehaviour
    {
        public readonly List<uint> Killers = [];
        public readonly HashSet<uint> Snakes = [];
        /// <summary>
        /// Heads keeps the last position told for an id and drops none, so the head of a dead snake
        /// can still be read.
        /// </summary>
        public readonly Dictionary<uint, Vector2> Heads = [], Beans = [];
        public int Refreshes;

        public override void OnRpcKiller(RpcKiller msg) => Killers.Add(msg.killer);
        public override void OnSlitherHeadSync(RpcSlitherHeadSync msg) { foreach (SlitherHeadInfo head in msg.slithers) Heads[head.id] = head.head; }
        public override void OnBeanSpawned(RpcBeanSpawned msg) => Add(msg.beans);
        public override void OnBeanDevoured(RpcBeanDevoured msg) { foreach (ushort id in msg.beanIDs) Beans.Remove(id); }

        public override void OnBeanRefresh(RpcBeanRefresh msg)
        {
            Refreshes++;
            // A refresh replaces what was known, so ids missing from it vanish, while a spawn only
            // adds or overwrites.
            Beans.Clear();
            Add(msg.beans);
        }

        void Add(BeanInfo[] beans)
        {
            // An entry with id 0 is skipped as an empty place, and a known id just gets its new
            // position.
            foreach (BeanInfo bean in beans)
                if (bean.id != 0) Beans[bean.id] = bean.pos;
        }
    }

    readonly Listener m_Heard;
    readonly ILGameRuntimeSP m_Host;
    readonly InGameSceneSPSettings m_Settings;

    public LocalServerTests()
    {
        LocalPlayerDatabase.LoginInfo = new HttpResponseLogin { roleID = c_Player };
        LocalPlayerDatabase.PlayerInfo = new HttpResponsePlayerInfo { currentSkin = new() { skinID = 10103 } };
        ILGameRuntimeSP.StepWithFrames = true;
        new SceneObject("Link", Root).Add<GameNetManager>();
        m_Heard = new SceneObject("Listener", Root).Add<Listener>();
        Templates.Make("LocalArenaScene", Root);
        m_Settings = InGameSceneSP.Inst!.Settings;
        m_Host = ILGameRuntimeSP.Inst!;
    }

    /// <summary>
    /// The switch is static and would carry over into the next test, so it goes back after the base
    /// has cleaned up.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        ILGameRuntimeSP.StepWithFrames = false;
    }

    [Fact]
    public void Player_is_born_steered_and_told_of_its_death()
    {
        m_Host.CreatePlayer(20, firstInCenter: true);
        Step(5);
        Assert.True(m_Host.IsPlayerAlive(c_Player));
        Vector2 born = m_Heard.Heads[c_Player];
        Assert.True(born.X < 100);
        Assert.NotEmpty(m_Heard.Beans);

        m_Host.SendSlitherCmd(-Vector2.UnitX, true);
        // Runs at most 60 rounds of 50 steps and stops after the round in which the first killer
        // is told, so a player that never dies fails the test instead of hanging it.
        for (int i = 0; i < 60 && m_Heard.Killers.Count == 0; i++) Step(50);
        Assert.True(m_Heard.Heads[c_Player].X < born.X);
        Assert.Single(m_Heard.Killers);
        Assert.False(m_Host.IsPlayerAlive(c_Player));
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(30)]
    public void The_own_snake_turns_evenly_between_and_at_the_syncs(float score)
    {
        // Set before the first Step, so the arena isn't filled with other snakes while the turning
        // is measured.
        m_Settings.m_ServerParams.aiCount = 0;
        Step(2);
        m_Host.CreatePlayer(score, firstInCenter: true);
        Step(10);
        PlayerController player = PlayerController.Inst!;
        player.SetAccelarating(true);
        AssertTurnsEvenly(player);
    }

    [Fact]
    public void Arena_fills_with_named_snakes_and_stands_still_in_a_pause()
    {
        Step(50 * 10);
        NameInfo[] living = [.. m_Host.GetAllID().Where(m_Host.IsPlayerAlive).Select(static id => ILGameRuntimeSP.GetNameInfo(id).Copy())];
        // One less than aiCount is allowed, as a snake may be dead at the moment of counting.
        Assert.InRange(living.Length, m_Settings.m_ServerParams.aiCount - 1, m_Settings.m_ServerParams.aiCount);
        Assert.Distinct(living.Select(static snake => snake.name));
        Assert.DoesNotContain(living, static snake => snake.name == "" || snake.skinID == LocalPlayerDatabase.PlayerInfo!.currentSkin.skinID);

        ILGameRuntimeSP.Pause(true);
        float time = ILGameRuntimeSP.ServerTime;
        // What is asked for during the pause has to wait: ten steps neither move the server's time
        // nor bring the player to life, and the first step after the pause does.
        m_Host.CreatePlayer(1, false);
        for (int i = 0; i < 100; i++) m_Host.SendSlitherCmd(Vector2.UnitY, false);
        Step(10);
        Assert.Equal(time, ILGameRuntimeSP.ServerTime);
        Assert.False(m_Host.IsPlayerAlive(c_Player));
        ILGameRuntimeSP.Pause(false);
        Step();
        Assert.True(m_Host.IsPlayerAlive(c_Player));
    }

    [Fact]
    public void Cleared_beans_leave_the_screen_and_new_ones_show()
    {
        m_Host.CreatePlayer(1, true);
        Step(10);
        m_Host.DestroyAllBeans();
        m_Host.GenerateBean(m_Heard.Heads[c_Player] + new Vector2(0, 3), 1);
        Step(2);
        // A bean left from before the clearing would raise the count above one, and a new bean
        // that isn't told would leave it at zero.
        Assert.Single(m_Heard.Beans);
    }

    [Fact]
    public void Company_of_a_grade_comes_back_under_its_old_ids()
    {
        m_Settings.m_SceneParams.m_AICreateType = InGameSceneSP.AICreateType.Rebirh;
        int[] roster = LocalResources.SingleFreeAIConfigTable[0].AIIds;
        Step(50 * 20);
        // Ids run on from 10000 in the order of the roster, so three entries would give 10000,
        // 10001 and 10002.
        uint[] ids = [.. Enumerable.Range(10000, roster.Length).Select(static id => (uint)id)];
        Assert.Equal(ids, m_Host.GetAllID());

        m_Host.DestroyAllSlithers();
        Step();
        Assert.DoesNotContain(ids, m_Host.IsPlayerAlive);
        // Goes one step at a time and stops at the first rebirth, because a longer stride could
        // bring back more snakes before the check that 10000 alone lives. GetAllID still lists the
        // dead ones.
        for (int i = 0; i < 50 && !ids.Any(m_Host.IsPlayerAlive); i++) Step();
        Assert.Equal([10000u], ids.Where(m_Host.IsPlayerAlive));
        Assert.Equal(ids, m_Host.GetAllID());
    }

    /// <summary>
    /// Sleeps on the thread that executes the commands, so the match stands still for that long.
    /// IsOver tells the waiting test when the sleep has ended.
    /// </summary>
    sealed class Stall(float seconds) : ILGameRuntimeSP.Cmd
    {
        public readonly ManualResetEventSlim IsOver = new();

        public void Execute()
        {
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
            IsOver.Set();
        }
    }

    [Fact]
    public void After_a_moment_in_which_the_machine_stood_still_the_match_goes_on_where_the_frames_do()
    {
        ILGameRuntimeSP.StepWithFrames = false;
        Step(2);
        Assert.True(SpinWait.SpinUntil(static () => ILGameRuntimeSP.ServerTime > 0, 10000));
        // A long stop of .8 seconds must not be made up for in full, while a short one of .3
        // nearly is. The short one gets five tries and needs a single good one.
        Assert.True(Missed(.8f) > .1);
        // A busy machine stands still by itself too, which only adds to what is missed.
        Assert.Contains(Enumerable.Range(0, 5), _ => Missed(.3f) < .1);
    }

    /// <summary>Seconds that the match doesn't make up for after a stop.</summary>
    static double Missed(float stop)
    {
        long start = Stopwatch.GetTimestamp();
        float time = ILGameRuntimeSP.ServerTime;
        Stall stall = new(stop);
        ILGameRuntimeSP.AddCmd(stall);
        Assert.True(stall.IsOver.Wait(10000));
        float over = ILGameRuntimeSP.ServerTime;
        // Lets the match run .4 seconds past the stop, so that whatever it catches up on is in the
        // second reading.
        Assert.True(SpinWait.SpinUntil(() => ILGameRuntimeSP.ServerTime > over + .4f, 10000));
        float seen = ILGameRuntimeSP.ServerTime;
        // Real time passed minus match time passed: if 1.2 seconds went by and the match moved on
        // by .6, it has missed .6.
        return Stopwatch.GetElapsedTime(start).TotalSeconds - (seen - time);
    }

    sealed class Fault : ILGameRuntimeSP.Cmd
    {
        public void Execute() => throw new InvalidOperationException("a fault");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Thread_outlasts_a_pause_and_ends_by_a_fault_or_with_its_arena(bool fault)
    {
        ILGameRuntimeSP.StepWithFrames = false;
        bool failed = false;
        m_Host.OnServerFailed.Add(() => failed = true);
        Step(2);
        Assert.True(SpinWait.SpinUntil(static () => ILGameRuntimeSP.ServerTime > 0, 10000));
        if (fault) ILGameRuntimeSP.AddCmd(new Fault());
        else ILGameRuntimeSP.Pause(true);
        // SpinUntil returns whether the condition came true in time. After a fault the thread has
        // ten seconds to end; in a pause it is watched for 50 milliseconds and must still be
        // running.
        Assert.Equal(fault, SpinWait.SpinUntil(static () => !ILGameRuntimeSP.IsRunning, fault ? 10000 : 50));
        Step();
        Assert.Equal(fault, failed);
        Assert.Equal(fault ? 1 : 0, Errors.Count);
        Errors.Clear();

        // Destroying the owner has to end the server at once, even out of a pause, as no step lies
        // between this and the check.
        m_Host.Owner.Destroy();
        Assert.False(ILGameRuntimeSP.IsRunning);
    }
}

/*
 * Plays offline matches in the running game and checks what can be seen of them: motion, sounds,
 * scores, results and the way home. Most tests call Enter, which returns the scene once the snake
 * moves, then change the match through ILGameRuntimeSP or the scene's time limit, let time pass
 * with Until, Wait or Step, and compare. Scene, player and arena are reached through statics such
 * as PlayerController.Inst, which are null between matches and change from one match to the next,
 * so a test waits for them before it reads them. Leave ends a match and makes sure that scene and
 * player are gone before another begins.
 */
using System.Numerics;
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>Offline matches from their start command to the lobby, played by what is seen of them.</summary>
public class OfflineMatchTests() : PlayingTest(Backend.Scenario.Beginner)
{
    /// <summary>Seconds from the start command to a snake that moves.</summary>
    const float c_LongestStart = 2.5f;

    /// <summary>
    /// A null anywhere on the way makes this false, so it can be polled before there is a player
    /// and between two lives. A dead or hidden snake counts as not moving, which is why tests can
    /// wait for !IsMoving as the sign of a death.
    /// </summary>
    static bool IsMoving => PlayerController.Inst is { SlitherBody: { Visible: true, Dead: false } body } && body.Speed.Length() > 1;

    /// <summary>
    /// A source that exists but doesn't play is not heard, and one without a sound gives null as
    /// its name and matches nothing.
    /// </summary>
    static bool IsHeard(string sound) => Scenes.GetAll<SoundSource>().Exists(source => source.Playing && source.Sound?.Name == sound);

    /// <summary>
    /// Without a login the match begins through MatchStage.Start, with one through
    /// MatchStage.Enter, so a test can call this again after Leave. The returned scene is past its
    /// start: the snake moves and the match isn't over.
    /// </summary>
    InGameSceneSP Enter(string match)
    {
        if (LocalPlayerDatabase.LoginInfo == null) MatchStage.Start(match);
        else MatchStage.Enter(match);
        Until("the snake moves", static () => IsMoving, c_LongestStart);
        Assert.False(InGameSceneSP.Inst!.IsGameOver);
        return InGameSceneSP.Inst;
    }

    /// <summary>
    /// Both statics must be null here. Enter waits for a moving snake, and one left over from the
    /// last match would end that wait at once, with the wrong scene.
    /// </summary>
    void Leave(InGameScene scene)
    {
        scene.BackToLobby();
        UntilLobby(5);
        Assert.Null(InGameScene.Inst);
        Assert.Null(PlayerController.Inst);
    }

    [Fact]
    public void A_match_waits_while_another_window_has_the_keyboard_or_hides_this_one()
    {
        InGameSceneSP scene = Enter("free");
        scene.Owner.Add<SteeringBot>();
        Feed(20);
        // Two ways to be away, each taking true for "here": the first sets the keyboard focus, the
        // second pauses the application and therefore negates. Both must pass the same checks in
        // the same match.
        foreach (Action<bool> turn in new Action<bool>[] { here => Device.Input.Focused = here, static here => Application.Pause(!here) })
        {
            PlayerController.Inst!.SetAccelarating(true);
            Until("the boost is heard", static () => IsHeard("boost"), 1);
            turn(false);
            Wait(1);
            Assert.False(IsHeard("boost"));
            // Read after a second away, so that frames still under way when the player left don't
            // count. The comparison below is exact: no time at all may run off in the three
            // seconds that follow.
            float left = scene.TimeLeft;
            Wait(3);
            Assert.Equal(left, scene.TimeLeft);
            turn(true);
            Wait(3);
            // Three seconds back in the match should take about three from the clock. With 100
            // left, anything from 96 to 99 passes.
            Assert.InRange(scene.TimeLeft, left - 4, left - 1);
        }
    }

    [Fact]
    public void Free_play_lasts_its_time_and_brings_what_its_results_tell()
    {
        InGameSceneSP scene = Enter("free");
        scene.Owner.Add<SteeringBot>();
        // Grade and gold are taken before the match pays: the grade picks the row that the arena
        // must follow, and the gold is the base for the sum after the return to the lobby.
        int grade = LocalPlayerDatabase.PlayerInfo!.publicInfo.grade, gold = LocalPlayerDatabase.PlayerInfo.gold;
        SingleFreeAIConfigInfo row = LocalResources.SingleFreeAIConfigTable.Find(one => one.Grade == grade)!;
        Assert.Equal(row.Time, scene.TimeLeft, 3.0);
        Assert.Equal(row.Radius, scene.Radius);
        // The view grows with the width of the snake, so dividing by the factor for its present
        // width gives the row's plain view back. The new scene serves just to read the curve.
        Assert.Equal(row.View, scene.GetViewSize() / new InGameSceneSP().m_WidthToView.Evaluate(PlayerController.Inst!.SlitherBody.ArenaWidth), 0.01);
        scene.ResetTimeLimit(60);
        Until("the match is over", () => scene.IsGameOver, scene.TimeLeft + 1);
        Assert.True(scene.TimeLeft < 0);

        // What was eaten in the last second counts. Who died shortly before keeps the length of that life.
        if (PlayedMatch.Current.Local.SparedLength == 0) Assert.Equal((int)PlayerController.Inst!.Slither.Score, GameRuntimeSP.m_Length);
        RpcGameOverRanks ranks = GameRuntimeSP.GameOverRanks;
        foreach (PlayerSummaryRankInfo[] ranking in new[] { ranks.lengthRanks, ranks.killRanks, ranks.eatRanks, ranks.destroyRanks })
        {
            // Each of the four rankings lists the player exactly once, and all are as long as the
            // one by length, so nobody is missing from one of them.
            Assert.Single(ranking, static rank => rank.id == LocalDataCenter.MyRoleID);
            Assert.Equal(ranking.Length, ranks.lengthRanks.Length);
        }
        Assert.Equal(GameRuntimeSP.GameOverSelfRank.lengthRank.rank, Array.Find(ranks.lengthRanks, static rank => rank.id == LocalDataCenter.MyRoleID)!.rank);
        Assert.Contains(ranks.killRanks, rank => rank.id == ranks.mvp.id);
        // The results are kept as text and compared after ten more steps, as the scene runs on
        // behind them and must not change what was told.
        string told = Json.Write(GameRuntimeSP.GameOver);
        Step(10);
        Assert.Equal(told, Json.Write(GameRuntimeSP.GameOver));

        Until("quiet music follows the jingle", static () => BGMCtrl.Inst?.AudioSource?.Sound?.Name.StartsWith("music-results", StringComparison.Ordinal) == true, 6);

        // The coins are read before the next match begins, since entering it sets GameRewards to
        // null, as is checked below.
        int coins = GameRuntimeSP.GameRewards!.rewardCoins;
        Leave(scene);
        Assert.Equal(gold + coins, LocalPlayerDatabase.PlayerInfo.gold);

        scene = Enter("free");
        Assert.Equal((0, 0, 0, null), (GameRuntimeSP.m_Eat, GameRuntimeSP.m_Kill, GameRuntimeSP.m_Destroy, GameRuntimeSP.GameRewards));
        // Enter waits at most c_LongestStart for the snake, so a greater time would mean that the
        // clock of the last match, about a minute by then, had run on.
        Assert.True(scene.TimeElapsed < c_LongestStart);
    }

    /// <summary>Arenas move heads by whole segments and tell of them now and then, none of which may be seen.</summary>
    [Fact]
    public void The_own_snake_runs_evenly_through_turns_and_boosts()
    {
        MatchStage.Start("endless");
        // Enough to eat for a boost, and nobody in the way.
        Until("the arena is there", static () => ILGameRuntimeSP.Inst != null);
        // This has to come between the arena's creation and the first movement, which is why the
        // test doesn't use Enter: that one returns when the snake already moves.
        ILGameRuntimeSP.Inst!.AdjustSceneParams(1000, 30, aiCount: 0);
        Until("the snake moves", static () => IsMoving, c_LongestStart);
        InGameScene scene = InGameScene.Inst!;
        PlayerController player = PlayerController.Inst!;
        Vector2 Head() => player.SlitherBody.m_Head!.Position.AsVector2();
        // The mouse is put 300 pixels from the middle of the screen. Its Y grows downwards while
        // the arena's grows upwards, so the way (0, 1) gives (960, 240).
        void Point(Vector2 way) => Device.Input.Mouse = new Vector2(960, 540) + new Vector2(way.X, -way.Y) * 300;

        Vector2 inwards = Vector2.Normalize(scene.Center - Head());
        ILGameRuntimeSP.Inst.GenerateBean(Head() + inwards * 3, 5);
        Point(inwards);
        Until("it has eaten", () => player.Slither.Score > 500);

        float speed = 0, roughest = 0;
        for (int frame = 0; frame < 480; frame++)
        {
            // The way swings 1.5 radians to both sides of the line to the centre, one full swing
            // in about 209 frames or 3.5 seconds.
            Point(MathUtility.Turned(inwards, 1.5f * MathF.Sin(frame * .03f)));
            // The boost is on in frames 121 to 239 and 361 to 479, so the run holds two starts of
            // a boost and one end of it.
            player.SetAccelarating(frame % 240 > 120);
            Vector2 before = Head();
            Wait(1 / 60.0);
            float now = Vector2.Distance(before, Head()) * 60;
            // Frame 0 has no earlier speed to compare with; against the initial 0 its whole speed
            // would count as a jolt. From then on this keeps the greatest change between two
            // neighbouring frames.
            if (frame > 0) roughest = Math.Max(roughest, Math.Abs(now - speed));
            speed = now;
        }
        Assert.False(player.SlitherBody.Dead);
        Assert.InRange(roughest, 0, .7f);
    }

    /// <summary>The mouse rests at the left, where the button was, and there the rim is near.</summary>
    [Fact]
    public void After_each_respawn_the_snake_goes_to_a_mouse_that_rests_but_not_to_one_that_only_pressed_the_button()
    {
        Device.Input.Mouse = new Vector2(100, 540);
        Enter("free");
        Step(30);
        // The mouse lies at the left since before the match, yet the snake goes right: a mouse
        // that hasn't moved doesn't steer. An X above .95 means within about 18 degrees of
        // straight right.
        Assert.True(Way.X > .95f, $"it goes to {Way}");
        SceneObject arrow = Scenes.GetAll<SwipeControllerPC>().Single().m_Arrow;
        Assert.False(arrow.Active, "an arrow leads the snake nowhere");
        Device.Input.Mouse = new Vector2(1800, 540);
        Step();
        Assert.True(arrow.Active);
        for (int life = 0; life < 3; life++)
        {
            Until("the snake has died", static () => !IsMoving, 60);
            Until("the snake is back", static () => IsMoving, 4);
            // A snake that dies on its way ends this wait too, instead of failing it. The next
            // round then finds it dead at once.
            Until("it goes to the right", static () => !IsMoving || Way.X > .95f, 3);
        }
    }

    /// <summary>As the arena tells it, wherever the drawn head points.</summary>
    static Vector2 Way => PlayerController.Inst!.SlitherBody.RawPoints is [var head, var neck, ..] ? Vector2.Normalize(head - neck) : Vector2.Zero;

    [Fact]
    public void A_dead_player_comes_back_in_free_play_with_a_part_of_what_was_lost()
    {
        InGameSceneSP scene = Enter("free");
        SingleFreeAIConfigInfo row = LocalResources.GetSingleFreeAIConfig();
        // A meal of 0 leaves a short snake and one of 20 a long one, to reach different branches
        // of the formula below.
        foreach (float meal in new[] { 0, 20f })
        {
            Feed(meal);
            Die(scene);
            float lost = scene.PlayerInfo!.score;
            Until("the snake is back", static () => IsMoving, 4);
            // The share that is kept counts unless it is below the row's Return, and nobody comes
            // back longer than they died. Were Return 500 and Keeps .5, 3000 would leave 1500, 800
            // would leave 500 and 400 would leave 400.
            float left = MathF.Min(lost, MathF.Max(row.Return, lost * row.Keeps));
            // The snake may have eaten since it came back, so there is more room above than below.
            Assert.InRange(scene.PlayerInfo.score, left - 1, left + 100);
        }
        Assert.False(scene.IsGameOver);
    }

    [Fact]
    public void A_snake_that_dies_before_it_was_seen_comes_back_all_the_same()
    {
        InGameSceneSP scene = Enter("free");
        scene.ClearLocalCache();
        // The order matters: the own snake comes into view and leaves it again right after the
        // local cache was emptied, so the client hears of its end without having shown it.
        foreach (SlitherBirthDeath change in new[] { SlitherBirthDeath.EnterView, SlitherBirthDeath.ExitView })
            GameNetManager.Inst!.LocalRpc(new RpcSlitherBirthDeathSync { slithers = [new() { id = scene.PlayerID, type = (byte)change }] });
        Until("the snake is back", static () => IsMoving, 5);
    }

    [Theory]
    [InlineData(560)]
    [InlineData(3000)]
    public void As_the_rules_say_no_grade_leaves_more_of_a_length_than_the_one_before(float lost)
    {
        float[] left = [.. LocalResources.SingleFreeAIConfigTable.Select(row => row.LengthAfter(lost))];
        // The rows must already stand in falling order. Equal neighbours pass: 500, 500, 300 is
        // fine, 300, 500 is not.
        Assert.Equal(left.OrderDescending(), left);
    }

    /// <summary>
    /// Lays four beans one to four units ahead of the head and waits for a score of 100 for each
    /// unit of the meal, so Feed(20) returns at 2000. The wait is for a total and not for a gain:
    /// with a meal of 0, or a snake that is long enough, it ends at once.
    /// </summary>
    void Feed(float meal)
    {
        Slither own = PlayerController.Inst!.Slither;
        for (int ahead = 1; ahead <= 4; ahead++) ILGameRuntimeSP.Inst!.GenerateBean(own.Body.m_Head!.Position.AsVector2() + Way * ahead, meal);
        Until("it has eaten", () => own.Score >= meal * 100);
    }

    /// <summary>
    /// With 1.5 seconds left the match ends before the snake can return, with 4.5 it returns first.
    /// In both cases the results must tell the length from before the death.
    /// </summary>
    [Theory]
    [InlineData(1.5f, false), InlineData(4.5f, true)]
    public void Who_dies_shortly_before_the_end_keeps_length_and_place_in_all_results(float left, bool returns)
    {
        InGameSceneSP scene = Enter("free");
        Feed(20);
        Wait(2);
        Die(scene, meanwhile: () => scene.ResetTimeLimit(left));
        bool hasReturned = false;
        Until("the match is over", () =>
        {
            // A return seen in any poll is kept, as the snake's state when the match ends wouldn't
            // tell of it.
            hasReturned |= IsMoving;
            return scene.IsGameOver;
        });
        Assert.Equal(returns, hasReturned);
        PlayerSummaryRankInfo[] all = GameRuntimeSP.GameOverRanks.lengthRanks;
        PlayerSummaryRankInfo own = GameRuntimeSP.GameOverSelfRank.lengthRank, listed = all.Single(rank => rank.id == own.id);
        Assert.InRange(own.param, 1500, float.MaxValue);
        Assert.Equal((own.param, own.rank), (listed.param, listed.rank));
        Assert.NotEqual(all.Length, listed.rank);
    }

    /// <summary>Players up to the third grade play only here, and have chosen a talent after their first match.</summary>
    [Fact]
    public void The_talent_of_the_worn_skin_is_shown_and_works()
    {
        const int Surfer = 100401;
        Leave(Enter("endless"));
        // Plays the same match without a talent and with Surfer, one after the other, and collects
        // what two seconds of boost cost in each.
        float[] costs = [.. new[] { 0, Surfer }.Select(talent =>
        {
            LocalPlayerDatabase.PlayerInfo!.currentSkin.skillID = talent;
            InGameSceneSP scene = Enter("endless");
            Slither own = PlayerController.Inst!.Slither;
            Device.Input.Mouse = new Vector2(960, 540) + new Vector2(1, -1) * Vector2.Normalize(scene.Center - own.Body.m_Head!.Position.AsVector2()) * 300;
            ILGameRuntimeSP.Inst!.AdjustSceneParams(0, 0, aiCount: 0);
            // First the supply and the other snakes are set to nothing, then what already lies
            // there is removed, and then one bean is laid. Other food eaten during the boost would
            // hide a part of its cost.
            ILGameRuntimeSP.Inst.DestroyAllBeans();
            ILGameRuntimeSP.Inst.GenerateBean(own.Body.m_Head.Position.AsVector2() + Way, 20);
            Until("it has eaten", () => own.Score > 1000);
            InGameTalentedSkillItem? shown = Scenes.GetAll<InGameTalentedSkillItem>().FirstOrDefault(static item => item.Owner.Active);
            // Without a talent no active item is found, and the fallback 0 equals the talent 0 of
            // the first round.
            Assert.Equal(talent, shown?.infoItem.skillID ?? 0);
            float before = own.Score;
            PlayerController.Inst.SetAccelarating(true);
            Wait(2);
            float cost = before - own.Score;
            Leave(scene);
            return cost;
        })];
        // The talent must save between a fifth and two fifths. Costs of 1000 and 700 give .7 and
        // pass.
        Assert.InRange(costs[1] / costs[0], .6f, .8f);
    }

    /// <summary>The first words about steering and the first about beans have one place.</summary>
    [Fact]
    public void A_new_player_is_told_one_thing_at_a_time()
    {
        // A first match is entered and left so that there is a PlayerInfo, which is then set back
        // to that of a beginner.
        Leave(Enter("free"));
        LocalPlayerDatabase.PlayerInfo!.publicInfo.grade = 0;
        LocalPlayerDatabase.PlayerInfo.publicInfo.levelInfo.level = 1;
        MatchStage.Enter("free");
        Until("the arena opens", static () => Scenes.GetAll<MatchBeats>().Count > 0);
        // On a slow machine the snake comes later than all that stands around it.
        ILGameRuntimeSP.Pause(true);
        Wait(2);
        ILGameRuntimeSP.Pause(false);
        CanvasGroup steering = Scenes.GetAll<MatchBeats>()[0].m_HowToSteer.Get<CanvasGroup>()!;
        Until("the words about steering come", () => steering.Alpha > .9f, 5);
        Until("the words about beans come", static () => Lobby.m_TipsDialog!.Owner.Active, 20);
        // The steering words may still be active if they have faded out completely; what counts is
        // that they aren't seen beside the tip.
        Assert.False(steering.Owner.Active && steering.Alpha > 0);
    }

    [Theory]
    [InlineData(31050)]
    [InlineData(30002)]
    public void A_server_that_refuses_at_the_end_strands_nobody(int message)
    {
        InGameSceneSP scene = Enter("free");
        // One message is met by going back to the lobby and the other by the end of the time, so
        // each case takes the way that sends it.
        Servers.Faults[message] = new Fault(FaultKind.Refuse, Code: 7);
        if (message == 30002) scene.BackToLobby();
        else scene.ResetTimeLimit(0);
        Press("Ok");
        UntilLobby(5);
    }

    [Fact]
    public void Rewards_that_fail_at_the_end_are_asked_for_again()
    {
        InGameSceneSP scene = Enter("free");
        Servers.Faults.Add("31050=cut");
        scene.ResetTimeLimit(1);
        Until("the player is asked", static () => Lobby.HasMessageBox);
        // The fault goes before the answer, as "No" here leads to a second request, which has to
        // get through for the match to end.
        Servers.Faults.Clear();
        Press("No");
        Until("the results come", () => scene.IsGameOver);
    }

    [Fact]
    public void The_endless_mode_has_one_life_keeps_the_best_score_and_goes_on()
    {
        const int Glasses = 20013;
        InGameSceneSP scene = Enter("endless");
        // The glasses are put on in the account at the servers; the refresh then brings them to
        // the client before the results show the worn skin.
        ChangeAccount(static me => me.info.skinRelation = [new() { skinID = me.info.currentSkin.skinID, ornamentID = Glasses }]);
        LocalPlayerDatabase.RefreshPlayerInfo();
        Die(scene);
        Until("the match is over", () => scene.IsGameOver, 3);
        Step();
        Assert.Equal("hat-glasses", Scenes.GetAll<WornSkin>()[0].Owner.GetBelow<Hero>()!.Hat?.Name);
        int best = Store.Get(InGameOverInfiniteUI.HistoryKey, 0);
        Assert.Equal((int)scene.PlayerInfo!.score, best);
        Press("Again");
        // The old scene is ruled out first, so that the wait can't end with the match that has
        // just been lost.
        Until("another snake moves", () => InGameScene.Inst != scene && IsMoving, c_LongestStart);
        Die(InGameScene.Inst!);
        // The last press counts.
        Press("Again");
        Press("Lobby");
        UntilLobby(5);
        // Gives a match that the overruled "Again" might still start the time to appear.
        Wait(2);
        Assert.Null(InGameScene.Inst);
        Assert.True(Store.Get(InGameOverInfiniteUI.HistoryKey, 0) >= best);
    }

    [Fact]
    public void Looks_are_tried_out_beside_the_lobby()
    {
        Leave(Enter("free"));
        UILobby lobby = Lobby;
        BGMCtrl music = lobby.Owner.Get<BGMCtrl>()!;
        EnterMainGame.Inst!.StartTrial("甜甜", new GameRuntimeSP.TrialInfo { relation = new() { skinID = 12001 } });
        Until("the snake moves", static () => IsMoving, c_LongestStart);
        // The lobby is switched off and not destroyed, so its music keeps its place: the time
        // stands still during the trial and goes on from there afterwards, while BGMCtrl.Inst
        // changes to another player and back.
        Assert.False(lobby.Owner.Active);
        float heard = music.AudioSource!.Time;
        Wait(1);
        Assert.Equal(heard, music.AudioSource.Time);
        Assert.NotSame(music, BGMCtrl.Inst);
        Assert.Equal(12001, PlayerController.Inst!.SlitherBody.SkinID);
        InGameScene.Inst!.BackToLobby();
        Until("the lobby is back", () => lobby.Owner.Active, 5);
        Wait(1);
        Assert.Null(InGameScene.Inst);
        Assert.Null(LoadingGameTips.Inst);
        Assert.Same(music, BGMCtrl.Inst);
        Assert.True(music.AudioSource.Time > heard, "the lobby's music goes on");
        Assert.Equal(UILobby.LobbyName, Scenes.Active.Name);
    }

    [Fact]
    public void Closing_the_window_ends_the_thread_of_the_arena()
    {
        // Has to be set before the start, so that the arena runs by itself and not in step with
        // the frames; then there is a thread that quitting has to end.
        ILGameRuntimeSP.StepWithFrames = false;
        MatchStage.Start("free");
        Until("the arena runs", static () => ILGameRuntimeSP.ServerTime > 0);
        Application.Quit();
        Assert.False(ILGameRuntimeSP.IsRunning);
    }
}

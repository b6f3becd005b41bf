/*
 * Enters a running match through MatchStage and checks the controls and panels over the arena.
 * Enter returns only once the snake moves and the cover is gone, and Hud finds a panel below the
 * current lobby UI, even an inactive one. Some tests press, touch or move the mouse on the
 * simulated device; others feed a panel or the scene with made-up records. Where the server's own
 * records could overwrite such a record, the test stops the server first.
 */
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>What stands over the arena, in a running match.</summary>
public class MatchHudTests() : PlayingTest(Backend.Scenario.Beginner)
{
    PlayerController Enter(string match)
    {
        MatchStage.Start(match);
        // The player object exists before its snake can be steered, so this waits for a visible,
        // living body that moves faster than 1.
        Until("the snake moves", static () => PlayerController.Inst is { SlitherBody: { Visible: true, Dead: false } body } && body.Speed.Length() > 1, 3);
        // Until the cover has lifted.
        Wait(1);
        return PlayerController.Inst!;
    }

    static T Hud<T>() where T : Component => UILobby.Current!.Owner.GetBelow<T>(inactiveToo: true)!;

    [Theory]
    [InlineData("free")]
    [InlineData("endless")]
    public void It_holds_at_every_shape_whatever_players_are_called(string match)
    {
        PlayerController player = Enter(match);
        // The name holds size and colour tags, a line break, a row of wide characters, a mark that
        // turns the writing direction, an emoji and a format placeholder. Each could break a
        // layout or a formatted text in its own way.
        player.Slither.name = LocalPlayerDatabase.PlayerInfo!.publicInfo.name = "<size=300>\n<color=red>大大大大大大大大大大大大大大大大大大\u202e😀{0}";
        Looks.AssertRight(InGameUI.Inst!.Owner, Device, static () => Step(90));
        HudLooks.AssertApart(InGameUI.Inst.Owner, Device, static () => Step(30));
        // With rich text off, tags in a name are drawn as plain letters and can't change size or
        // colour.
        Assert.All(Hud<InGameNameUI>().Owner.GetAllBelow<Text>(inactiveToo: true), static name => Assert.False(name.Rich));
    }

    [Fact]
    public void A_click_on_the_ranks_shows_the_medals_in_their_place()
    {
        Enter("free");
        InGameRankUI ranks = Hud<InGameRankUI>();
        Until("medals have come", static () => InGameMedalUI.Inst!.m_MedalInfo != null, 3);
        // The second turn proves that going back restores everything the first click needs.
        for (int turn = 0; turn < 2; turn++)
        {
            ranks.OnRankClicked();
            // The ranks are hidden by a scale of 0, so the scale tells which of the two panels is
            // on show.
            Assert.Equal((0, true), (ranks.Owner.Scale.X, InGameMedalUI.Inst!.m_Showing));
            Assert.Equal(4, InGameMedalUI.Inst.m_MedalLayout.Count(static row => row.Owner.Active));
            InGameMedalUI.Inst.OnRankClicked();
            Assert.Equal((1, false), (ranks.Owner.Scale.X, InGameMedalUI.Inst.m_Showing));
        }
    }

    [Fact]
    public void Medals_are_asked_for_every_five_seconds_however_uneven_the_frames_are()
    {
        Enter("free");
        HashSet<double> asked = [];
        // Frame lengths run from 8 to 32 milliseconds in a cycle of seven. The set keeps each
        // refresh time once, so 60 seconds at one refresh in five give 12, or 13 with the one that
        // stood at the start.
        for (double end = Clock.Time + 60; Clock.Time < end; asked.Add(InGameMedalUI.Inst!.lastRefreshTime)) Frames.Step(Clock.FrameCount % 7 * .004 + .008);
        Assert.InRange(asked.Count, 12, 13);
    }

    [Fact]
    public void Who_has_just_passed_somebody_stands_above_them_with_the_own_length()
    {
        float own = Enter("free").Slither.Score;
        InGameRankUI board = Hud<InGameRankUI>();
        // The record is behind the live snake. With an own length of 100 it says 80, 60 for the
        // player and 40, while the board has to show 100, 80, 40.
        board.OnRankSync(new RpcRankSync
        {
            topRanks = [new() { id = 1, score = own * .8f }, new() { id = InGameScene.Inst!.PlayerID, score = own * .6f }, new() { id = 2, score = own * .4f }],
        });
        Step(1);
        int[] shown = [.. board.m_RankList.Where(static row => row.Owner.ActiveSelf).Select(static row => int.Parse(row.m_Score.Value.Replace(",", "")))];
        Assert.True(shown.Length > 1);
        Assert.Equal(shown.OrderDescending(), shown);
        // It may eat after the board was drawn.
        Assert.InRange(shown[0], (int)own, (int)PlayerController.Inst!.Slither.Score);
    }

    [Fact]
    public void Below_the_first_ten_the_own_row_tells_what_a_room_counts()
    {
        Enter("free");
        // Makes the match one of a custom room that counts TotalEat, which changes what the own
        // row shows.
        PlayedMatch.Current.ResponseStartGame = new() { customRoomInfo = new() { id = 1, type = (int)MedalType.TotalEat } };
        InGameRankUI board = Hud<InGameRankUI>();
        board.OnRankSync(new RpcRankSync
        {
            topRanks = [.. Enumerable.Range(1, 11).Select(static id => new RankInfo { id = (uint)id, score = 900 }), new() { id = InGameScene.Inst!.PlayerID, score = 84 }],
        });
        board.OnPlayerInfoSync(new());
        Step(1);
        Assert.Equal(("84", "12"), (board.m_MyRankItem!.m_Score.Value, board.m_MyRankItem.m_Rank.text));
    }

    [Fact]
    public void The_snake_is_steered_on_while_the_rules_of_the_cups_are_read()
    {
        PlayerController player = Enter("free");
        InGameMedalUI.Inst!.OnRankClicked();
        // The last button below the medal panel is the one that opens the rules.
        Press(InGameMedalUI.Inst.m_Show.GetAllBelow<Button>()[^1].Owner);
        Wait(.4);
        Assert.NotNull(Lobby.CurrentPopup()?.Owner.Get<InGameMedalRuleTipsUI>());
        // Screen Y grows downwards and arena Y upwards, so a mouse low on the screen gives a
        // direction near -1.
        Device.Input.Mouse = new(960, 900);
        Step(3);
        Assert.InRange(player.GetTargetDirection().Y, -1, -.95f);
    }

    [Fact]
    public void Passing_the_endless_record_is_shouted_and_moves_it()
    {
        // The record has to be stored before the match starts, as the panel is expected to know it
        // from then on.
        Store.Set(InGameOverInfiniteUI.HistoryKey, 1200);
        Enter("endless");
        // Stops the server, so that no length of its own comes between those told below.
        ILGameRuntimeSP.Stop();
        InGameInfiniteUI panel = Hud<InGameInfiniteUI>();
        // Reaching 1200 only equals the record, 1201 passes it and moves it along, and a later 900
        // takes back neither the shout nor the record.
        foreach ((int length, bool shouted, string record) in new[] { (1200, false, "1,200"), (1201, true, "1,201"), (900, true, "1,201") })
        {
            InGameScene.Inst!.OnPlayerInfoSync(new() { playerInfo = new SlitherPlayerInfo { score = length } });
            Step(2);
            Assert.Equal((shouted, record), (panel.m_Record.Active, panel.m_HistoryScore.Value));
        }
        // The new record is looked for in the store only after the end panel has been made.
        Templates.Make<InGameOverInfiniteUI>(nameof(InGameOverInfiniteUI), panel.Owner);
        Step(2);
        Assert.Equal(1201, Store.Get(InGameOverInfiniteUI.HistoryKey, 0));
    }

    [Theory]
    [InlineData(SwiperInputType.Swiper, true)]
    [InlineData(SwiperInputType.FixSwiper, true)]
    [InlineData(SwiperInputType.Arrow, false)]
    public void A_finger_steers_in_the_chosen_style_until_the_mouse_moves(SwiperInputType style, bool stick)
    {
        PlayerController player = Enter("endless");
        GameSettings.Inst.SwiperType = style;
        // One finger, with id 0 throughout, goes up the screen from 780 to 100. The first stride
        // is only ten pixels, the later ones are long.
        foreach (int y in new[] { 780, 770, 400, 100 })
        {
            Device.Input.Touches.Clear();
            Device.Input.Touches.Add((0, new(330, y)));
            Step(3);
        }
        Assert.InRange(player.GetTargetDirection().Y, .95f, 1);
        Assert.Equal(stick, Hud<SwipeController>().m_Swiper.Active);
        // The finger has to be lifted before the mouse moves, so that the mouse alone decides the
        // direction and the stick goes away.
        Device.Input.Touches.Clear();
        Step(3);
        Device.Input.Mouse = new(960, 900);
        Step(3);
        Assert.InRange(player.GetTargetDirection().Y, -1, -.95f);
        Assert.False(Hud<SwipeController>().m_Swiper.Active);
    }

    sealed class Remains : GameNetBehaviour
    {
        public BeanFromSlitherInfo? Many;
        /// <summary>
        /// Keeps the first remains of more than five beans and ignores later ones, so the ids stay
        /// the same while the test looks them up.
        /// </summary>
        public override void OnBeanFromSlitherSpawned(RpcBeanFromSlitherSpawned msg) => Many ??= Array.Find(msg.beans, static left => left.beanIDs.Length > 5);
    }

    [Fact]
    public void What_a_snake_leaves_has_one_colour()
    {
        Enter("free");
        InGameScene scene = InGameScene.Inst!;
        scene.Owner.Add<SteeringBot>();
        Remains told = scene.Owner.Add<Remains>();
        Until("a snake has died in view", () => told.Many != null, 200);
        // Takes the beans around the view, keeps those whose ids the record named, and expects a
        // single uv among them. None found would fail as well.
        Assert.Single(BeanManager.Inst!.FindOverlapBeans(scene.Center, System.Numerics.Vector2.UnitX, 2 * scene.Radius, -2)
            .Where(bean => told.Many!.beanIDs.Contains((ushort)bean.id)).Select(static bean => bean.uv).Distinct());
    }

    /// <summary>Presses the middle of something and keeps it pressed.</summary>
    void Hold(SceneObject thing)
    {
        Point(thing);
        // The pointer rests on the thing for two frames before the button goes down, so that the
        // press lands on it.
        Step(2);
        Device.Input.Left = true;
        Step(2);
    }

    void Release()
    {
        Device.Input.Left = false;
        Step(2);
    }

    [Fact]
    public void The_snake_boosts_while_the_button_is_held_or_from_tap_to_tap()
    {
        PlayerController player = Enter("free");
        SceneObject button = InGameAccelarateButton.Inst!.Owner;
        Hold(button);
        Assert.True(player.GetAccelarating());
        Assert.Equal(InGameAccelarateButton.Inst.PressedSprite, button.Get<Image>()!.Sprite);
        Until("streaks rush by", static () => Hud<BoostStreaks>().m_Streaks is { Alpha: 1, Owner.Active: true }, 2);
        Release();
        Assert.False(player.GetAccelarating());

        Press(Hud<InGameAutoAccelarateButton>().Owner);
        // With the switch on, a tap is a hold and a release: the first starts the boost, which
        // outlasts the release, and the second ends it.
        foreach (bool boosts in new[] { true, false })
        {
            Hold(button);
            Release();
            Assert.Equal(boosts, player.GetAccelarating());
        }
        Hold(button);
        Release();
        // A key ends what a tap has begun, and the next tap boosts again.
        Type(Key.Space);
        Assert.False(player.GetAccelarating());
        Hold(button);
        Release();
        Assert.True(player.GetAccelarating());
        InGameAccelarateButton.Inst.ForbidAccelarating(true);
        Hold(button);
        Assert.False(player.GetAccelarating());
    }

    [Fact]
    public void For_the_left_hand_the_boost_and_its_switch_change_sides()
    {
        // Set before the match is entered, so that the controls are laid out for the left hand
        // from the start.
        GameSettings.Inst.HandStatus = true;
        PlayerController player = Enter("free");
        SceneObject toggle = Hud<InGameAutoAccelarateButton>().Owner;
        Assert.All([InGameAccelarateButton.Inst!.Owner, toggle], static control =>
            Assert.InRange(Canvas.Of(control)!.SceneToScreen(control.Position).X, 100, 300));
        // The switch lies on the steering side now, and holding it must not count as holding the
        // boost.
        Hold(toggle);
        Assert.False(player.GetAccelarating());
        Release();
        Looks.AssertRight(InGameUI.Inst!.Owner, Device, static () => Step(5));
    }

    [Fact]
    public void Two_quick_clicks_lead_back_to_the_lobby()
    {
        Enter("free");
        SceneObject button = Hud<InGameBackToLobbyUI>().Owner;
        Press(button);
        // After 1.2 seconds the first click no longer counts, so the next one is a first click
        // again and leaves the player in the match. Only the one .3 seconds later makes a pair.
        Wait(1.2);
        PressAtOnce(button);
        Wait(0.3);
        Assert.NotNull(InGameScene.Inst);
        PressAtOnce(button);
        UntilLobby(5);
    }

    [Fact]
    public void Kills_in_a_row_are_celebrated_ever_more()
    {
        Enter("free");
        // Stops the server, whose own kill counts would otherwise mix with those told here.
        ILGameRuntimeSP.Stop();
        InGameKillUI kills = Hud<InGameKillUI>();
        // The spread runs the steps in order, one kill more each time. The number goes on to 5,
        // while the effect stays at the fourth, the highest.
        string[] shown = [.. Enumerable.Range(1, 5).Select(count =>
        {
            Tell(count);
            Step(2);
            return kills.m_ComboNumber.Value + kills.m_ComboFxPos!.ActiveObject!.Name;
        })];
        Assert.Equal(["1First", "2Second", "3Third", "4Fourth", "5Fourth"], shown);
        // Repeats the same total for ten seconds. That is no new kill and must not keep the row
        // alive, so the sixth kill starts at "First" again.
        for (int i = 0; i < 10; i++)
        {
            Tell(5);
            Wait(1);
        }
        Tell(6);
        Step(2);
        Assert.Equal("First", kills.m_ComboFxPos!.ActiveObject!.Name);

        static void Tell(int total) =>
            InGameScene.Inst!.OnPlayerInfoSync(new() { playerInfo = new SlitherPlayerInfo { totalKillCount = (short)total, score = 500 } });
    }

    /// <summary>
    /// Target 101 with a count of 2 is reached by two cups of 3, but a count of 3 is not. Targets
    /// 102 and 103 are met together by cups 1 and 2, not by two cups of 1, as one medal can't serve
    /// for both. Target 301 is reached at a count of 3 without any cups, and missed at 2 with all
    /// cups at 3. Lists of unequal length never count as reached.
    /// </summary>
    [Theory]
    [InlineData(new[] { 101 }, new[] { 2 }, new[] { 3, 3, 0, 0 }, true)]
    [InlineData(new[] { 101 }, new[] { 3 }, new[] { 3, 3, 0, 0 }, false)]
    [InlineData(new[] { 102, 103 }, new[] { 1, 1 }, new[] { 1, 2, 0, 0 }, true)]
    [InlineData(new[] { 102, 103 }, new[] { 1, 1 }, new[] { 1, 1, 0, 0 }, false)]
    [InlineData(new[] { 301 }, new[] { 3 }, new[] { 0, 0, 0, 0 }, true)]
    [InlineData(new[] { 301 }, new[] { 2 }, new[] { 3, 3, 3, 3 }, false)]
    [InlineData(new[] { 101, 102 }, new[] { 1 }, new[] { 3, 3, 3, 3 }, false)]
    public void A_target_counts_different_medals(int[] ids, int[] counts, int[] cups, bool reached)
    {
        // Medal types count from 1 by position, and the rank is 3 throughout, so the cases differ
        // only in their targets and cups.
        MedalCurInfo[] medals = [.. cups.Select(static (cup, i) => new MedalCurInfo { medalType = i + 1, cup = (byte)cup, rank = 3 })];
        Assert.Equal(reached, InGameMedalInfoUI.TargetFinish(ids, counts, medals));
    }
}

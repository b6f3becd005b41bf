/*
 * Runs the whole lobby and checks which special modes it offers at a given time, what bars a
 * player from them, and how plates, tiles and pages follow when the time moves on. The tests enter
 * the lobby first and only then change Settings and LocalPlayerDatabase; afterwards they reopen a
 * page or call a check so that the widgets look at the new values. Hours makes opening times
 * relative to the game's clock, and OpenMore brings up the page of further modes. The clock is
 * turned by the tests, so waits and countdowns can be compared exactly.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using Face = Game.StartGameTips.StartGameTipsType;

namespace Tests;

/// <summary>The ways to the special modes. It is Tuesday noon, the day of the gems.</summary>
public class ModeTests : LobbyTest
{
    [Fact]
    public void The_plate_at_home_shows_the_first_mode_that_is_open_to_the_player()
    {
        EnterLobby();
        StartGameTips plate = Lobby.Owner.GetBelow<StartGameTips>()!;
        // From noon to midnight, when the day's mode ends, it is 12 hours.
        Assert.Equal(((int)Face.GemBattleGame, "12小时后结束"), (plate.m_State.State, plate.m_Txt3!.Value));

        const GamePlayMode Single = GamePlayMode.SINGLE, Official = GamePlayMode.OFFICIAL_COMPITITION;
        Settings.officialCompetitionGrade = 20;
        // Both single variants are open in the first case and 5 goes before 3; in the second the
        // competition goes before 5. Grade 19 is below the 20 just set, so the third case falls
        // back to variant 3. The rest show nothing: one competition is out of its hours and
        // variant 1 has no face here, hours from 10 to 2 don't count as open at noon, an end at 12
        // is already over, and grade 11 gets no biohazard.
        foreach ((int grade, GamePlayTime[] times, Face face) in new (int, GamePlayTime[], Face)[]
        {
            (30, [Hours(Single, 3, 10, 14), Hours(Single, 5, 10, 14)], Face.SingleFree2),
            (30, [Hours(Single, 5, 10, 14), Hours(Official, 2, 10, 14)], Face.PeakGame),
            (19, [Hours(Single, 3, 10, 14), Hours(Official, 2, 10, 14)], Face.LargeHeadGame),
            (30, [Hours(Official, 0, 20, 22), Hours(Official, 1, 10, 14)], Face.None),
            (30, [Hours(Single, 3, 10, 2)], Face.None),
            (30, [Hours(Single, 3, 10, 12)], Face.None),
            (11, [Hours(GamePlayMode.BIOHAZARD, 0, 10, 14)], Face.None),
        })
        {
            (LocalPlayerDatabase.PlayerInfo!.bestGrade, Settings.gamePlayTimes) = (grade, times);
            // The plate chooses anew at once, so no frame has to pass between the cases.
            plate.CheckGameMode();
            Assert.Equal(face, (Face)plate.m_State.State);
        }
        // The last case left the plate without a mode; a frame later the endless mode's text
        // stands there.
        Step();
        Assert.Equal(InfiniteMode.BestScoreText, plate.Owner.GetBelow<InfiniteMode>()!.m_Tip.Value);
    }

    [Fact]
    public void The_page_of_modes_marks_the_evenings_official_rooms_while_they_are_open()
    {
        EnterLobby();
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.StartGameUI);
        Wait(1);
        // The page stays open through both rounds, so its tile has to gain the mark at 19 and lose
        // it by 21 without being opened anew.
        foreach ((int hour, bool open) in new[] { (19, true), (21, false) })
        {
            // Its first second has to pass, too.
            TurnClockTo(UtcTimeStamp.GetDayBegin(UtcTimeStamp.Now) + hour * UtcTimeStamp.HOURSECOND - 1);
            // Comparing the flag with Exists lets one wait serve both ways: for 19 a marked tile
            // must appear, for 21 none may be left.
            Until($"it is {hour} o'clock", () => open == Lobby.Top!.Owner.GetAllBelow<GameModeButton>().Exists(static tile =>
                tile is { m_Name.Value: "自定义房间", m_GuanFangSai.Active: true }), 5);
        }
    }

    [Theory]
    [InlineData(9, 12, Face.PeakGame, "3天12小时后结束")]
    [InlineData(15, 12, Face.PeakGame, "10小时后结束")]
    [InlineData(15, 23, Face.None, null)]
    public void The_plate_counts_to_the_end_of_the_competitions_stage(int day, int hour, Face face, string? countdown)
    {
        // The game's day runs eight hours ahead of UTC, so hour 12 is 4 o'clock UTC. The 9th is a
        // Monday: 3 days and 12 hours from its noon is the end of Thursday. The 15th is a Sunday
        // whose stage ends at 22, 10 hours after noon, so at 23 there is no face.
        Date = new DateTime(2026, 2, day, hour - 8, 0, 0, DateTimeKind.Utc);
        Restart(new Scenario { Week = 4 });
        EnterLobby();
        StartGameTips plate = Lobby.Owner.GetBelow<StartGameTips>()!;
        Assert.Equal((face, countdown), ((Face)plate.m_State.State, face == Face.None ? null : plate.m_Txt1!.Value));
    }

    [Fact]
    public void The_plate_leads_to_its_mode_after_a_second()
    {
        EnterLobby();
        Press(Lobby.Owner.GetBelow<StartGameTips>()!.m_State.ActiveObject!);
        // Still at home after .7 seconds, then away within 2 more: this checks the delay as well
        // as the opening.
        Wait(.7);
        Assert.True(Lobby.InHome);
        Until("its page is open", static () => !Lobby.InHome, 2);
    }

    [Fact]
    public void A_tile_says_what_its_mode_lacks_and_else_opens_it()
    {
        EnterLobby();
        // From last Monday to next, in the evening.
        Settings.gamePlayTimes = [Hours(GamePlayMode.SINGLE, 3, 20, 22, daysAfter: 6)];
        // Too low on both counts: the match button asks for level 5 and the tile for grade 12.
        LocalPlayerDatabase.PlayerInfo!.bestGrade = 11;
        LocalPlayerDatabase.PlayerInfo.publicInfo.levelInfo.level = 2;
        MoreGameMode page = OpenMore();
        Assert.Equal("5级解锁", page.Owner.GetBelow<MatchButton>()!.m_LockEffect.m_LockRoot.Owner.GetBelow<Text>()!.Value);
        CommonGamePlayMode tile = Assert.Single(page.Owner.GetAllBelow<CommonGamePlayMode>());
        // The hours are shown on the tile even while it is locked.
        Assert.Equal(("活动时间：20:00-22:00", true), (tile.m_Tip.Value, tile.m_LockEffect.m_LockRoot.Owner.Active));

        // Both grade and hours are against the player at noon, and the grade is named first. Once
        // it is 12 the same tile, without a refresh, names the hours, so the press reads the
        // player's grade anew.
        Press(tile.Owner);
        Assert.Equal($"升到{LocalResources.GetGradeInfo(12).Name}开放大头蛇", Tip);
        LocalPlayerDatabase.PlayerInfo.bestGrade = 12;
        Press(tile.Owner);
        Assert.Equal("今天20点到22点开放", Tip);
        // With no times listed the hours no longer hold the mode back, and BackToMode opens its
        // page without a press on the tile.
        Settings.gamePlayTimes = [];
        page.BackToMode(GamePlayMode.SINGLE, null);
        Until("the mode's page is open", static () => OnTop<MoreGameMode>() == null, 2);
    }

    /// <summary>
    /// Grade 12 is the first of its tier, so the tier's name is enough; 8 needs its star as well.
    /// </summary>
    [Theory]
    [InlineData(8, "3星")]
    [InlineData(12, "")]
    public void A_lock_names_the_star_unless_it_is_the_first_of_its_tier(int grade, string star) =>
        Assert.Equal($"{LocalResources.GetGradeInfo(grade).Name}{star}解锁", new SubGameButtonData { unlockGrade = grade }.LockText);

    /// <summary>A beginner finds what the page of play modes locks locked among the further modes too, and the other way round.</summary>
    [Fact]
    public void Both_pages_lock_the_same_modes()
    {
        EnterLobby();
        // One grade short of the teams. Best and present grade are set alike, so the result
        // doesn't hang on which of them a page reads.
        LocalPlayerDatabase.PlayerInfo!.bestGrade = LocalPlayerDatabase.PlayerInfo.publicInfo.grade = Gates.Teams - 1;
        StartGameUI.Inst!.Show();
        // OfType drops the places in a column that are empty or hold another kind of button. Names
        // are the keys, so two modes of the same name would throw here.
        Dictionary<string, bool> modes = StartGameUI.Inst.Owner.GetBelow<StartGameUIDemo>()!.m_MainButtons
            .SelectMany(static column => new[] { column.m_LargeButtonData, column.m_UpperButtonData, column.m_LowerButtonData }).OfType<SubGameButtonData>()
            .ToDictionary(static mode => mode.ModeName, static mode => mode.IsLocked);
        // Only modes that stand on both pages can be compared; the others are left out.
        var locks = OpenMore().Owner.GetAllBelow<ButtonEffectUnLock>()
            .Select(static tile => (Name: tile.Owner.FindBelow("Name")!.Get<Text>()!.Value, IsLocked: tile.m_LockRoot.Owner.Active))
            .Where(tile => modes.ContainsKey(tile.Name)).ToList();
        // Assert.All passes on an empty list, so these two make sure that something was compared
        // and that locks were found.
        Assert.Contains(("自定义房间", true), locks);
        Assert.Contains(("团队赛", true), locks);
        Assert.All(locks, tile => Assert.Equal((tile.Name, modes[tile.Name]), tile));
    }

    [Fact]
    public void At_midnight_the_pages_of_modes_turn_to_the_new_day()
    {
        EnterLobby();
        StartGameUI.Inst!.Show();
        MoreGameMode further = OpenMore();
        // The query is lazy and runs again at each comparison, which is why the same variable
        // gives gems before midnight and joy after it.
        IEnumerable<string> daily = further.m_Modes.OfType<CommonGamePlayMode>().Where(static tile => tile.Owner.Active).Select(static tile => tile.Owner.Name);
        Assert.Equal(["gems"], daily);
        Press("gems");
        Until("the day's mode is open", static () => OnTop<GamePlayIntroUI>() != null);
        // Its rules come by themselves.
        Press("Ok");

        PassMidnight();

        // The intro of the mode that has ended closes by itself, and the page below it comes to
        // the top with the tip.
        Until("it is closed", static () => OnTop<MoreGameMode>() != null);
        Assert.Equal(Localization.ActivityTooLate, Tip);
        Assert.Equal(["joy"], daily);

        // The page of play modes lay beneath all the while and has to have turned to the new day
        // as well.
        Lobby.GoBack();
        Assert.Contains(Lobby.Owner.GetAllBelow<GameModeButton>(), static button => button.m_Name.Value == "欢乐大逃杀");
    }

    [Fact]
    public void Tiles_that_promise_more_fill_the_page_up_and_are_used_again()
    {
        EnterLobby();
        MoreGameMode page = OpenMore();
        // Counts the tiles that are seen. The container's own count includes hidden ones, so the
        // two together tell a tile used again from a new one.
        int Count() => page.m_ModeContainer.Children.Count(static tile => tile.Active);
        (int least, int made) = (page.m_LeastCount = Count() + 2, page.m_ModeContainer.Children.Count + 2);
        // The least count is taken up at the next opening: two tiles are made to reach it.
        PressEscape();
        OpenMore();
        Assert.Equal((least, made), (Count(), page.m_ModeContainer.Children.Count));

        // One more mode is open now, yet neither number changes: it takes the place of a filler.
        PressEscape();
        Settings.gamePlayTimes = [.. Settings.gamePlayTimes, Hours(GamePlayMode.SINGLE, 5, 10, 14)];
        OpenMore();
        Assert.Equal((least, made), (Count(), page.m_ModeContainer.Children.Count));
    }

    [Fact]
    public void The_bubble_of_the_skill_mess_comes_once_an_opening_and_goes_when_it_closes()
    {
        EnterLobby();
        ModeOpenTips door = Lobby.Owner.GetBelow<ModeOpenTips>(inactiveToo: true)!;
        void Look(int opensIn, int closesIn, int daysAgo = 1)
        {
            // The opening's daily hours are the times of day of its two ends. With -10 and 3 it
            // began yesterday, ten seconds before the present time of day, and today closes in
            // three seconds; its last day is tomorrow.
            Settings.skillMessTime = new(UtcTimeStamp.Now + opensIn - daysAgo * UtcTimeStamp.DAYSECOND, UtcTimeStamp.Now + closesIn + UtcTimeStamp.DAYSECOND);
            // Hiding and showing the page makes the door look at the new times.
            StartGameUI.Inst!.Hide();
            StartGameUI.Inst.Show();
            Wait(.2);
        }

        Look(-10, 3);
        Assert.True(door.m_Tip.Active);
        // The page isn't touched meanwhile: the bubble has to go by itself when the hours end.
        Wait(3);
        Assert.False(door.m_Tip.Active);

        Look(-10, 100);
        // Going through the door marks this opening as seen, so the next look at it shows no
        // bubble.
        door.OnClickMoreMode();
        Look(-10, 100);
        Assert.False(door.m_Tip.Active);
        // Another opening, which was never seen ahead: modes open at midnight.
        Look(-10, 100, daysAgo: 0);
        Assert.True(door.m_Tip.Active);
        Look(2, 100);
        Assert.False(door.m_Tip.Active);
        Wait(2);
        Assert.True(door.m_Tip.Active);

        // The rooms open in two seconds and close in four. One check is enough for the door to
        // follow both changes.
        LocalPlayerDatabase.m_OfficialRoomTime = new(UtcTimeStamp.Now + 2, UtcTimeStamp.Now + 4);
        door.CheckOfficialRoom();
        Until("the official rooms are open", () => door.m_OfficialRoomTip.Active && !door.m_NormalItem.Active, 3);
        Until("they are closed", () => door.m_NormalItem.Active, 3);
    }

    /// <summary>
    /// Needs a lobby that has been entered. The result is null if another page is on top after half
    /// a second.
    /// </summary>
    MoreGameMode OpenMore()
    {
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MoreGameMode);
        Wait(.5);
        return OnTop<MoreGameMode>()!;
    }

    /// <summary>Each day since yesterday, from one hour to another.</summary>
    static GamePlayTime Hours(GamePlayMode mode, int variant, int from, int to, int daysAfter = 1)
    {
        // Day 0 is today by the game's clock. On Tuesday, 10 to 14 gives Monday 10:00 to Wednesday
        // 14:00.
        static int At(int day, int hour) => UtcTimeStamp.GetDayBegin(UtcTimeStamp.Now) + day * UtcTimeStamp.DAYSECOND + hour * UtcTimeStamp.HOURSECOND;
        return new() { mode = (int)mode, specType = variant, time = new(At(-1, from), At(daysAfter, to)) };
    }
}

/*
 * Plays server messages into an open match and checks what the screen makes of them: kill banners,
 * marks, name tags, crowns, slogans and effects. Most tests begin with OpenWithOwnSnake, send
 * messages with Tell, let game time pass with Wait or Step and then read the panel that Hud finds.
 * Stand sends the own kills, rank and score; what is shown often rests on how they differ from the
 * call before, so the order of the calls matters.
 */
using System.Numerics;
using Engine;
using Game;
using GameMessages;

namespace Tests;

// Kills, marks, slogans and effects.
public partial class OnlineSceneTests
{
    static T Hud<T>() where T : Component => Lobby.Owner.GetBelow<T>(inactiveToo: true)!;

    /// <summary>
    /// The count of 0 sent last gives later kills something to be compared with: Stand(kills: 1) is
    /// then a rise by one.
    /// </summary>
    void OpenWithOwnSnake()
    {
        Open();
        Place(Own, new Vector2(c_Radius));
        Stand(kills: 0);
    }

    /// <summary>
    /// Rank and score default to 20, so a call that leaves them out also moves the own place back
    /// to 20.
    /// </summary>
    void Stand(int kills, int rank = 20, int score = 20) =>
        Tell(new RpcPlayerInfoSync { playerInfo = new() { totalKillCount = (short)kills, playerRank = (byte)rank, score = score } });

    [Fact]
    public void A_question_to_the_web_neither_covers_a_running_match_nor_ends_in_a_box()
    {
        Open();
        bool failed = false;
        Servers.Faults.Add("0=cut");
        GameHttpManager.Inst!.Send(new HttpRequestWitnessList(), onFailure: () => failed = true);
        // This has to be checked before the failure is waited for, while the question is still
        // open.
        Assert.Null(Lobby.Owner.GetBelow<UIWait>());
        Until("the answer is given up", () => failed);
        Assert.Equal((null, Localization.ErrorNetwork), (Message, Tip));
        Servers.Faults.Clear();
    }

    [Fact]
    public void Each_kill_has_one_banner_and_those_in_a_row_grow_louder()
    {
        OpenWithOwnSnake();
        InGameKillUI panel = Hud<InGameKillUI>();
        int kills = 0;
        // This makes c_Other the one to take revenge on, so the first kill shows as revenge even
        // though it is a reversal, too. The state then climbs over 1 and 2 to 3 and stays there,
        // until 8.1 seconds without a kill let it begin again at 0.
        Tell(new RpcKiller { killer = c_Other });
        Assert.Equal("Revenge 0", Kill(reversal: true));
        Assert.Equal("Banner 1", Kill());
        Assert.Equal("Reversal 2", Kill(reversal: true));
        Assert.Equal("Banner 3", Kill());
        Assert.Equal("Banner 3", Kill());
        Wait(8.1);
        Assert.Equal("Banner 0", Kill());
        Wait(.3);
        // Both numbers give all six kills, although the row had just begun again.
        Assert.Equal(("6", "6", "+40"), (panel.m_TotalKill!.Value, panel.m_ComboNumber.Value, panel.m_KillGrowNums!.GetBelow<Text>()!.Value));

        string Kill(bool reversal = false)
        {
            Tell(new RpcKilled { killed = c_Other, award = 40, isreversal = reversal });
            Stand(++kills);
            // Single fails if no banner is up or if two are, so each kill is shown to have just
            // one.
            CanvasGroup[] banners = [panel.m_ComboPrefab, panel.m_RevengePrefab!, panel.m_ReversalPrefab!];
            return $"{banners.Single(static banner => banner.Owner.Active).Owner.Name} {panel.m_ComboFxPos!.State}";
        }
    }

    [Fact]
    public void The_word_on_the_snake_king_makes_way_for_the_own_death()
    {
        OpenWithOwnSnake();
        Tell(new RpcSysInfoWords { wordID = 36, paramList = [] });
        Wait(.5);
        SceneObject king = Scenes.GetAll<InMultiGameSysInfo>()[0].m_CenterContent;
        float place = king.Position.Y;
        Tell(new RpcKiller { killer = c_Other });
        Wait(.3);
        Assert.True(king.Active && king.Position.Y > place, "It still lies on the word that tells of the death.");
    }

    [Theory]
    [InlineData(2)]
    [InlineData(7)]
    public void Who_turns_to_another_player_sees_their_kills_without_a_banner(int others)
    {
        Open(watches: true);
        Place(Own, new Vector2(c_Radius));
        Tell(new RpcKilled { killed = c_Other });
        Stand(5);
        Tell(new RpcKiller { killer = c_Other + 1 });
        Wait(3);
        Tell(new RpcReSpawn { playerID = c_Other, playerNameInfo = Name(c_Other, team: 1) });
        Place(c_Other, new Vector2(c_Radius));
        Wait(.1);
        // The new player's 2 or 7 kills lie below or above the 5 of the one watched before;
        // neither difference may pass for a kill.
        Stand(others);
        Wait(.1);
        InGameKillUI panel = Hud<InGameKillUI>();
        Assert.Equal(($"{others}", false), (panel.m_TotalKill!.Value, panel.m_ComboPrefab.Owner.Active));
        Assert.True(panel.m_TotalKill.Color == Color.White, "The number jumps, too, as for a kill.");

        // Nor has that player a score to settle with who killed the first one.
        Tell(new RpcKilled { killed = c_Other + 1 });
        Stand(others + 1);
        Assert.Equal((true, false), (panel.m_ComboPrefab.Owner.Active, panel.m_RevengePrefab!.Owner.Active));
    }

    [Fact]
    public void Marks_follow_kills_and_enmity_and_go_with_them()
    {
        OpenWithOwnSnake();
        Place(c_Other, new Vector2(c_Radius + 1));
        // Five to nine kills give sword 0, ten give 1 and seventy give 10; below five there is
        // none, and a fall to 2 takes the mark away again.
        foreach ((short kills, string mark) in new (short, string)[] { (4, ""), (5, "0"), (9, "0"), (10, "1"), (70, "10"), (2, "") })
        {
            Tell(new RpcMiniMapSync { slithers = [new() { id = c_Other, totalKill = kills }] });
            Assert.Equal(mark, Marks());
        }
        Tell(new RpcKiller { killer = c_Other });
        Assert.Equal("enemy", Marks());
        Tell(new RpcKilled { killed = c_Other });
        Assert.Equal("", Marks());
        // The own snake carries a mark as well. It goes back to 0 kills afterwards, so that its
        // sword does not mix into the next reading.
        Stand(kills: 6);
        Assert.Equal("0", Marks());
        Stand(kills: 0);

        // What was told while it was out of sight counts as soon as it is seen.
        Tell(new RpcMiniMapSync { slithers = [new() { id = c_Other + 1, totalKill = 12 }] });
        Place(c_Other + 1, new Vector2(c_Radius + 1));
        Wait(.1);
        Assert.Equal("1", Marks());

        static string Marks() => string.Concat(Hud<InGameBattleMarksUI>().Owner.GetAllBelow<InGameBattleMarksItem>().Where(static mark => mark.IsShow)
            .Select(static mark => (mark.IsShowEnemy ? "enemy" : "") + (mark.IsShowKill ? $"{mark.m_Sword.State}" : "")));
    }

    [Fact]
    public void A_tag_shows_head_frame_and_title_and_passes_none_of_them_on()
    {
        OpenWithOwnSnake();
        NameInfo honoured = Name(c_Other, 1);
        // This snake has a frame and a title and the next one has neither, so anything left on a
        // reused tag shows.
        honoured.publicInfo = new() { curHeadBox = 41002, reservedParams = new int[(int)PublicParamType.Size] };
        LocalDataCenter.SetParam(honoured.publicInfo, PublicParamType.UseTitle, 950012);
        Tell(new RpcNameSync { names = [honoured, Name(c_Other + 1, 1)] });
        Place(c_Other, new Vector2(c_Radius + 1));
        Wait(.2);
        InGameNameItem tag = Hud<InGameNameUI>().Owner.GetAllBelow<InGameNameItem>().Single(static tag => tag.SlitherID == c_Other);
        Assert.Equal((true, true, true), Shown());
        SceneObject board = new("Board", tag.Owner.Parent) { Size = new(200, 100), AnchoredPosition = tag.Owner.AnchoredPosition };
        board.Add<HudBoard>();
        Step(2);
        Assert.Equal(0, tag.Group.Alpha);
        board.Destroy();
        Step(2);
        Assert.Equal(1, tag.Group.Alpha);

        // As the first snake leaves the view its tag becomes free, and the second one is expected
        // to take the very same object.
        Tell(new RpcSlitherBirthDeathSync { slithers = [new() { id = c_Other, type = (byte)SlitherBirthDeath.ExitView }] });
        Place(c_Other + 1, new Vector2(c_Radius + 1));
        Assert.Equal((c_Other + 1, (true, false, false)), (tag.SlitherID, Shown()));

        (bool Head, bool Frame, bool Title) Shown() =>
            (tag.m_HeadIcon!.Owner.Active, tag.Owner.GetBelow<VipKuang>() != null, tag.Owner.GetBelow<TitlePrefab>()?.Owner.GetBelow<Image>() != null);
    }

    [Fact]
    public void Memory_is_given_back_as_a_match_begins_and_not_between_two_lives()
    {
        int times = 0;
        void Count() => times++;
        // The handler is taken off in the finally block even if a check fails, or it would stay on
        // the event after the test.
        Application.MemoryReleased += Count;
        try
        {
            OpenWithOwnSnake();
            // This begins a second life within the same match; the count must stay at the 1 from
            // the opening.
            Tell(new RpcReSpawn { playerID = Own, playerNameInfo = Name(Own, team: 1) });
            Place(Own, new Vector2(c_Radius));
            Wait(1);
            Assert.Equal((false, 1), (InGameUI.Inst!.IsBlack(), times));
        }
        finally { Application.MemoryReleased -= Count; }
    }

    [Fact]
    public void A_crown_sits_over_the_name_or_on_a_head_that_looks_down()
    {
        OpenWithOwnSnake();
        // Both heads lie at the same height, c_Radius + 1, so the difference measured below comes
        // from where the crowns are put.
        Place(c_Other, new Vector2(c_Radius - 1, c_Radius + 1));
        Place(c_Other + 1, new Vector2(c_Radius + 1), body: Vector2.UnitY);
        Tell(new RpcRankSync { topRanks = [new() { id = c_Other, score = 9 }, new() { id = c_Other + 1, score = 8 }] });
        Wait(.2);
        List<UIStateImage> crowns = [.. Hud<InGameAnchoredRankUI>().Owner.GetAllBelow<UIStateImage>().OrderBy(static crown => crown.State)];
        Assert.InRange(crowns[0].Owner.AnchoredPosition.Y - crowns[1].Owner.AnchoredPosition.Y, 60, 140);
    }

    [Fact]
    public void A_frame_leaves_no_garbage_while_banners_wait()
    {
        OpenWithOwnSnake();
        for (int i = 0; i < 5; i++) Hud<InGameSlogans>().EnqueueBottomSlogan("", "");
        Wait(2);
        Assert.Equal(0, Allocated(10));
    }

    [Fact]
    public void Slogans_take_their_turns_and_ranks_are_not_praised_too_often()
    {
        OpenWithOwnSnake();
        InGameSlogans slogans = Hud<InGameSlogans>();
        // Rank 1 and eleven kills right at the start must raise no banner; such events are praised
        // only after the wait that follows.
        Stand(kills: 0, rank: 1);
        Stand(kills: 9);
        Stand(kills: 11);
        Assert.Null(Shown());
        Wait(17);
        // These four messages give three banners, the one for kills before those for ranks. The
        // second rise to rank 1 comes too soon after the first to be praised again.
        Stand(kills: 20, rank: 8);
        Stand(kills: 20, rank: 1);
        Stand(kills: 20, rank: 2);
        Stand(kills: 20, rank: 1);
        foreach (string? title in new[] { slogans.m_TopKillTipsSlogans[1].title, slogans.m_EnterTopTen.title, slogans.m_TopOne.title, null })
        {
            Assert.Equal(title, Shown());
            Wait(3.05);
        }

        // The ranking is up to a second older than the own place, and a place can be lost before its banner's turn.
        Stand(kills: 20, rank: 12);
        Wait(16);
        // The own snake is missing from this ranking, so its rank of 9 is not praised yet.
        Tell(new RpcRankSync { topRanks = [new() { id = c_Other }], totalPlayerNum = 20 });
        Stand(kills: 20, rank: 9);
        Assert.Null(Shown());
        Tell(new RpcRankSync { topRanks = [new() { id = c_Other }, new() { id = Own }], totalPlayerNum = 20 });
        Stand(kills: 30, rank: 9);
        Assert.Equal(slogans.m_TopKillTipsSlogans[2].title, Shown());
        // Rank 12 comes while the banner for the kills is still up, so the one for the top ten is
        // dropped before its turn.
        Stand(kills: 30, rank: 12);
        Wait(3.05);
        Assert.Null(Shown());

        string? Shown() => slogans.m_Efrfect.GetAllBelow<InGameSlogonBottom>().SingleOrDefault()?.m_Title.Value;
    }

    [Fact]
    public void The_banner_of_a_kill_and_what_a_talent_makes_of_it_wait_for_each_other()
    {
        LocalPlayerDatabase.PlayerInfo!.publicInfo.levelInfo.level = 5;
        OpenWithOwnSnake();
        Stand(kills: 1);
        Tell(new RpcTalentedSkillSetOff { skillIDs = [201901] });
        HashSet<string> seen = [];
        // The texts are collected every third step for six seconds of game time. Two at once would
        // be joined by "and" and make a further entry, so the three expected ones show that they
        // took turns.
        for (double end = Clock.Time + 6; Clock.Time < end; Step(3))
            seen.Add(string.Join(" and ", new[]
            {
                Hud<InGameSlogans>().m_BottomEffectRect.GetBelow<InGameSlogonBottom>()?.m_Title.Value,
                Hud<InGameTalentedSkillUI>().m_Told.Children.FirstOrDefault(static told => told.Active && told.Name != "PromptPane")?.Get<Text>()?.Value,
            }.OfType<string>()));
        Assert.Equal(["", "第一次淘汰", "长度 +50"], seen.Order(StringComparer.Ordinal));
    }

    [Fact]
    public void The_edge_is_red_while_a_team_is_about_to_win_the_gem_battle()
    {
        Open(GamePlayMode.GEM_BATTLE, scene: "GemBattle");
        Tell(new RpcSysInfoWords { wordID = Hud<InGameImediatCountDown>().m_CountDownInfos[0].ID, paramList = ["4", "2"] });
        Wait(1.1);
        Assert.True(InGameBattleRoyaleWarningUI.Inst!.m_Ground.Active);
        Wait(4);
        Assert.False(InGameBattleRoyaleWarningUI.Inst.m_Ground.Active);
    }

    [Fact]
    public void The_first_match_of_the_arena_tells_what_its_cups_are_for()
    {
        foreach (bool told in (bool[])[true, false])
        {
            Open(GamePlayMode.SINGLEARENA, scene: "SingleArena");
            Assert.Equal(told, Hud<InGameMedalInfoUI>().m_WinTargetTip!.Active);
        }
    }

    [Fact]
    public void A_new_player_is_told_of_a_length_once_in_each_life()
    {
        LocalPlayerDatabase.PlayerInfo!.publicInfo.levelInfo.level = 5;
        OpenWithOwnSnake();
        Assert.Equal("长度超过500", Grow(501));
        Assert.Null(Grow(502));
        Tell(new RpcKiller());
        Assert.Equal("长度超过500", Grow(503));
        // A feast passes several at once.
        Tell(new RpcKiller());
        // A length of 3100 passes 500 and 3000 in one step, and just the highest is told; 3200
        // passes nothing new.
        Assert.Equal("长度超过3000", Grow(3100));
        Assert.Null(Grow(3200));

        string? Grow(int length)
        {
            // Waiting first lets the slogan of the call before run out, or it would be read again.
            Wait(3.1);
            Stand(kills: 0, score: length);
            return Hud<InGameSlogans>().m_BottomEffectRect.GetBelow<InGameSlogonBottom>()?.m_Title.Value;
        }
    }

    [Theory]
    [InlineData(69, true)]
    [InlineData(67, false)]
    // Who is hit by the bat does not speed up.
    [InlineData(105, false)]
    public void The_wind_blows_as_long_as_a_prop_speeds_the_own_snake_up(byte prop, bool speeds)
    {
        OpenWithOwnSnake();
        NameInfo own = Name(Own, 1);
        // The prop ends after 3 seconds, so a wind that blows at 2.5 must have stopped at 3.2; for
        // the other props it is absent both times.
        own.propsInfo = [new() { type = prop, endTimeStamp = UtcTimeStamp.Now + 3 }];
        Tell(new RpcNameSync { names = [own] });
        Wait(2.5);
        Assert.Equal(speeds, Hud<InGameScreenEffects>().Owner.Find("Wind")!.Active);
        Wait(.7);
        Assert.False(Hud<InGameScreenEffects>().Owner.Find("Wind")!.Active);
    }
}

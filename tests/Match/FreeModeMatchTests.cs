/*
 * Plays matches of five modes from the lobby's tile to their award: large head, free battle, skill
 * mess, single arena and timed match. The tests drive the client's pages with OpenTile, Press,
 * Type and Top, and reach into the servers' state with ChangeAccount for what a player would have
 * to fight or wait for. The usual path is UntilPlaying, WinAndEnd, GoToLastPage and GoBackToLobby,
 * in this order, because a helper expects the page that the one before it has left on top. The
 * settings of a mode outlive a match, so a test that plays twice sets the seconds again. Two tests
 * of the timed match do without pages and call TimedMatch.Admit on the world.
 */
using Backend;
using Engine;
using Game;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Tests;

/// <summary>Base of the journeys through the modes that are played like free play.</summary>
public abstract class FreeModeMatchTest : ModeMatchTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the mode has its six seats before the test's
    /// body opens a tile. A null for running, as the arena gives, goes on to the base as it is.
    /// </summary>
    protected FreeModeMatchTest(string? running, GamePlayMode mode, SpecialGameType variant = SpecialGameType.DEFAULT) : base(running) =>
        MatchServer.Mode(mode, variant).Seats = 6;

    /// <summary>The player defeats all others, and the time is up before they are back.</summary>
    protected void WinAndEnd() => ChangeAccount(_ =>
    {
        // The player grows before the others die and is named as the one who defeats them, so it
        // leads by length as well as by kills.
        Own.Grow(5000);
        foreach (Seat seat in Match.Seats.Where(seat => seat != Own)) Match.Kill(seat, Own);
        // This zero stays with the mode after the match. Whoever starts another match of it must
        // set the seconds again first, or that match has no time to run.
        Match.Mode.Seconds = 0;
    });

    /// <summary>
    /// Goes on by one click a second until the button back to the lobby shows. After 40 rounds the
    /// summary is returned even without the button, so it is the caller's next step that fails.
    /// </summary>
    protected InGameSummaryUI GoToLastPage()
    {
        InGameSummaryUI summary = Top<InGameSummaryUI>();
        for (int second = 0; second < 40 && !summary.m_GoBackLobbyButton!.Active; second++)
        {
            // A prize lies over the summary and has to be closed before clicks on the summary
            // count again, so a round does one or the other.
            if (Lobby.CurrentPopup() is { } prize) prize.GoBack();
            else summary.OnClickAnyPlace();
            Wait(1);
        }
        return summary;
    }

    /// <summary>
    /// Needs the last page of the summary, where the button is active, so GoToLastPage comes before
    /// it.
    /// </summary>
    protected void GoBackToLobby()
    {
        Press("GoBackLobbyButton");
        UntilLobby();
    }

    /// <summary>
    /// Closes prizes and shows the next item in turn, once a second, until the chest's page is gone
    /// or 40 seconds have passed.
    /// </summary>
    protected void OpenChest()
    {
        BoxOpenUI chest = Top<BoxOpenUI>();
        for (int second = 0; second < 40 && chest.Owner.Active; second++)
        {
            Wait(1);
            // The chest may have closed during the second just waited, which is why it is asked
            // again before the next item is shown.
            if (Lobby.CurrentPopup() is { } prize) prize.GoBack();
            else if (chest.Owner.Active) chest.ShowItem();
        }
    }
}

public class LargeHeadMatchTests() : FreeModeMatchTest(nameof(OpenModuleType.LargeHeadModeIntro), GamePlayMode.SINGLE, SpecialGameType.LARGE_HEAD)
{
    [Fact]
    public void From_its_tile_a_match_is_won_its_award_is_taken_and_the_next_begins()
    {
        // The grade from before the match is compared with the new one below: a first place in
        // this mode leaves it as it was.
        int grade = PlayerInfo!.publicInfo.grade;
        OpenTile("heads");
        Press("Start", Top<GamePlayIntroUI>().Owner);
        UntilPlaying();
        Until("the banner says what counts", static () => InGameCommonSlogans.Inst!.m_EffectPos.Children.Count == 1, 8);
        WinAndEnd();
        GoToLastPage();
        Assert.Equal((1, grade), (GameRuntimeMP.GameOverSelfRank!.destroyRank.rank, GameRuntimeMP.GameRewards!.newGrade));

        // Read only after the summary's last page, so what the match itself paid is not mixed with
        // the 300 of the award.
        int gold = PlayerInfo!.gold;
        Press("Take");
        Settle();
        Assert.Equal((gold + 300, "1 / 3"), (PlayerInfo.gold, Lobby.Top!.Owner.GetBelow<GamePlayAwardItem>()!.m_ProgressValue.Value));

        // WinAndEnd has left the mode with no seconds, and the match that "Again" starts takes its
        // time from there.
        Match.Mode.Seconds = 180;
        Press("Again");
        UntilPlaying();
        // The ID shows that this is a second match, and the flag that the variant was kept on the
        // way through "Again".
        Assert.Equal((2, true), (Match.ID, GameRuntimeMP.IsLargeHeadMode));
    }

    [Fact]
    public void Of_two_banners_of_one_type_the_newer_plays_first_and_the_older_two_seconds_later()
    {
        MatchStage.Enter("heads");
        UntilPlaying();
        // The mode's own opening banner has to be gone by now, because the lists below allow for
        // no banner but the two queued here.
        Wait(9);
        InGameCommonSlogans banners = InGameCommonSlogans.Inst!;
        (InGameCommonSlogans.CommonSlogan older, InGameCommonSlogans.CommonSlogan newer) = (banners.m_Slogans[1], banners.m_Slogans[2]);
        // The older type goes in first, so an order by arrival would fail the test.
        banners.TryAddToQueue(new() { wordID = older.msgID });
        banners.TryAddToQueue(new() { wordID = newer.msgID });
        // The two looks are at 1.9 and 2.2 seconds, on either side of the two seconds between
        // banners. At the second look both are there, the newer still in front.
        Wait(1.9);
        Assert.Equal([newer.slogan!.Name], banners.m_EffectPos.Children.Select(static banner => banner.Name));
        Wait(.3);
        Assert.Equal([newer.slogan.Name, older.slogan!.Name], banners.m_EffectPos.Children.Select(static banner => banner.Name));
    }

    [Fact]
    public void Who_waits_while_the_mode_closes_is_sent_back()
    {
        OpenTile("heads");
        Press("Start", Top<GamePlayIntroUI>().Owner);
        // The player must already be waiting when the calendar turns, or there would be nobody to
        // send back.
        Top<GamePlayMatchUI>();
        ChangeAccount(_ => Servers.World.Calendar.TurnTo(nameof(OpenModuleType.BioIntro), null));
        Until("the player is told", () => Tip == Localization.MessTimeOver, 5);
        Top<GamePlayIntroUI>();
        // The page shows only the client's side. The server must have dropped the player from its
        // queue too, or a match could still be made for somebody who has left.
        Assert.Null(Servers.World.MatchServer.Queue.Of(LocalDataCenter.MyRoleID));
    }
}

public class FreeBattleMatchTests() : FreeModeMatchTest(nameof(OpenModuleType.SingleFree2ModeIntro), GamePlayMode.SINGLE, SpecialGameType.SINGLE_2)
{
    static InGameLevelUpPopup Choice => InGameLevelUpPopup.Inst!;
    /// <summary>
    /// Offer and Chosen are unpacked anew from the seat's parameters at each use, so a value needed
    /// later is copied first. Chosen has four places, with 0 for an empty one, and the first three
    /// of Offer are what can be taken.
    /// </summary>
    int[] Offer => FreeBattleTable.Unpack(Own.Get(ParamKey.FreeBattle_Skill_Sel));
    int[] Chosen => FreeBattleTable.Unpack(Own.Get(ParamKey.FreeBattle_Skills));

    [Fact]
    public void From_its_tile_one_skill_is_chosen_by_key_and_the_next_by_the_clock()
    {
        OpenTile("levels");
        Press("Start", Top<SingleFree2IntroUI>().Owner);
        UntilPlaying();
        Until("skills are offered", static () => Choice.GetShowingState());
        // Kept before the key is pressed, as the offer may change once a skill is taken. Key 2
        // stands for index 1.
        int second = Offer[1];
        Type(Key.D2);
        // The second key comes when the choice is already made. It must not replace the skill or
        // fill another place, so Chosen still ends in three zeros.
        Type(Key.D1);
        Until("the skill is in the bar", static () => InGameLevelNSkillUI.Inst!.GetActiveIndex() == 1, 5);
        Assert.Equal([second, 0, 0, 0], Chosen);

        // A prop that ends takes back no more than it gave.
        const int EagleEye = 15, Telescope = 63;
        InGameScene scene = InGameScene.Inst!;
        // The view before either effect, as the product of both factors, is the measure for the
        // check below.
        float view = scene.m_ExtraViewSize * scene.m_CamaraViewFactor;
        Scenes.GetAll<InGameBattleLevel>()[0].ExcuteSkillEnter(EagleEye);
        ChangeAccount(_ => Match.Part<Props>()!.Give(Own, Telescope, 4));
        Until("more is seen", () => scene.m_CamaraViewFactor > 1, 1);
        Until("the telescope is gone", () => scene.m_CamaraViewFactor == 1, 6);
        // The skill's gain lasts and sits in the extra view size, 1.4 times the view from before.
        // The prop's gain sat in the factor, which is back at 1, so the one must not have been
        // undone with the other.
        Assert.Equal(view * 1.4f, scene.m_ExtraViewSize, .001f);

        // Five kills are added to the count directly, which brings the offer of level 6 without a
        // fight.
        ChangeAccount(_ => Own.Life!.totalKillCount += 5);
        Until("the sixth level's are offered", static () => Choice.GetShowingState() && Choice.GetLevel() == 6, 5);
        int[] offer = Offer;
        // After 19 seconds the second place is still empty, and within 6 more it is filled, so the
        // clock chooses some 19 to 25 seconds after the offer was seen.
        Wait(19);
        Assert.Equal(0, Chosen[1]);
        Until("one is taken for the player", static () => InGameLevelNSkillUI.Inst!.GetActiveIndex() == 2, 6);
        Assert.Contains(Chosen[1], offer[..3]);

        WinAndEnd();
        // It leads to the mode's page, and not to the lobby.
        Assert.Equal(Localization.GoBack, GoToLastPage().m_GoBackText!.Value);
        GoBackToLobby();
        Settle();
        // The page is opened again by its module, because its red point is what tells of the award
        // that the match has earned.
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.SingleFree2ModeIntro);
        Until("an award waits", () => Top<SingleFree2IntroUI>().m_RedPoint.Active, 5);
    }
}

public class SkillMessMatchTests() : FreeModeMatchTest(nameof(OpenModuleType.SkillMessRoom), GamePlayMode.MESS)
{
    [Fact]
    public void From_its_tile_a_skill_is_used_and_the_match_brings_a_chest()
    {
        OpenTile("ModeMess");
        Press("Start", Top<SkillMessRoomUI>().Owner);
        UntilPlaying();
        ChangeAccount(_ =>
        {
            // The slots are emptied first, so that the bomb is the only skill and lies under Q.
            SkillSlots skills = ((SkillMess)Match.Rules).Skills;
            skills.Of(Own).Skills.Clear();
            skills.Give(Own, LocalResources.SkillTable.Get(SkillBalls.BallOf(SkillKind.Bomb).SkillID));
        });
        Wait(3);
        int used = Own.Tally.SkillsUsed;
        Type(Key.Q);
        Until("the bomb is laid", () => Own.Tally.SkillsUsed == used + 1, 2);

        WinAndEnd();
        // Has to be seen before GoToLastPage, whose clicks lead away from these results.
        Until("the results say that the mode has no grade", static () => Scenes.Find("NotHere") is { Active: true });
        GoToLastPage();
        GoBackToLobby();
        SkillMessAwardUI awards = Top<SkillMessAwardUI>();
        // Read after the match has been paid, so the 150 below come from the chest alone.
        int gold = PlayerInfo!.gold;
        Press("Open", awards.Owner);
        OpenChest();
        // The client's own record must say that the chest is open before its gold is compared.
        Until("the chest is open", static () => SkillMessInfo!.awards[0].awardType == BoxAwardItem.Opened);
        Assert.Equal(gold + 150, PlayerInfo!.gold);
    }
}

public class SingleArenaMatchTests() : FreeModeMatchTest(null, GamePlayMode.SINGLEARENA)
{
    /// <summary>
    /// Looked up at each use, because the test below puts a new run into the account.
    /// </summary>
    ArenaRun Run => Me.arenaRun;

    [Fact]
    public void A_run_is_bought_a_match_is_won_one_that_is_left_is_lost_and_its_chest_is_opened()
    {
        int tickets = 0;
        // With a blank run the player has to join anew, and the tickets are counted at the same
        // moment, so the one that is missing afterwards is the price of joining.
        ChangeAccount(me => (me.arenaRun, tickets) = (new ArenaRun(), me.Amount(SingleArena.Ticket)));
        OpenTile("ModeArena");
        Press("Join");
        Press("ButtonGameStart");
        Assert.Equal((tickets - 1, 0), (MySingleArenaInfo!.ticketCount, MySingleArenaInfo.winCount));
        UntilPlaying();
        WinAndEnd();
        Assert.True(Top<InGameSummarySingleArenaResult>().Owner.Active && GameRuntimeMP.GameRewards!.win);
        GoToLastPage();
        GoBackToLobby();
        SingleArenaUI page = Top<SingleArenaUI>();
        Until("the win is counted up", () => page.m_WinCount.Value == "1", 3);

        (Match.Mode.Seconds, Run.losses) = (180, ArenaRun.MostLosses - 1);
        // The mode has its seconds back after WinAndEnd, and the run is one loss short of its end.
        // Leaving this match is therefore the loss that ends the run and frees the chest.
        Press("ButtonGameStart");
        UntilPlaying();
        // The click only warns that leaving counts as a loss. It is BackToLobby below that leaves.
        Scenes.GetAll<InGameBackToLobbyUI>().Single().OnButtonClicked();
        Assert.Equal(Localization.TipsBackToLobbyLoss, Tip);
        InGameScene.Inst!.BackToLobby();
        UntilLobby();
        Top<SingleArenaUI>();
        int diamonds = PlayerInfo!.diamonds;
        Press("BoxButton");
        OpenChest();
        Assert.Equal((diamonds + 5, false), (PlayerInfo!.diamonds, Run.isEntered));
        // The run was closed with its chest, and on the new day the page leads to the entry for
        // another.
        PassMidnight();
        Wait(2);
        Press("AgainButton");
        Top<SingleArenaEnterUI>();
    }

    [Fact]
    public void An_entry_that_fails_is_tried_again()
    {
        OpenTile("ModeArena");
        Press("ButtonGameStart");
        // The error must arrive while the entry is under way, so the test waits for that state
        // before it raises the error by hand.
        Until("the match is being entered", static () => EnterMainGame.Inst!.m_Starting);
        EnterMainGame.Inst!.OnSystemError(0);
        Until("the player is told", static () => Message == Localization.TimeoutAndNeedRetryTips, 2);
        Press("Ok");
        UntilPlaying();
    }

    [Fact]
    public void Who_looks_at_a_run_at_midnight_can_go_on_with_it()
    {
        OpenTile("ModeArena");
        Top<SingleArenaUI>();
        // The old closing time is kept, since a later one is the sign that the new day's record
        // has reached the client. The button is pressed only then.
        int closes = MySingleArenaInfo!.endTime;
        PassMidnight();
        Until("the new day's hours are known", () => MySingleArenaInfo.endTime > closes);
        Press("ButtonGameStart");
        UntilPlaying();
    }
}

public class TimedMatchTests() : FreeModeMatchTest(Schedule.TimedMatch, GamePlayMode.MATCH)
{
    /// <summary>
    /// One row for each reason to refuse: the day's matches are used up, there are no beans on the
    /// day of the final, and the final is over. In the third row nothing is played or cleared, so
    /// the stage alone can be the reason.
    /// </summary>
    [Theory]
    [InlineData("TimedMatch", TimedMatch.MatchesADay, false)]
    [InlineData("TimedMatch:2", 0, true)]
    [InlineData("TimedMatch:3", 0, false)]
    public void No_seat_is_given_after_the_day_s_matches_without_a_place_in_the_final_or_after_it(string stage, int played, bool noBeans) => ChangeAccount(me =>
    {
        World world = Servers.World;
        // Admit is given only the world, so the account it is to judge has to be set there by
        // hand.
        world.Me = me;
        world.Calendar.TurnTo(stage, null);
        me.CountToday(nameof(TimedMatch), played);
        if (noBeans) me.Run(nameof(TimedMatch)).counts.Clear();
        Assert.Throws<Refusal>(() => TimedMatch.Admit(world));
    });

    [Fact]
    public void Of_equals_at_the_last_place_the_player_goes_to_the_final() => ChangeAccount(me =>
    {
        World world = Servers.World;
        world.Me = me;
        world.Calendar.TurnTo("TimedMatch:2", null);
        // The others' beans without today's, best first. Were there 3 finalists and beans of 90,
        // 70, 50 and 40, the player would get 50 and tie with the third.
        int[] beans = [.. People.RoleIDs.Select(roleID => TimedMatch.BeansInAll(world, roleID) - TimedMatch.BeansToday(world, roleID)).OrderDescending()];
        me.Run(nameof(TimedMatch)).counts.Clear();
        me.Run(nameof(TimedMatch)).Add("0", beans[TimedMatch.Finalists - 1]);
        TimedMatch.Admit(world);
        // Admit has thrown no Refusal and has counted the match for today.
        Assert.Equal(1, me.Today(nameof(TimedMatch)));
    });

    [Fact]
    public void Who_has_no_place_in_the_final_reads_so_at_its_grey_button()
    {
        ChangeAccount(me =>
        {
            Servers.World.Calendar.TurnTo("TimedMatch:2", null);
            // Without beans there is no place in the final, so the page shows the button named
            // "Failed".
            me.Run(nameof(TimedMatch)).counts.Clear();
        });
        OpenTile("TimedMatchTile");
        Press("Failed", Top<MatchUI>().Owner);
        Wait(1);
        // A tip is all that appears. A message box would make the first value something other than
        // null.
        Assert.Equal((null, Localization.MatchFailFinal), (Message, Tip));
    }

    [Fact]
    public void The_last_match_of_a_day_brings_beans_and_the_final_s_day_gold_and_a_chest()
    {
        // One match is left for today, so this one reaches the limit, and the ranks page must
        // offer no other.
        ChangeAccount(me => me.CountToday(nameof(TimedMatch), TimedMatch.MatchesADay - 1));
        OpenTile("TimedMatchTile");
        SceneObject today = Top<MatchUI>().m_TopRankContent;
        Until("the day's best are there with their beans", () => today.Children.Count(static best => best.Get<MatchTopRankItem>()!.m_Beans.Owner.Active) == 4, 2);
        Press("Start", Top<MatchUI>().Owner);
        UntilPlaying();
        Scenes.GetAll<InGameBackToLobbyUI>().Single().OnButtonClicked();
        // The click only warns, in other words than the arena's, and the match goes on.
        Assert.Equal(Localization.TipsBackToLobbyTry, Tip);
        WinAndEnd();
        Assert.Equal("1", Top<InGameMatchOver>().m_SelfRankText.Value);
        Press("ContinueButton");
        InGameMatchRankUI ranks = Top<InGameMatchRankUI>();
        Wait(2);
        Assert.Equal(("x100", true, false), (ranks.m_RewardCount.Value, ranks.m_LeftRounds.m_ReachLimit.Active, ranks.m_ContiueButton.Active));
        GoBackToLobby();
        Settle();

        // Read after the day's match is settled. The 900 beans on the summary then become 900
        // gold.
        int gold = PlayerInfo!.gold;
        ChangeAccount(_ => Servers.World.Calendar.TurnTo($"{Schedule.TimedMatch}:2", null));
        OpenTile("TimedMatchTile");
        Assert.Equal("900", Top<MatchSummaryUI>().m_BeansNum.Value);
        Press("Ok", Lobby.Top!.Owner);
        Assert.Equal(gold + 900, PlayerInfo!.gold);
        Press("Awards", Lobby.Top!.Owner);
        Press("ReceiveBtn");
        OpenChest();
        Press("Awards", Top<MatchUI>().Owner);
        Until("the chest is taken", () => Top<MatchRankAwardUI>().m_ReceivedBtn.Active, 5);
    }
}

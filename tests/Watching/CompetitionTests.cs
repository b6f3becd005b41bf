/*
 * Plays the official competition from both ends: through the lobby page, its matches and popups,
 * and directly on the server's Competition, where results are counted, admitted and paid. Tests
 * reach a stage by setting the date before a restart, by turning the calendar to a stage, or by
 * moving the clock past an end. Account changes run inside ChangeAccount, while Until steps the
 * game until the client shows the outcome. DryRun stands in for a match where only its payment
 * matters.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The official competition, from its tile to its prizes.</summary>
public class CompetitionTests() : PlayingTest(new Scenario { Event = nameof(OpenModuleType.OfficialCompetition) })
{
    // Glory is an item ID, looked up both in the account's amounts and in the letters' items. The
    // other is a number of days: added to today's date it leads from the battle royale edition to
    // the one played as SINGLE.
    const int c_Glory = 34, c_UntilFreePlay = 42;

    Competition Competition => Servers.World.Competition;
    // Null while there is no lobby or another page is on top, so Until can poll it during a change
    // of scene.
    static OfficialCompetitionUI? Page => UILobby.Current?.CurrentPage()?.Owner.Get<OfficialCompetitionUI>();

    /// <summary>A match of <see cref="Service.Me"/> has just ended.</summary>
    internal static void Play(Competition competition, int place) =>
        competition.Count(new(), place, new(), new Match(id: 1, competition.Running!.Kind, seats: [], seed: 1));

    // Goes by way of the page of game modes, since the competition is entered by its tile there.
    // It needs a lobby that is already up.
    void OpenPage()
    {
        JumpModuleManager.Inst!.JumpModule(OpenModuleType.MoreGameMode);
        Press("ModeCompetition");
        Until("the page is open", static () => Page != null);
    }

    [Theory]
    [InlineData(c_UntilFreePlay, GamePlayMode.SINGLE), InlineData(0, GamePlayMode.BATTLEROYALE)]
    public void A_match_brings_points_and_leads_back_to_the_page(int daysLater, GamePlayMode mode)
    {
        Date = Clock.Utc().AddDays(daysLater);
        Restart();
        StartGame();
        // Six seats and eight seconds let the match end well within the 40 allowed for its
        // payment.
        MatchModeInfo row = MatchServer.Mode(mode, SpecialGameType.OFFICIAL_COMPITITION);
        (row.Seats, row.Seconds) = (6, 8);
        OpenPage();
        Press("EnterGame");
        Until("the match is paid", static () => GameRuntimeMP.GameRewards != null, 40);
        int points = GameRuntimeMP.GameRewards!.officialScore;
        // The two modes report the place in different messages. Points are then checked against
        // Edition.PointsFor for that place, so the test holds whatever place the player reaches.
        int place = mode == GamePlayMode.SINGLE ? GameRuntimeMP.GameOverSelfRank!.compositeRank : GameRuntimeMP.BattleRoyaleOver!.rank;
        Assert.Equal((mode, Edition.PointsFor(place)), (GameRuntimeMP.PlayMode, points));
        Until("the results are shown", () => mode == GamePlayMode.SINGLE ? InGameSummaryUI.Inst != null
            : Lobby.CurrentPage()?.Owner.Get<InGameBattleRoyaleOver>() != null, 10);
        if (mode == GamePlayMode.SINGLE)
        {
            Wait(1);
            InGameSummaryUI.Inst!.GotoPage(3);
            Step(2);
            Assert.Equal(7, InGameSummaryUI.Inst.CurrentPage!.Owner.GetAllBelow<InGameOtherResultItem>().Count);
            Press("GoBackLobbyButton");
        }
        else InGameScene.Inst!.BackToLobby();
        // The account begins without matches, so after one the page's total equals that match's
        // points and the round reads 1.
        Until("the page shows the points", () => Page?.m_Score.Value == $"{points}" && Page.m_Round.Value == "1");
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Free_play_leads_back_to_the_page_also_when_it_is_left_early_or_ends_after_the_hours(bool early)
    {
        Date = Clock.Utc().AddDays(c_UntilFreePlay);
        Restart();
        StartGame();
        MatchServer.Mode(GamePlayMode.SINGLE, SpecialGameType.OFFICIAL_COMPITITION).Seats = 6;
        OpenPage();
        Press("EnterGame");
        Until("the snake moves", static () => InGameSceneMP.Inst != null && PlayerController.Inst is { SlitherBody: { Visible: true, Length: > 0 } }, 40);
        if (early)
        {
            // Keys are typed only once the black cover and the loading tips are gone; the snake
            // may move before that.
            Until("the arena is uncovered", static () => !InGameUI.Inst!.IsBlack() && LoadingGameTips.Inst == null);
            Type(Key.Escape);
            Step(2);
            Type(Key.Escape);
        }
        else
        {
            // Sixty seconds past the end of the opening hours, so the way back must work though
            // the mode has closed meanwhile.
            TurnClockTo(LocalPlayerDatabase.Settings!.GetGamePlayTime(GamePlayMode.OFFICIAL_COMPITITION, SpecialGameType.DEFAULT)!.endDate + 60);
            InGameScene.Inst!.BackToLobby();
        }
        UntilLobby();
        Until("the page is there again", static () => Page != null);
    }

    // No suffix turns the calendar to the first stage, :2 and :3 to the later ones. The second
    // asks for the best 32 of the stage before, the third for the best 8.
    [Theory]
    [InlineData("", "以上"), InlineData(":2", "海选赛前32名"), InlineData(":3", "晋级赛前8名")]
    public void Each_stage_says_who_may_play_in_it(string stage, string required)
    {
        EnterLobby();
        Servers.World.Calendar.TurnTo($"{OpenModuleType.OfficialCompetition}{stage}", null);
        OpenPage();
        Until("the schedule is there", static () => Page!.m_EnterRequire.Value != "", 3);
        Assert.EndsWith(required, Page!.m_EnterRequire.Value);
    }

    [Fact]
    public void Who_waits_on_its_page_for_the_end_reads_the_final_places()
    {
        EnterLobby();
        Servers.World.Calendar.TurnTo($"{OpenModuleType.OfficialCompetition}:3", null);
        OpenPage();
        Until("the awards are there", static () => Page!.m_AwardRows.Children.Count > 0);
        Assert.Equal(OfficialCompetitionUI.Board.Awards, Page!.m_LTState.State);

        // The page stays open and nothing is pressed: it must change from awards to results by
        // itself when the end is reached.
        TurnClockTo(OfficialCompetitionUI.GetCurrentGameData()!.endTimestamp);

        Until("the final places are there", static () => Page!.m_LTState.State == OfficialCompetitionUI.Board.Results, 10);
    }

    [Fact]
    public void Whoever_looks_at_the_competition_hears_how_a_stage_has_ended()
    {
        EnterLobby();
        ChangeAccount(me =>
        {
            Play(Competition, place: 1);
            // Something else has greeted since the login, and the result waits for its turn.
            me.greeting = Greeting.NoticeCenter;
        });
        OpenPage();
        Until("the schedule is there", static () => Page!.m_EnterRequire.Value != "", 3);

        // The popup has to come from the open page, as no button is pressed after the clock is
        // turned.
        TurnClockTo(OfficialCompetitionUI.GetCurrentGameData()!.endTimestamp);

        Until("the result is told", static () => CommonRewardPopupUI.Inst is { Owner.Active: true }, 10);
    }

    [Fact]
    public void The_final_is_played_against_the_others_who_have_reached_it()
    {
        EnterLobby();
        Servers.World.Calendar.TurnTo($"{OpenModuleType.OfficialCompetition}:3", null);
        Edition edition = Competition.Running!;

        // Everybody in the queue is tested with MayPlay, and exactly eight pass, as many as the
        // stage before lets through.
        uint[] opponents = [.. Servers.World.MatchServer.Queue.Open(edition.Kind, LocalDataCenter.MyRoleID).Everybody];

        Assert.Equal(8, opponents.Count(edition.MayPlay));
    }

    [Fact]
    public void Free_play_is_won_by_the_score_and_not_by_the_length()
    {
        EnterLobby();
        DryRun run = new(MatchServer.Mode(GamePlayMode.SINGLE, SpecialGameType.OFFICIAL_COMPITITION), grade: 1, seed: 1);
        // Half a second leaves hardly any time to grow, so a win can come only from the 500 kills.
        // They are set before the death, and the standings are updated before Pay reads them.
        run.Play(.5f);
        run.Player.Life!.totalKillCount = 500;
        run.Match.Kill(run.Player, null);
        run.Match.Standings.Update();

        ChangeAccount(_ => Assert.True(run.Match.Rules.Pay(Servers.World, run.Player).win));
    }

    [Fact]
    public void A_match_counts_for_the_stage_in_which_it_began()
    {
        EnterLobby();
        DryRun run = new(MatchServer.Mode(GamePlayMode.SINGLE, SpecialGameType.OFFICIAL_COMPITITION), grade: 1, seed: 1);
        run.Play(5);
        // The match is begun in the first stage and paid three seconds after that stage's end. Its
        // record must still carry stage 0, as stages are counted from zero here.
        TurnClockTo(Competition.Running!.Games[0].endTimestamp + 3);

        ChangeAccount(me =>
        {
            Assert.True(run.Match.Rules.Pay(Servers.World, run.Player).officialScore > 0);
            Assert.Equal(0, Assert.Single(me.competitionMatches).stage);
        });
    }

    // Five seconds of play may bring 1 to 5 coins but no glory, whatever place an early exit
    // happens to give. Glory is read again for each mode, since both are paid to the same account.
    [Fact]
    public void Who_is_out_at_once_has_earned_next_to_nothing_by_a_place()
    {
        EnterLobby();
        foreach (MatchModeInfo mode in new[] { TeamRoyale.ModeFor(SpecialGameType.OFFICIAL_COMPITITION), MatchServer.Mode(GamePlayMode.BIOHAZARD) })
        {
            DryRun run = new(mode, grade: 1, seed: 1);
            run.Play(5);
            ChangeAccount(me =>
            {
                int glory = me.Amount(c_Glory);
                Assert.InRange(run.Match.Rules.Pay(Servers.World, run.Player).rewardCoins, 1, 5);
                Assert.Equal(glory, me.Amount(c_Glory));
            });
        }
    }

    [Fact]
    public void Who_comes_back_during_the_next_edition_hears_nothing_of_the_last_as_if_it_were_this_one()
    {
        EnterLobby();
        ChangeAccount(_ => Play(Competition, place: 30));
        // One whole cycle after the second stage's start: the same point in the next edition,
        // where a result of the first stage would be due. The old match must not be taken for it,
        // so Result refuses.
        TurnClockTo(Competition.Running!.Games[1].startTimestamp + Schedule.Weeks * Schedule.WeekSeconds);

        ChangeAccount(_ => Assert.Throws<Refusal>(() => Competition.Result(new())));
    }

    [Theory]
    [InlineData(1, true), InlineData(30, false)]
    public void The_best_three_matches_decide_who_goes_on_and_each_stage_is_paid_once(int place, bool goesOn)
    {
        EnterLobby();
        int glory = 0;
        ChangeAccount(me =>
        {
            for (int i = 0; i < 5; i++) Play(Competition, place);
            // Five equal matches are played but only three count, so the score is three times the
            // points for the place, not five.
            Assert.Equal(3 * Edition.PointsFor(place), Competition.Running!.ScoreOf(me.roleID));
            glory = me.Amount(c_Glory);
        });
        Servers.World.Calendar.TurnTo($"{OpenModuleType.OfficialCompetition}:2", null);
        // The greeting is set before the refresh, so that the result's turn has come when
        // TryGetAward is called.
        ChangeAccount(me => me.greeting = Greeting.CompetitionResult);
        ModuleStatusTip.Inst!.RefreshStatus(static () => OfficialCompetitionUI.TryGetAward(null, null));
        Until("the result is told", static () => CommonRewardPopupUI.Inst is { Owner.Active: true });
        Assert.Equal(goesOn ? RewardPopupTitleType.OfficialCompetitionResultWin : RewardPopupTitleType.OfficialCompetitionResultLose,
            CommonRewardPopupUI.Inst!.m_TitleState!.State);
        Assert.Contains(goesOn ? "第1名，晋级" : "第61名", CommonRewardPopupUI.Inst.m_Tips1!.Value);
        ChangeAccount(me =>
        {
            // Glory was noted before the stage ended, so the difference is the pay of that stage
            // alone: 100 for going on, 30 otherwise. The popup has already fetched the result, so
            // asking again is refused.
            Assert.Equal(glory + (goesOn ? 100 : 30), me.Amount(c_Glory));
            Assert.Throws<Refusal>(() => Competition.Result(new()));
            // Admit throws for those who are out; no exception means that the account may play in
            // this stage.
            Exception? refusal = Record.Exception(() => Competition.Admit(Competition.Running!.Kind));
            Assert.Equal(goesOn, refusal == null);

            // Who went on and stayed away is the last of that stage, which is paid with the prize. That waits beyond the week.
            Servers.World.Calendar.TurnTo(null, 5);
            int letters = me.mails.Count;
            // Without a match in the second stage, the one who went on is ranked 32nd, the last of
            // its 32 places. The other keeps the 61st place from the first stage.
            Assert.Equal((2, goesOn ? 32 : 61), Competition.Result(new()) is var end ? (end.result, end.rank) : default);
            Assert.Equal(letters + 1, me.mails.Count);
            // The letter is expected at the front of the list, with all its glory in one item: 360
            // for the one who went on, 100 for the other.
            Assert.Equal(goesOn ? 300 + 60 : 100, Assert.Single(me.mails[0].items, static item => item.itemID == c_Glory).itemCount);
            Assert.Throws<Refusal>(() => Competition.Result(new()));
            Assert.Single(Competition.History(new() { playerID = me.roleID, endID = 9 }).records);
        });
    }
}

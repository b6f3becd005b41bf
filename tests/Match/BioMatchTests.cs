/*
 * Plays the bio mode through the pages a player sees, from its tile to the results. ChangeAccount
 * reaches into the running match to set who is the boss, who dies and when the time is up. The
 * tests then wait with Until or Top, since the screen follows the match only after a while. Rules
 * is the match's side of this, ShownState the screen's.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

public class BioMatchTests() : ModeMatchTest(OpenModuleType.BioIntro)
{
    Bio Rules => (Bio)Match.Rules;
    static int ShownState => Scenes.GetAll<InGameBioStateController>().Single().m_BioState.State;

    void Enter()
    {
        OpenTile("ModeBio");
        Press("Start", Top<BioIntroUI>().Owner);
        UntilPlaying();
    }

    [Fact]
    public void As_the_boss_a_player_has_skills_wins_and_earns_the_first_chest()
    {
        Enter();
        ChangeAccount(_ => Rules.Outbreak(Own));
        Until("the player knows it", () => ShownState == (int)BioState.BOSS && IsMoving, 3);
        SteeringBot bot = InGameSceneMP.Inst!.Owner.Get<SteeringBot>()!;
        // The bot steers the snake, so it rests while the turning is tested and is back on for
        // what follows.
        bot.Enabled = false;
        AssertTurnsEvenly(PlayerController.Inst!);
        bot.Enabled = true;
        CutLinks();
        Wait(.5);
        Type(Key.Q);
        Type(Key.D1);
        Until("both cool down", static () => Scenes.GetAll<UICdButton>().Count(static button => button.Counting) == 2, 2);

        ChangeAccount(_ =>
        {
            // Every seat but one's own dies once by the boss, which makes the 11 kills the page
            // must show and wins the match for the infected.
            foreach (Seat seat in Match.Seats.Where(seat => seat != Own)) Match.Kill(seat, Own);
        });
        InGameBioSummaryUI end = Top<InGameBioSummaryUI>();
        Settle();
        Assert.Equal((InGameBioSummaryUI.InfectedWon, (int)BioState.BOSS, "11"), (end.m_TitleState.State, end.m_MyState.State, end.m_KillSnakeCount.Value));
        Looks.AssertRight(end.Owner, Device, () => Wait(.5));

        Press("BackToLobby");
        UntilLobby();
        Press("Open", Top<BioAwardUI>().Owner);
        Until("the chest is opened", static () => LocalPlayerDatabase.BioInfo!.awards[0].awardType == BoxAwardItem.Opened
            || UILobby.Current!.Top!.Owner.Get<BoxOpenUI>() != null, 3);
        // The chest is spent by now, so a second try with the same id has to be refused and not
        // pay twice.
        Assert.Throws<Refusal>(() => ChangeAccount(me => RoyaleLobby.SpendBox(me, BoxType.BioAward, LocalPlayerDatabase.BioInfo!.awards[0].boxID)));
    }

    [Fact]
    public void Who_waits_while_the_mode_closes_is_sent_back()
    {
        OpenTile("ModeBio");
        Press("Start", Top<BioIntroUI>().Owner);
        // Asking for this page first makes sure that the player is waiting for a match before the
        // calendar turns; otherwise the mode might close before anyone waits.
        Top<BioMatchUI>();
        ChangeAccount(_ => Servers.World.Calendar.TurnTo(nameof(OpenModuleType.GemBattleModeIntro), null));
        Top<BioIntroUI>();
        Assert.Null(Servers.World.MatchServer.Queue.Of(LocalDataCenter.MyRoleID));
    }

    [Fact]
    public void Who_is_out_reads_on_the_page_of_results_who_has_won()
    {
        Enter();
        ChangeAccount(_ =>
        {
            // The boss's kill infects the player and the next one ends the floating. With one life
            // left, the kill after the return is the last.
            Rules.Outbreak(Match.Seats[1]);
            Match.Kill(Own, Rules.Boss);
            Match.Kill(Own, null);
            Own.Set(ParamKey.LifeCount, 1);
        });
        Until("it is back", () => IsMoving && ShownState == (int)BioState.MONSTER, 10);
        ChangeAccount(_ => Match.Kill(Own, null));
        InGameBioSummaryUI end = Top<InGameBioSummaryUI>();
        Settle();
        Assert.Equal((InGameBioSummaryUI.Out, true), (end.m_TitleState.State, end.m_WitnessButton.Active));
        // Cutting off the fraction and adding 1 sets the end at most a second ahead: at 42.7 it is
        // 43.
        Match.Mode.Seconds = (int)Match.Time + 1;
        Until("the match is over", () => end.m_TitleState.State != InGameBioSummaryUI.Out, 5);
        Assert.Equal((InGameBioSummaryUI.Beaten, false), (end.m_TitleState.State, end.m_WitnessButton.Active));
    }

    [Fact]
    public void A_survivor_is_infected_loses_both_lives_and_watches_the_end()
    {
        Enter();
        ChangeAccount(_ => Rules.Outbreak(Match.Seats[1]));
        Wait(.3);
        ChangeAccount(_ => Match.Kill(Own, Rules.Boss));
        Until("it floats", static () => Survival.Of(InGameSceneMP.Inst!.GetNameInfo(LocalDataCenter.MyRoleID)!) == Survival.Ghost, 1);
        Until("the player knows it", static () => ShownState == InGameBioStateController.Fallen, 1);
        Assert.False(Scenes.GetAll<MatchBeats>().Single().m_Death.Active, "nothing hides where it floats");
        // The first kill meets the player still floating, hence the tip that nobody came, and
        // costs no life. Later ones in the loop strike a monster, and the kill after the loop
        // takes the last life.
        for (int life = 0; life < Bio.MonsterLives; life++)
        {
            ChangeAccount(_ => Match.Kill(Own, null));
            Until("it waits", static () => Scenes.GetAll<InGameBioReSpawnUI>().Single().m_LeftTime is { Owner.Active: true, Value: "3" } left
                && left.Owner.GetAbove<CanvasGroup>()!.Alpha > .9f, 4);
            Assert.False(Scenes.GetAll<MatchBeats>().Single() is { m_Death.Active: true } beats && beats.m_Cause.Owner.Get<CanvasGroup>()!.Alpha > 0, "the card says why, too");
            Assert.Equal(life == 0 ? Localization.NobodyCameTip : Localization.HitBoundTip, Scenes.GetAll<InGameBioReSpawnUI>().Single().m_KillerTips.Value);
            Until("it is back", () => IsMoving && ShownState == (int)BioState.MONSTER, 4.5);
        }
        ChangeAccount(_ => Match.Kill(Own, null));
        string lasted = Top<InGameBioSummaryUI>().m_LiveTime.Value;
        Settle();

        Press("WitnessButton");
        Until("another is watched", static () => GameRuntimeMP.WitnessMode && IsMoving, 10);
        // The sign looked for means "you": the text must not speak to the player while another
        // snake is watched.
        Assert.DoesNotContain("你", Scenes.GetAll<InGameBioStateController>().Single().Owner.GetBelow<Text>()!.Value);
        Match.Mode.Seconds = (int)Match.Time + 1;
        InGameBioSummaryUI end = Top<InGameBioSummaryUI>();
        Assert.Equal((InGameBioSummaryUI.Beaten, (int)BioState.MONSTER), (end.m_TitleState.State, end.m_MyState.State));
        Assert.True(end.m_LiveTime.Value == lasted, "the result is one's own, not that of who was watched");
        Press("BackToLobby");
        UntilLobby();
    }
}

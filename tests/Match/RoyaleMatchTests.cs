/*
 * Plays battle royales of six seats through the lobby and compares what the client shows with the
 * state of the match server. Tests open the mode's tile, wait until play has begun, and then force
 * events on the server, such as deaths, cuts or a broken link. GoToLastPage leads through the
 * result pages, after which titles, ranks and rewards are read. Other tests cover the strength of
 * bots, leaving by the escape key, skills and giving up the matching.
 */
using Backend;
using Engine;
using Game;
using GameMessages;

namespace Tests;

/// <summary>A battle royale alone against the match server, as a player has it.</summary>
public class RoyaleMatchTests : ModeMatchTest
{
    public RoyaleMatchTests()
    {
        MatchServer.Mode(GamePlayMode.BATTLEROYALE).Seats = 6;
        // Marks the rules as already read, so that the tile leads straight to a match; the test of
        // the first visit sets it back to false.
        LocalPlayerDatabase.SetPrefValue(MessLobbyMainUI.FristKey, true);
    }

    /// <summary>
    /// Null whenever the current page is another one or there is none, which the waits use to tell
    /// that the end has come or gone.
    /// </summary>
    static InGameBattleRoyaleOver? End => Lobby.CurrentPage()?.Owner.Get<InGameBattleRoyaleOver>();
    static int Points => LocalDataCenter.GetParam(LocalPlayerDatabase.PlayerInfo!.publicInfo, PublicParamType.BattleRoyaleScores);
    Royale Rules => (Royale)Match.Rules;

    void Kill(IEnumerable<Seat> victims, Seat? killer) => ChangeAccount(_ =>
    {
        // The victims are often a query over the seats, which is evaluated only here, inside
        // ChangeAccount.
        foreach (Seat seat in victims) Match.Kill(seat, killer);
    });

    void GoToLastPage()
    {
        Until("the end is shown", static () => End != null, 10);
        // Each round takes one step and a second: a popup is closed first, since it lies over the
        // page, or else Continue is pressed. The parent of PlayAgain is asked because the button
        // itself stays hidden after watching. After 40 rounds the loop ends quietly and leaves the
        // verdict to the caller.
        for (int second = 0; second < 40 && !End!.m_PlayAgain.Parent!.Active; second++)
        {
            if (Lobby.CurrentPopup() is { } prize) prize.GoBack();
            else if (End.m_ContiueButton.Active) Press("ContiueButton");
            Wait(1);
        }
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(30, 9)]
    public void Who_is_new_to_battle_royales_meets_milder_bots(int played, int grade)
    {
        ChangeAccount(me =>
        {
            me.info.publicInfo.grade = 9;
            (me.royaleAlone.matches, me.royaleInTeam.matches) = (played, 0);
        });
        OpenTile("ModeSoloRoyale");
        UntilPlaying();
        int first = (int)Match.Seats[^1].ID;
        // The account has grade 9. Without matches played the five bots are those of grade 4;
        // after 30 they are those of the player's own grade. The expected ones are made again from
        // the grade and numbers that count up from the last seat's ID.
        Assert.Equal(Enumerable.Range(1, 5).Select(slot => Seat.Opponent(grade, first + slot).EatBeanFactor),
            Match.Seats.Skip(1).Select(static seat => seat.Character.eatBeanFactor));
    }

    [Fact]
    public void From_its_tile_a_match_is_won_and_the_next_is_lost_and_watched_to_its_end()
    {
        (int gold, int points) = (LocalPlayerDatabase.PlayerInfo!.gold, Points);
        LocalPlayerDatabase.SetPrefValue(MessLobbyMainUI.FristKey, false);
        OpenTile("ModeSoloRoyale");
        // Who plays it for the first time reads the rules first.
        Top<MessHelpUI>();
        Lobby.GoBack();
        UntilPlaying();
        // Five victims at the player's hand give both the win and the "5" on the page, and leave
        // nobody to watch.
        Kill(Match.Seats.Where(seat => seat != Own), Own);
        GoToLastPage();
        Assert.Equal((Localization.BattleRoyaleWin, "5", false), (End!.m_Title.Value, End.m_KillText.Value, End.m_Witness.Active));
        Assert.NotEmpty(GameRuntimeMP.GameRewards!.firstAward.items);
        Assert.Contains(1, GameRuntimeMP.BattleRoyaleOver!.achieves);
        Looks.AssertRight(End.Owner, Device, () => Wait(.5));
        ShareResult();
        Count();

        PassMidnight();
        Press("PlayAgain");
        UntilPlaying();
        // Cutting off the whole length kills by a skill rather than by a collision, so the cause
        // shown must name the seat that did it.
        ChangeAccount(_ => Match.Cut(Own, Match.LengthOf(Own), by: Match.Seats[1]));
        Until("the player reads whose skill it was", () =>
            Scenes.GetAll<MatchBeats>().Single().m_Cause.Value == StringUtility.Format(Localization.LostToSkillTip, Match.Seats[1].Name.name), 1);
        GoToLastPage();
        // The first of six to die takes place 6.
        Assert.Equal((Localization.BattleRoyaleLose, 6), (End!.m_Title.Value, GameRuntimeMP.BattleRoyaleOver!.rank));
        Count();

        // Once the time is over nobody is left to watch.
        const int Long = 10_000;
        GameRuntimeMP.SceneInitialize!.timeLeft -= Long;
        End.DelayShowButton();
        Assert.False(End.m_Witness.Active);
        // The time is given back before the buttons are worked out again, as Witness can be
        // pressed only while the match still runs.
        GameRuntimeMP.SceneInitialize.timeLeft += Long;
        End.DelayShowButton();
        Press("Witness");
        Until("another is watched", static () => GameRuntimeMP.WitnessMode && End == null && IsMoving, 10);
        // The player in seat 0 is dead already, so skipping two leaves seat 1 as the winner who is
        // being watched.
        Kill(Match.Seats.Skip(2), Match.Seats[1]);
        GoToLastPage();
        Assert.Equal(("最后的赢家诞生！", false), (End!.m_Title.Value, End.m_PlayAgain.Active));
        Press("Lobby");
        UntilLobby();
        // Count ran after the two matches that were played, not after the watched end, which
        // therefore must add neither gold nor points.
        Assert.Equal((gold, points), (LocalPlayerDatabase.PlayerInfo.gold, Points));

        void Count()
        {
            // Adds what this match awarded to the running totals and holds the points against the
            // new total that the server reported.
            gold += GameRuntimeMP.GameRewards!.rewardCoins;
            points += GameRuntimeMP.BattleRoyaleOver!.rankScores + GameRuntimeMP.BattleRoyaleOver.killScores;
            Assert.Equal(points, GameRuntimeMP.GameRewards.newBRScores);
        }
    }

    [Theory]
    [InlineData(.2), InlineData(.6)]
    public void Whoever_presses_escape_through_the_results_of_a_won_match_has_seen_the_prize(double pause)
    {
        OpenTile("ModeSoloRoyale");
        UntilPlaying();
        Kill(Match.Seats.Where(seat => seat != Own), Own);
        Until("the end is shown", static () => End != null, 10);
        ItemInfo[] prize = GameRuntimeMP.GameRewards!.firstAward.items;
        Witness witness = new();
        // Escape is pressed until the match scene has gone, 100 times at most. The two pauses make
        // the presses fall at different moments of the pages.
        for (int press = 0; press < 100 && InGameScene.Inst != null; press++)
        {
            Type(Key.Escape);
            for (double passed = 0; passed < pause; passed += .1)
            {
                Wait(.1);
                // Looks every tenth of a second, so that a prize seen only briefly between two
                // presses is noticed.
                witness.Look();
            }
        }
        Assert.All(prize, item => Assert.True(witness.Knows(item.itemID)));
        UntilLobby();
    }

    [Fact]
    public void Skills_go_by_button_and_key_and_a_link_cut_in_the_storm_comes_back_to_the_same_circle()
    {
        OpenTile("ModeSoloRoyale");
        UntilPlaying();
        InGameActiveSkillSlots slots = Scenes.GetAll<InGameActiveSkillSlots>().Single();
        ChangeAccount(_ =>
        {
            // No ball may come between them.
            Match.Part<FlyBeans>()!.Refuses = static (_, _) => true;
            // Emptied first and then filled in a fixed order, because the steps below rely on
            // which skill is in the first slot.
            Rules.Skills.Of(Own).Skills.Clear();
            foreach (SkillKind kind in (SkillKind[])[SkillKind.Magnet, SkillKind.Stun, SkillKind.Bomb])
                Rules.Skills.Give(Own, LocalResources.SkillTable.Get(SkillBalls.BallOf(kind).SkillID));
        });
        UntilFirst(SkillKind.Magnet);
        Point(slots.m_SkillItems[0].Owner);
        // The press must reach the slot, so it waits until the slot is what the pointer finds.
        Until("the curtain has gone", () => Pointers.Find(Input.Mouse) == slots.m_SkillItems[0].Owner, 2);
        Press(slots.m_SkillItems[0].Owner);
        UntilFirst(SkillKind.Stun);
        // The shielded are no target.
        Wait(1.5);
        Type(Key.Q);
        Wait(1.5);
        Type(Key.W);
        UntilFirst(SkillKind.Bomb);
        Type(Key.Q);
        Until("the bomb lies there", static () => Scenes.GetAll<InGameBomb>().Any(static bomb => bomb.Owner.Active), 1);
        // Of the three skills given none is left, hence "0/", while the tally holds 2 as used.
        Assert.Equal((2, "0/"), (Own.Tally.SkillsUsed, slots.m_TotalSkillCountTxt!.Value));

        // The circle must have shrunk by more than 2 before the cut; with a tolerance of .3 below,
        // a client that came back with the full circle would be found out.
        Until("the circle closes", () => Rules.Circle.Radius < Match.Mode.Radius - 2, 50);
        Servers.Faults.Links.Cut();
        Until("the link is back", static () => GameRuntimeMP.GameLogin!.reconnect && IsMoving, 8);
        Wait(3);
        Assert.Equal(Rules.Circle.Radius, InGameBattleRoyaleMiniMap.Inst!.SafeRadius, .3);
        Kill([Own], null);
        GoToLastPage();
        Assert.Equal(GameRuntimeMP.BattleRoyaleOver!.rank, Rules.SideOf(Own).Place);

        // An empty slot has no SkillInfo and simply does not match yet.
        void UntilFirst(SkillKind kind) => Until($"{kind} is first", () => slots.m_SkillItems[0].SkillInfo?.TypeId == (int)kind, 1);
    }

    [Theory]
    [InlineData("")]
    [InlineData("30470=delay:2")]
    public void Matching_that_is_given_up_keeps_no_seat(string fault)
    {
        if (fault != "") Servers.Faults.Add(fault);
        OpenTile("ModeSoloRoyale");
        // The close button is not there at once, so its appearance is awaited before the press.
        Until("it may be given up", static () => Scenes.GetAll<BattleRoyaleMatchUI>().Any(static page => page.m_CloseButton.Active), 3);
        Press("CloseButton");
        Until("the page has gone", static () => Lobby.CurrentPopup()?.Owner.Get<BattleRoyaleMatchUI>() == null, 6);
        // Long enough for a delayed answer to arrive, so that a match made after the withdrawal
        // would be seen. Both the list of matches and the queue are then checked, as a seat could
        // be kept in either.
        Wait(6);
        Assert.Empty(Servers.World.MatchServer.Matches);
        Assert.Null(Servers.World.MatchServer.Queue.Of(MyID));
        UntilLobby(0.1);
    }
}

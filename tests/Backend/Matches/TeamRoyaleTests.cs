/*
 * Follows snakes through the three states alive, ghost and out, in a match of three teams with
 * three seats each. The constructor, which xUnit runs anew for each test, gives the seats their
 * spots in m_Laid.Places, and the laid match holds them there while time is played. Tests then
 * kill through Match.Kill, bring a seat near a ghost with Touch or Pass, and read StateOf, the
 * tallies and the messages heard. Time matters as much as place: a ghost reacts differently before
 * and after TeamRoyale.SafeSeconds.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The rules of a battle royale in teams, in an arena without food. Each snake is held where it was laid.</summary>
public class TeamRoyaleTests : GameTest
{
    readonly LaidMatch m_Laid;

    public TeamRoyaleTests()
    {
        // Slot / 3 picks the row and Slot % 3 the place in it, 12 units apart: seat 4 is at the
        // arena's centre and seat 5 is 12 to its right.
        m_Laid = new(TeamRoyale.ModeFor(SpecialGameType.DEFAULT), 9);
        // Within the circle, a row for each team.
        foreach (Seat seat in Match.Seats) m_Laid.Places[seat] = Match.Arena.Center() + new Vector2(seat.Slot % 3 - 1, seat.Slot / 3 - 1) * 12;
        m_Laid.Play(.1f);
    }

    Match Match => m_Laid.Match;
    TeamRoyale Rules => (TeamRoyale)Match.Rules;
    Seat Ann => Match.Seats[0];
    Seat Ben => Match.Seats[1];
    Seat Cid => Match.Seats[2];
    /// <summary>
    /// The first seat of the second team. Seats[6], the first of the third team, serves as a foe
    /// who had no part in the kill.
    /// </summary>
    Seat Foe => Match.Seats[3];

    static int StateOf(Seat seat) => seat.Get(ParamKey.SurvivalState);

    /// <summary>Side by side for a moment: near enough to touch a ghost, too far to collide.</summary>
    void Touch(Seat seat, Seat ghost) => Pass(seat, ghost, seat.Team == ghost.Team ? 1.2f : .9f);

    /// <summary>
    /// Measured from the spot in Places, where the other is held. At 1.2 a mate reaches a ghost but
    /// a foe doesn't; a foe has to come to .9.
    /// </summary>
    void Pass(Seat seat, Seat other, float distance) => m_Laid.Visit(seat, m_Laid.Places[other] + Vector2.UnitY * distance, .1f);

    [Fact]
    public void A_mate_revives_the_fallen_with_half_their_length_until_the_last_life_is_gone()
    {
        Ann.Grow(4000 - Match.LengthOf(Ann));
        m_Laid.Play(.1f);
        // Two rounds, in which 4000 becomes 2000 and then 1000, so the expected length is the
        // lives left times 1000.
        for (int lives = TeamRoyale.Lives - 1; lives > 0; lives--)
        {
            Match.Kill(Ann, Foe);
            Touch(Ben, Ann);
            // The touch only starts the revival: Ann stays a ghost until Ghosts.Dazed has passed.
            Assert.Equal((Survival.Ghost, lives), (StateOf(Ann), Ann.Get(ParamKey.LifeCount)));
            // It needs no second touch.
            m_Laid.Play(Ghosts.Dazed);
            Assert.Equal(Survival.Alive, StateOf(Ann));
            Assert.InRange(Match.LengthOf(Ann), lives * 1000 - 100, lives * 1000 + 200);
        }
        Match.Kill(Ann, Foe);
        // Each of the three deaths is a kill for Foe, but only the last, which leaves no life, is
        // an elimination.
        Assert.Equal((Survival.Out, 2, 3, 1), (StateOf(Ann), Ben.Tally.Rescues, Foe.Life!.totalKillCount, Foe.Tally.Eliminations));
        int[] lines = [Ghosts.KnockedDownWord, Ghosts.RevivedWord];
        // The final death adds no line about being knocked down. The killer's team hears of the
        // falls but not of the revivals, and the third team of neither.
        Assert.Equal([.. lines, .. lines], Lines(Cid));
        Assert.Equal([lines[0], lines[0]], Lines(Foe));
        Assert.Empty(Lines(Match.Seats[6]));

        IEnumerable<int> Lines(Seat of) => m_Laid.Heard<RpcTeamSurvivalSync>(of).Select(static news => news.wordID).Where(static word => word != 0);
    }

    [Fact]
    public void A_ghost_is_safe_at_first_and_then_ends_by_a_foes_touch_or_by_time()
    {
        Match.Kill(Ann, Foe);
        Match.Kill(Ben, Foe);
        // Neither this touch nor the bomb may end the ghost, since both come before SafeSeconds
        // are over.
        Touch(Match.Seats[6], Ann);
        Match.Part<Hazards>()!.Lay(new Cast(Match.Seats[6], LocalResources.SkillTable.Get(SkillBalls.BallOf(SkillKind.Bomb).SkillID)));
        m_Laid.Play(TeamRoyale.SafeSeconds);
        Pass(Match.Seats[6], Ann, 1.2f);
        Assert.Equal(Survival.Ghost, StateOf(Ann));
        Touch(Match.Seats[6], Ann);
        // The elimination goes to the one who touched the ghost, not to Foe, who had killed Ann.
        Assert.Equal((Survival.Out, Survival.Ghost, 1), (StateOf(Ann), StateOf(Ben), Match.Seats[6].Tally.Eliminations));
        m_Laid.Play(TeamRoyale.GhostSeconds);
        // A ghost that ends by time counts for its killer instead. The side has no place yet,
        // because Cid lives.
        Assert.Equal((Survival.Out, 1, 0), (StateOf(Ben), Foe.Tally.Eliminations, Rules.SideOf(Ann).Place));
        Assert.Equal(Cid.ID, m_Laid.Heard<RpcStartWitness>(Ann).Single().roleID);
    }

    [Fact]
    public void Who_ran_into_the_rim_and_still_steers_there_has_time_to_turn_as_a_ghost()
    {
        // Without its spot in Places the snake is no longer held and can run into the rim.
        m_Laid.Places.Remove(Ann);
        m_Laid.Lay(Ann, Match.Arena.Center() + Vector2.UnitX * (Match.Arena.Params().radius - 2), Ann.Snake!.Score());
        m_Laid.Play(1);
        m_Laid.Say(Ann, new CmdTurn { targetDir = Vector2.UnitX });
        // Ann died at some moment of the first second, so less than SafeSeconds have passed since
        // then. One more second exceeds them in any case.
        m_Laid.Play(TeamRoyale.SafeSeconds - 1);
        Assert.Equal(Survival.Ghost, StateOf(Ann));
        m_Laid.Play(1);
        Assert.Equal(Survival.Out, StateOf(Ann));
    }

    [Fact]
    public void Who_falls_in_the_storm_has_time_to_float_out_as_a_ghost()
    {
        m_Laid.Play(70);
        Vector2 middle = Rules.Circle.Center, away = Vector2.Normalize(Match.Arena.Center() - middle);
        // The circle has shrunk by now, so the rows move closer together, 3 units apart around its
        // centre.
        foreach (Seat seat in Match.Seats) m_Laid.Places[seat] = middle + new Vector2(seat.Slot % 3 - 1, seat.Slot / 3 - 1) * 3;
        // Six units outside the circle, towards the arena's centre. As Places holds the ghost
        // there, it can't float out and must end once its time is up.
        m_Laid.Places[Ann] = middle + away * (Rules.Circle.Radius + 6);
        Match.Kill(Ann, null);
        m_Laid.Play(TeamRoyale.SafeSeconds - 1);
        Assert.Equal(Survival.Ghost, StateOf(Ann));
        m_Laid.Play(2);
        Assert.Equal(Survival.Out, StateOf(Ann));
    }

    [Fact]
    public void With_its_last_snake_a_team_is_out_and_its_ghosts_get_the_result_once()
    {
        Ann.Grow(4000 - Match.LengthOf(Ann));
        // No step runs between the kills, and afterwards no mate is alive to revive anyone, so the
        // team is out although its members had lives left.
        foreach (Seat seat in (Seat[])[Ann, Ben, Cid]) Match.Kill(seat, Foe);
        m_Laid.Play(3);
        RpcTeamBROver result = m_Laid.Heard<RpcTeamBROver>(Ann).Single();
        Assert.InRange(result.score, 3990, 4010);
        Assert.Equal([Ann.ID, Ben.ID, Cid.ID], result.roleIDs);
        Assert.Equal((3, 2), (result.rank, m_Laid.Heard<RpcTeamSurvivalSync>(Foe).Last().count));
        // With no living mate there is nobody to watch.
        Assert.Empty(m_Laid.Heard<RpcStartWitness>(Ann));

        // Mates of another grade are measured by the reader's.
        LocalDataCenter.SetParam(Match.Seats[4].Person.publicInfo, PublicParamType.BattleRoyaleScores, 900);
        foreach (Seat seat in Match.Seats.Skip(6)) Match.Kill(seat, Foe);
        m_Laid.Play(2);
        result = m_Laid.Heard<RpcTeamBROver>(Foe).Single();
        Assert.Equal((true, 1, Foe.ID, 6, 6), (Match.IsOver, result.rank, result.mvp, result.beats[0], result.kills[0]));
        // The marks are compared with those of the second member, whose scores were raised above.
        // The third has the same marks, so the difference in grade changed nothing.
        Assert.Equal([12, 0, 0], result.marks.Select(mark => mark - result.marks[1]));
    }

    [Theory]
    [InlineData(false, 2), InlineData(true, 3)]
    public void Who_is_out_watches_a_mate_and_is_paid_the_teams_place_or_the_one_at_which_they_leave(bool leaves, int place)
    {
        List<Seat> paid = [];
        Match.Earned += paid.Add;
        Match.Kill(Ann, Foe);
        // The first kill makes Ann a ghost and the second ends the ghost, so she is out with lives
        // unused.
        Match.Kill(Ann, Foe);
        ListeningLink first = m_Laid.LinkOf(Ann);
        // A number that can be recognised later, on the map and in the result.
        Ann.Life!.totalKillCount = 4;
        m_Laid.Connect(Ann, Rules.StandIn(Ann)!);
        Assert.Empty(first.Records.OfType<RpcError>());
        m_Laid.Play(1);
        Assert.Equal(4, m_Laid.Heard<RpcMiniMapSync>(Ann).Last().slithers.Single(mark => mark.id == Ann.ID).totalKill);
        // Leaving now, with three teams still in the match, fixes place 3. Whoever stays gets the
        // team's place, which is 2 once the third team has fallen.
        if (leaves) m_Laid.Say(Ann, new CmdEndWitness());

        foreach (Seat seat in Match.Seats.Skip(6)) Match.Kill(seat, Foe);
        m_Laid.Play(2);
        Match.Kill(Ben, Foe);
        Match.Kill(Cid, Foe);
        m_Laid.Play(2);
        RpcTeamBROver result = m_Laid.Heard<RpcTeamBROver>(Ann).Single();
        // Ann is paid once in both cases, whether at leaving or with the team.
        Assert.Equal((place, 1), (result.rank, paid.Count(seat => seat == Ann)));
        // What stood beside the name during the match.
        Assert.Equal(4, result.beats[0]);
        Assert.Equal(2, m_Laid.Heard<RpcTeamBROver>(Ben).Single().rank);
    }

    [Fact]
    public void Calls_reach_the_team_alone_and_only_ghosts_call_for_help()
    {
        // While Ann lives, Gather alone of these four gets through. The call for help is passed on
        // when she repeats it as a ghost.
        foreach (int word in (int[])[InGameTeamBRCommand.SosID, 5, InGameTeamBRCommand.GatherID, InGameTeamBRCommand.SkillID])
            m_Laid.Say(Ann, new CmdTeamBRCommand { wordID = word });
        Match.Kill(Ann, Foe);
        m_Laid.Say(Ann, new CmdTeamBRCommand { wordID = InGameTeamBRCommand.SosID });
        Assert.Equal([InGameTeamBRCommand.GatherID, InGameTeamBRCommand.SosID], m_Laid.Heard<RpcTeamBRCommandSync>(Ben).Select(static call => call.wordID));
        Assert.Empty(m_Laid.Heard<RpcTeamBRCommandSync>(Foe));
    }
}

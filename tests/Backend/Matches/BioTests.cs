/*
 * Plays biohazard with four seats: Boss is made the infected one in the constructor, and Ann, Ben
 * and Cid survive at first. The tests bring about bites, deaths and returns, either by moving
 * snakes or by calling the match directly, and then compare the state of the seats with the
 * messages each has heard. Time passes only as the laid match is played, so results that are due
 * with a step need a short Play before they are read.
 */
using System.Numerics;
using Backend;
using Game;
using GameMessages;

namespace Tests;

/// <summary>The rules of biohazard, from just after the outbreak.</summary>
public class BioTests : GameTest
{
    readonly LaidMatch m_Laid;

    public BioTests()
    {
        // The outbreak needs a match that is already laid out, and the seconds after it let its
        // beginning pass before a test starts.
        m_Laid = new(MatchServer.Mode(GamePlayMode.BIOHAZARD), 4);
        Rules.Outbreak(Boss);
        m_Laid.Play(4);
    }

    Match Match => m_Laid.Match;
    Bio Rules => (Bio)Match.Rules;
    Seat Boss => Match.Seats[0];
    Seat Ann => Match.Seats[1];
    Seat Ben => Match.Seats[2];
    Seat Cid => Match.Seats[3];

    (int, int) Numbers => m_Laid.Heard<RpcBioSnakeNum>(Cid).Select(static told => (told.enemyNum, told.snakeNum)).Last();

    /// <summary>
    /// The first kill makes a survivor a ghost, the second ends the ghost and leaves the seat
    /// infected.
    /// </summary>
    void Infect(Seat seat)
    {
        Match.Kill(seat, Boss);
        Match.Kill(seat, Boss);
    }

    /// <summary>
    /// Brings the seat back and kills it again until no life is left, then plays a moment so that
    /// the match can draw its conclusions. Each round has to begin with the return, since a kill
    /// needs a snake.
    /// </summary>
    void UseUpLives(Seat seat, Seat killer)
    {
        while (seat.Get(ParamKey.LifeCount) > 0)
        {
            Match.Respawn(seat);
            Match.Kill(seat, killer);
        }
        m_Laid.Play(.1f);
    }

    /// <summary>
    /// The pair is the number of infected and of survivors. A ghost is in neither, so 1 and 3
    /// become 1 and 2, and 1 and 3 again after the rescue.
    /// </summary>
    [Fact]
    public void A_bite_makes_a_ghost_which_a_mate_revives()
    {
        // Half of both widths is where the bodies would touch; .3 more is left between them.
        m_Laid.Visit(Boss, m_Laid.Places[Ann] + Vector2.UnitY * ((Boss.Life!.width + Ann.Life!.width) / 2 + .3f));
        Assert.Equal((Survival.Ghost, (1, 2)), (Ann.Get(ParamKey.SurvivalState), Numbers));
        m_Laid.Play(Ghosts.Dazed);
        m_Laid.Visit(Ben, m_Laid.Places[Ann] + Vector2.UnitY);
        Assert.Equal((Survival.Alive, BioState.NORMAL, 1, (1, 3)), (Ann.Get(ParamKey.SurvivalState), Bio.StateOf(Ann), Ben.Tally.Rescues, Numbers));
    }

    [Fact]
    public void A_ghost_without_help_comes_back_infected_when_it_is_due_and_not_before()
    {
        Match.Kill(Ann, Boss);
        // Just past the end of the ghost's time, when its death is told. A request to return is
        // still too early then.
        m_Laid.Play(Bio.SafeSeconds + Bio.GhostSeconds + .1f);
        Assert.Single(m_Laid.Heard<RpcBioKilled>(Ann));
        m_Laid.Say(Ann, new CmdReSpawn());
        Assert.Null(Ann.Snake);

        m_Laid.Play(Bio.ReturnSeconds);
        m_Laid.Say(Ann, new CmdReSpawn());
        // Ann now counts on the other side: she and Boss are infected, Ben and Cid survive.
        Assert.Equal((BioState.MONSTER, Boss.Team, Bio.MonsterLives, (2, 2)), (Bio.StateOf(Ann), Ann.Snake!.Team, Ann.Get(ParamKey.LifeCount), Numbers));
    }

    /// <summary>
    /// Four different numbers other than 0 are worn, so each of them has to be taken off for the
    /// test to pass.
    /// </summary>
    [Fact]
    public void Nothing_that_is_worn_hides_whose_side_a_snake_is_on()
    {
        (Ann.Name.decorationID, Ann.Name.wingsID) = (1, 2);
        (Ann.Name.tailPipeID, Ann.Name.bodyID) = (3, 4);
        Infect(Ann);
        Match.Respawn(Ann);
        Assert.Equal((0, 0, 0, 0), (Ann.Name.decorationID, Ann.Name.wingsID, Ann.Name.tailPipeID, Ann.Name.bodyID));
    }

    [Fact]
    public void With_the_last_survivor_the_infected_have_won()
    {
        Infect(Ann);
        Match.Kill(Ben, Boss);
        Match.Kill(Cid, Boss);
        m_Laid.Play(.1f);
        RpcBioOver result = m_Laid.Heard<RpcBioOver>(Boss).Single();
        // Ann's ghost counts like her snake, as on the banners.
        Assert.Equal((InGameBioSummaryUI.InfectedWon, 4), (result.winType, result.killSnakeCount));
        // Boss made all the kills, so Boss must get more than Ann, who is on the winning side too.
        Assert.True(result.baseScore > m_Laid.Heard<RpcBioOver>(Ann).Single().baseScore);
        // The last survivor is infected by a single kill, without having been a ghost.
        Assert.Equal(BioState.MONSTER, Bio.StateOf(Cid));
    }

    [Fact]
    public void Who_has_no_life_left_is_paid_once_and_with_the_last_of_them_the_survivors_have_won()
    {
        List<Seat> paid = [];
        // Gathers each seat that the match reports as having earned its pay.
        Match.Earned += paid.Add;
        Infect(Ann);
        UseUpLives(Ann, Ben);
        // Ann is told that she is out while the match goes on, as Boss is still in it.
        Assert.Equal((InGameBioSummaryUI.Out, false), (m_Laid.Heard<RpcBioOver>(Ann).Single().winType, Match.IsOver));

        // Ann comes back to watch. Exactly one result is expected of her below, so the earlier one
        // must not be among what the new connection has heard.
        m_Laid.Connect(Ann, followed: Boss);
        UseUpLives(Boss, Ben);
        RpcBioOver result = m_Laid.Heard<RpcBioOver>(Ben).Single();
        Assert.Equal((InGameBioSummaryUI.SurvivorsWon, Bio.BossLives, Bio.MonsterLives), (result.winType, result.killBossCount, result.killMonsterCount));
        Assert.All([Ann, Boss], seat => Assert.Equal(InGameBioSummaryUI.SurvivorsWon, m_Laid.Heard<RpcBioOver>(seat).Single().winType));
        // Ann must be in the list exactly once, although she has been told two results.
        Assert.Single(paid, Ann);
    }

    [Fact]
    public void Fumes_wear_survivors_down_and_feed_the_infected()
    {
        foreach ((Seat seat, int change) in new[] { (Ann, -Fumes.Dose), (Boss, Fumes.Dose) })
        {
            float before = Match.LengthOf(seat);
            m_Laid.Visit(seat, Rules.Fumes.Any(), seconds: 1);
            m_Laid.Play(.1f);
            // A length may be off by 15, as the snake also moves and eats while it visits the
            // fumes.
            Assert.Equal(before + change, Match.LengthOf(seat), 15f);
        }
    }

    [Fact]
    public void Calls_stay_within_a_side_and_only_the_infected_have_skills()
    {
        m_Laid.Say(Ann, new CmdTeamBRCommand { wordID = InGameBioCommand.GatherID });
        m_Laid.Say(Ann, new CmdTeamBRCommand { wordID = InGameBioCommand.GatherID });
        // Of two equal calls in a row Ben hears only one, and Boss, on the other side, none.
        Assert.Equal((1, 0), (m_Laid.Heard<RpcTeamBRCommandSync>(Ben).Count(), m_Laid.Heard<RpcTeamBRCommandSync>(Boss).Count()));

        foreach (Seat seat in (Seat[])[Ann, Boss, Boss]) m_Laid.Say(seat, new CmdSendSkill { skillID = Bio.BossSkills[0].Row.Id });
        Assert.Equal((0, 1), (Ann.Tally.SkillsUsed, Boss.Tally.SkillsUsed));
        // Boss used the same skill twice without a pause: the first succeeds, the second is
        // refused and isn't counted.
        Assert.Equal([true, false], m_Laid.Heard<RpcActiveSkillsSync>(Boss).TakeLast(2).Select(static answer => answer.lastSkillSuccess));
    }
}

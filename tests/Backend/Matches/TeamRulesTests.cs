/*
 * Drives a simulated team match through its player's commands, growing, killing and reviving seats
 * directly to reach the situation it needs. DryRun hands what the player is sent to m_Heard, in
 * order, and most checks search that list, while others ask the squads and their standings. The
 * constructor plays a little over a second, so the snakes are out when a test begins. Changes made
 * by Grow or Kill show in standings and messages only after more time is played, hence the short
 * Play calls in between.
 */
using System.Numerics;
using Backend;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The rules of a team match, without sockets.</summary>
public class TeamRulesTests : GameTest
{
    readonly List<CmdOrRpc> m_Heard = [];
    readonly DryRun m_Run;

    public TeamRulesTests()
    {
        m_Run = new DryRun(MatchServer.Mode(GamePlayMode.TEAM), grade: 20, seed: 1, m_Heard.Add);
        // The computer steers, so that the player's snake lives.
        m_Run.Say(new CmdPause { pause = true });
        m_Run.Play(1.1f);
    }

    Teams Rules => (Teams)m_Run.Match.Rules;
    Squad Own => Rules.SquadOf(m_Run.Player)!;
    /// <summary>
    /// The first squad that isn't the player's. There is a third one, which a test has to look up
    /// by itself.
    /// </summary>
    Squad Foes => Array.Find(Rules.Squads, squad => squad != Own)!;

    int Length(Seat seat) => m_Run.Match.Standings.Value(seat, MedalType.FinalLength);

    [Fact]
    public void Mates_pass_through_each_other()
    {
        // The shield of the birth is gone.
        m_Run.Player.Snake!.Immune = false;
        Assert.All(Own.Seats, mate => Assert.False(m_Run.Player.Snake!.Fears(mate.Snake!)));
        Assert.All(Foes.Seats, foe => Assert.True(m_Run.Player.Snake!.Fears(foe.Snake!)));
    }

    [Fact]
    public void The_longest_is_captain_and_their_death_feeds_the_killers_team()
    {
        Seat captain = Foes.Seats[3], mate = Own.Seats[1];
        captain.Grow(3000);
        m_Run.Play(2);
        RpcMiniMapSync map = m_Heard.OfType<RpcMiniMapSync>().Last();
        // The lists stand in the order of the teams, whose Order begins at 1: Order 2 is the green
        // one. Its first entry has to be the captain.
        Assert.Equal(captain.ID, new[] { map.slithersRed, map.slithersGreen, map.slithersYellow }[Foes.Order - 1][0].id);

        (int before, int lost) = (Length(mate), Length(captain));
        // The death of a common member must not be announced, and the empty list proves it before
        // the captain falls.
        m_Run.Match.Kill(Foes.Seats[0], m_Run.Player);
        Assert.Empty(m_Heard.OfType<RpcTeamCaptainDeathSync>());
        m_Run.Match.Kill(captain, m_Run.Player);
        Assert.Equal((captain.ID, Foes.Order, Own.Order), m_Heard.OfType<RpcTeamCaptainDeathSync>()
            .Select(static news => (news.id, news.teamOrder, news.killerTeamOrder)).Single());
        m_Run.Play(.02f);
        // A mate who took no part gains a tenth of the captain's length: for 3200 lost, between
        // 315 and 350 is accepted.
        Assert.InRange(Length(mate) - before, lost / 10 - 5, lost / 10 + 30);
    }

    [Fact]
    public void The_team_that_reaches_the_goal_wins_at_once()
    {
        // A fifth of the goal for each of the five, and at least 500 on top. With a goal of 10000
        // they grow by 12500 or more together. The part that depends on the slot keeps them
        // unequal, so that one is clearly the longest.
        foreach (Seat seat in Own.Seats) seat.Grow(m_Run.Match.Mode.Goal / 5 + 500 + 100 * seat.Slot);
        Seat fallen = Foes.Seats[2];
        fallen.Grow(2000);
        m_Run.Play(.02f);
        int length = Length(fallen);
        // Dies after the goal is reached but before the match is over; the final list must still
        // show the length from before this death.
        m_Run.Match.Kill(fallen, null);
        m_Run.Play(1.08f);

        Assert.True(m_Run.Match.IsOver);
        // Nobody could know that this was the end.
        Assert.Equal(length, Assert.Single(m_Heard.OfType<RpcGameOverRanks>().Single().lengthRanks, line => line.id == fallen.ID).param);
        RpcTeamGameOverSummary summary = m_Heard.OfType<RpcTeamGameOverSummary>().Single();
        Assert.Equal((1, Own.Order), (summary.rank, m_Heard.OfType<RpcTeamGameOverRank>().Single().ranks[0].nameInfo.teamOrderID));
        Assert.Equal(Own.Seats.MaxBy(Length)!.ID, Assert.Single(summary.teamInfos, static member =>
            member.teamCup.Contains((byte)MedalType.TeamFinalLength)).id);
        // The game over has to be the last message of all, after the ranks and the summary.
        Assert.Equal(3, Assert.IsType<RpcGameOver>(m_Heard[^1]).medalCurInfos[0].cup);
    }

    [Fact]
    public void Who_loses_is_paid_by_their_own_place_among_all()
    {
        foreach (Seat seat in Own.Seats) seat.Grow(3000);
        Squad last = Array.Find(Rules.Squads, squad => squad != Own && squad != Foes)!;
        // The squads grow by 15000, 10000 and 8000, which makes Own first, Foes second and the
        // third squad last, although it has the longest snake.
        foreach (Seat seat in Foes.Seats.Skip(1)) seat.Grow(2500);
        last.Seats[0].Grow(8000);
        m_Run.Play(1.1f);
        Assert.Equal(3, Rules.Standings.Rank(last, MedalType.FinalLength));
        Assert.Equal(1, PlaceOf(last, last.Seats[0]));
        // Five winners, four grown foes and the giant of the last squad are ahead, so this seat is
        // among the remaining five, at 11 to 15.
        Assert.InRange(PlaceOf(Foes, Foes.Seats[0]), 11, 15);
        // Winners take their team's place instead of their own.
        Assert.All(Own.Seats, seat => Assert.Equal(1, PlaceOf(Own, seat)));

        int PlaceOf(Squad squad, Seat seat) => Rules.Standings.Result(squad, seat).lengthRank;
    }

    [Fact]
    public void Equals_share_the_better_place_and_its_cup()
    {
        foreach (int i in new[] { 1, 2 })
        {
            // In two rounds Own gets a kill each from seats 1 and 2, and Foes gets both of its
            // kills from seat 3. The teams are level at two, and within Own two members are level
            // at one.
            m_Run.Match.Kill(Foes.Seats[i], Own.Seats[i]);
            m_Run.Match.Kill(Own.Seats[i + 2], Foes.Seats[3]);
        }
        Own.Seats[0].Grow(m_Run.Match.Mode.Goal);
        m_Run.Play(1.1f);
        RpcGameOverRanks lists = m_Heard.OfType<RpcGameOverRanks>().Single();
        // The list carries the team's rank for each member, so all ten stand at 1, even those who
        // killed nobody.
        Assert.All(Own.Seats.Concat(Foes.Seats), seat => Assert.Equal(1, lists.killRanks.Single(line => line.id == seat.ID).rank));
        Assert.Equal([Own.Seats[1].ID, Own.Seats[2].ID], m_Heard.OfType<RpcTeamGameOverSummary>().Single().teamInfos
            .Where(static member => member.teamCup.Contains((byte)MedalType.TeamTotalKill)).Select(static member => member.id).Order());
    }

    [Fact]
    public void All_are_warned_once_of_a_team_that_is_about_to_win()
    {
        const int AboutToWin = 17;
        // Fills the squad up to 97 percent of the goal, whatever it has already: near enough for
        // the warning, too short to win.
        Own.Seats[1].Grow(m_Run.Match.Mode.Goal * .97f - Own.Seats.Sum(Length));
        m_Run.Play(3);
        Assert.Single(m_Heard.OfType<RpcSysInfoWords>(), static line => line.wordID == AboutToWin);
        Assert.False(m_Run.Match.IsOver);
    }

    [Fact]
    public void Mates_obey_a_command_and_the_next_has_to_wait()
    {
        // Two commands that must be refused: an attack on one's own team, and a call by a player
        // who is dead.
        m_Run.Say(new CmdTeamCommand { cmdID = (int)TeamCommand.Attack, teamOrderID = Own.Order });
        Seat own = m_Run.Player;
        m_Run.Match.Kill(own, null);
        m_Run.Say(new CmdTeamCommand { cmdID = (int)TeamCommand.Gather });
        Assert.Empty(m_Heard.OfType<RpcTeamCommandSync>());
        m_Run.Match.Respawn(own);

        m_Run.Say(new CmdTeamCommand { cmdID = (int)TeamCommand.Attack, teamOrderID = Foes.Order });
        m_Run.Play(.1f);
        // The mates steer for the captain of the team under attack, within one unit.
        Assert.All(Own.Seats, mate => Assert.True(Vector2.Distance(mate.Snake!.Goal!.Value, Foes.Captain!.Snake!.Position()) < 1));

        // Comes too early and is dropped. The same command is accepted after TeamCommands.Seconds.
        m_Run.Say(new CmdTeamCommand { cmdID = (int)TeamCommand.Gather });
        m_Run.Play(TeamCommands.Seconds);
        m_Run.Say(new CmdTeamCommand { cmdID = (int)TeamCommand.Gather });
        // The pair of zeros reports that the attack has run out. An attack names a team as its
        // target, a gathering the player's ID.
        Assert.Equal([(2, Foes.Order), (0, 0), (1, (int)m_Run.Player.ID)],
            m_Heard.OfType<RpcTeamCommandSync>().Select(static order => (order.cmdID, order.to)));

        // Who has been there looks for food again.
        m_Run.Play(TeamCommands.Seconds - 1);
        Vector2 place = own.Snake!.Position();
        // One mate is enough: it has moved more than 8 units off and no longer has the meeting
        // place as its goal.
        Assert.Contains(Own.Seats, mate => mate.Snake is { } snake && Vector2.Distance(snake.Position(), place) > 8
            && !(snake.Goal is { } goal && Vector2.Distance(goal, place) < 1));
    }
}

/*
 * These tests play the gem battle on a LaidMatch, where a test puts snakes where it wants them,
 * moves time with Play and reads what each seat has heard. Carry sets a seat's gems directly, and
 * the rules then notice the change during the next step. Ann and Foe are the first seats of two
 * different teams, so each outcome can be checked from the winning and the losing side.
 */
using System.Numerics;
using Backend;
using GameMessages;

namespace Tests;

/// <summary>The rules of the gem battle.</summary>
public class GemsTests : GameTest
{
    readonly LaidMatch m_Laid;

    public GemsTests() => m_Laid = new(MatchServer.Mode(GamePlayMode.GEM_BATTLE), 9);

    Match Match => m_Laid.Match;
    Gems Rules => (Gems)Match.Rules;
    Seat Ann => Match.Seats[0];
    Seat Foe => Match.Seats.First(seat => seat.Team != Ann.Team);

    /// <summary>
    /// The step after the change lets the rules see the new count; it also takes a tenth of a
    /// second from a running countdown.
    /// </summary>
    void Carry(Seat seat, int gems)
    {
        seat.Set(ParamKey.GemCount, gems);
        m_Laid.Play(.1f);
    }

    [Theory]
    [InlineData(1, 2), InlineData(1, 3), InlineData(2, 3)]
    public void Two_teams_of_a_room_have_a_camp_each(int one, int other)
    {
        Seat[] seats = [.. ((int[])[one, other]).Select(static team =>
            new Seat(ClientNeeds.FirstRoleID + (uint)team, SeatKind.Player, Reply.Complete(new HttpResponsePlayerInfo()), Seat.StandIn) { Team = team })];
        Match match = new(1, Match.Mode, seats, seed: 1);
        // Teams 1, 2 and 3 are tried in pairs, so that no two of them share a camp when only two
        // teams are present.
        Assert.True(Vector2.Distance(match.Rules.Birthplace(seats[0])!.Value, match.Rules.Birthplace(seats[1])!.Value) > match.Mode.Radius / 2);
    }

    [Fact]
    public void A_gem_from_the_mine_is_carried_and_spilled_inside_the_arena()
    {
        m_Laid.Play(12);
        int lying = Rules.Mine.Lying.Count;
        m_Laid.Visit(Ann, Rules.Mine.Lying[0].Position, seconds: .5f);
        Assert.Equal((1, lying - 1), (Mine.Carried(Ann), Rules.Mine.Lying.Count));

        Carry(Ann, 5);
        Match.Kill(Ann, Foe);
        m_Laid.Places[Ann] = Match.Arena.Center();
        m_Laid.Play(2);
        // One gem was taken from the mine, which left lying - 1; the death spills five, and lying
        // - 1 + 5 = lying + 4. Collected stays 1, as the five set by Carry were never picked up.
        Assert.Equal((0, 1, lying + 4), (Mine.Carried(Ann), Rules.Mine.Collected(Ann), Rules.Mine.Lying.Count));
        Assert.All(Rules.Mine.Lying, gem => Assert.InRange((gem.Position - Match.Arena.Center()).Length(), 0, Match.Mode.Radius - 3));
    }

    [Fact]
    public void Enough_gems_win_only_when_they_are_the_most_for_the_whole_countdown()
    {
        Carry(Ann, Match.Mode.Goal);
        m_Laid.Play(Gems.HoldSeconds - 1);
        Carry(Foe, Match.Mode.Goal);
        // A draw ends Ann's countdown shortly before it is full, and neither team holds the lead.
        Assert.Null(Rules.Holder);

        Carry(Foe, Match.Mode.Goal + 1);
        // With the step in Carry this makes HoldSeconds - 0.9 since Foe took the lead, so the
        // match still runs; the second after it completes the countdown.
        m_Laid.Play(Gems.HoldSeconds - 1);
        Assert.False(Match.IsOver);
        m_Laid.Play(1);
        Assert.Equal((0, 1), (m_Laid.Heard<RpcGemOver>(Ann).Single().winType, m_Laid.Heard<RpcGemOver>(Foe).Single().winType));
    }

    [Fact]
    public void When_the_time_is_up_the_richest_team_wins()
    {
        Match.Mode.Seconds = 2;
        Carry(Foe, 1);
        m_Laid.Play(2);
        RpcGemOver result = m_Laid.Heard<RpcGemOver>(Foe).Single();
        // A single gem decides at the end of the time, far below the goal.
        Assert.Equal((1, 1, 3), (result.winType, result.gems.Sum(), result.roleIDs.Length));
        Assert.Equal(0, m_Laid.Heard<RpcGemOver>(Ann).Single().winType);
    }

    [Fact]
    public void The_countdown_is_never_longer_than_the_match()
    {
        Match.Mode.Seconds = 8;
        Carry(Ann, Match.Mode.Goal);
        m_Laid.Play(1);
        // The words with two parameters are the countdown's, and the first of them is the number
        // shown, limited here by the match's 8 seconds.
        Assert.Equal("8", m_Laid.Heard<RpcSysInfoWords>(Ann).Last(static words => words.paramList.Length == 2).paramList[0]);
    }
}

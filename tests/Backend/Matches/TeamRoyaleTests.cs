using System.Numerics;
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>The rules of a battle royale in teams, in an arena without food. Each snake is held where it was laid.</summary>
public class TeamRoyaleTests : GameTest
{
    sealed class Link : ILink
    {
        public List<CmdOrRpc> Records { get; } = [];
        public bool IsOpen { get; private set; } = true;
        public void Send(CmdOrRpc record) => Records.Add(record);
        public void Close() => IsOpen = false;
    }

    readonly Dictionary<Seat, (Viewer Viewer, Link Link)> m_Clients = [];
    readonly Dictionary<Seat, Vector2> m_Places = [];
    readonly Match m_Match;

    public TeamRoyaleTests()
    {
        MatchArena.Read();
        MatchModeInfo mode = TeamRoyale.ModeFor(SpecialGameType.DEFAULT);
        (mode.Beans, mode.Seats) = (0, 9);
        m_Match = new Match(1, mode, [.. Enumerable.Range(0, mode.Seats).Select(static i =>
            new Seat(ClientNeeds.FirstRoleID + (uint)i, SeatKind.Player, Reply.Complete(new HttpResponsePlayerInfo()), Seat.StandIn))], seed: 1);
        foreach (Seat seat in m_Match.Seats)
        {
            Connect(seat, seat);
            m_Places[seat] = m_Match.Arena.Center() + new Vector2(seat.Slot % 3 - 1, seat.Slot / 3 - 1) * 12;
        }
        Play(.1f);
    }

    TeamRoyale Rules => (TeamRoyale)m_Match.Rules;
    Seat Ann => m_Match.Seats[0];
    Seat Ben => m_Match.Seats[1];
    Seat Cid => m_Match.Seats[2];
    Seat Foe => m_Match.Seats[3];

    IEnumerable<T> Heard<T>(Seat seat) => m_Clients[seat].Link.Records.OfType<T>();
    void Say(Seat seat, CmdOrRpc command) => m_Match.Receive(m_Clients[seat].Viewer, command);
    static int StateOf(Seat seat) => seat.Get(ParamKey.SurvivalState);

    void Connect(Seat seat, Seat followed)
    {
        m_Clients[seat] = (m_Match.Expect(seat.ID, "", followed), new Link());
        m_Match.Greet(m_Clients[seat].Viewer, m_Clients[seat].Link, comesBack: false);
        Say(seat, new CmdSceneLoadComplete());
    }

    void Play(float seconds)
    {
        for (int step = 0; step < MathF.Round(seconds / Match.Step); step++)
        {
            foreach ((Seat seat, (Viewer viewer, _)) in m_Clients)
            {
                viewer.Heard();
                if (seat.Snake == null || step % 10 != 0) continue;
                float score = seat.Snake.Score();
                m_Match.TakeOut(seat);
                m_Match.Arena.CreateSlitherPlayer(seat.ID, score, 0, m_Places[seat], Vector2.UnitX);
                seat.Snake = m_Match.Arena.FindSlither(seat.ID)!;
                (seat.Snake.Team, seat.Life) = (seat.Team, seat.Snake.Info());
            }
            m_Match.Advance(.01);
        }
    }

    /// <summary>Side by side for a moment: near enough to touch a ghost, too far to collide.</summary>
    void Touch(Seat seat, Seat ghost)
    {
        Vector2 before = m_Places[seat];
        m_Places[seat] = m_Places[ghost] + Vector2.UnitY * 1.2f;
        Play(.1f);
        m_Places[seat] = before;
    }

    [Fact]
    public void A_mate_revives_the_fallen_with_half_their_length_until_the_last_life_is_gone()
    {
        Ann.Grow(4000 - m_Match.LengthOf(Ann));
        Play(.1f);
        for (int lives = TeamRoyale.Lives - 1; lives > 0; lives--)
        {
            m_Match.Kill(Ann, Foe);
            Touch(Ben, Ann);
            Assert.Equal((Survival.Ghost, lives), (StateOf(Ann), Ann.Get(ParamKey.LifeCount)));
            Play(Ghosts.Dazed);
            Touch(Ben, Ann);
            Assert.Equal(Survival.Alive, StateOf(Ann));
            Assert.InRange(m_Match.LengthOf(Ann), lives * 1000 - 100, lives * 1000 + 200);
        }
        m_Match.Kill(Ann, Foe);
        Assert.Equal((Survival.Out, 2, 3, 1), (StateOf(Ann), Ben.Tally.Rescues, Foe.Tally.Beats, Foe.Tally.Eliminations));
    }

    [Fact]
    public void A_ghost_is_safe_at_first_and_then_ends_by_a_foes_touch_or_by_time()
    {
        m_Match.Kill(Ann, Foe);
        m_Match.Kill(Ben, Foe);
        Touch(m_Match.Seats[6], Ann);
        Play(TeamRoyale.SafeSeconds);
        Assert.Equal(Survival.Ghost, StateOf(Ann));
        Touch(m_Match.Seats[6], Ann);
        Assert.Equal((Survival.Out, Survival.Ghost, 1), (StateOf(Ann), StateOf(Ben), m_Match.Seats[6].Tally.Eliminations));
        Play(TeamRoyale.GhostSeconds);
        Assert.Equal((Survival.Out, 1, 0), (StateOf(Ben), Foe.Tally.Eliminations, Rules.SideOf(Ann).Place));
        Assert.Equal(Cid.ID, Heard<RpcStartWitness>(Ann).Single().roleID);
    }

    [Fact]
    public void With_its_last_snake_a_team_is_out_and_its_ghosts_get_the_result_once()
    {
        foreach (Seat seat in (Seat[])[Ann, Ben, Cid]) m_Match.Kill(seat, Foe);
        Play(3);
        RpcTeamBROver result = Heard<RpcTeamBROver>(Ann).Single();
        Assert.Equal([Ann.ID, Ben.ID, Cid.ID], result.roleIDs);
        Assert.Equal((3, 2), (result.rank, Heard<RpcTeamSurvivalSync>(Foe).Last().count));
        Assert.Empty(Heard<RpcStartWitness>(Ann));

        foreach (Seat seat in m_Match.Seats.Skip(6)) m_Match.Kill(seat, Foe);
        Play(2);
        result = Heard<RpcTeamBROver>(Foe).Single();
        Assert.Equal((true, 1, Foe.ID, 6, 6), (m_Match.IsOver, result.rank, result.mvp, result.beats[0], result.kills[0]));
    }

    [Theory]
    [InlineData(false, 2), InlineData(true, 3)]
    public void Who_is_out_watches_a_mate_and_is_paid_the_teams_place_or_the_one_at_which_they_leave(bool leaves, int place)
    {
        List<Seat> paid = [];
        m_Match.Earned += paid.Add;
        m_Match.Kill(Ann, Foe);
        m_Match.Kill(Ann, Foe);
        Link first = m_Clients[Ann].Link;
        Connect(Ann, Rules.StandIn(Ann)!);
        Assert.Empty(first.Records.OfType<RpcError>());
        if (leaves) Say(Ann, new CmdEndWitness());

        foreach (Seat seat in m_Match.Seats.Skip(6)) m_Match.Kill(seat, Foe);
        Play(2);
        m_Match.Kill(Ben, Foe);
        m_Match.Kill(Cid, Foe);
        Play(2);
        Assert.Equal((place, 1), (Heard<RpcTeamBROver>(Ann).Single().rank, paid.Count(seat => seat == Ann)));
        Assert.Equal(2, Heard<RpcTeamBROver>(Ben).Single().rank);
    }

    [Fact]
    public void Calls_reach_the_team_alone_and_only_ghosts_call_for_help()
    {
        foreach (int word in (int[])[InGameTeamBRCommand.SosID, 5, InGameTeamBRCommand.GatherID, InGameTeamBRCommand.SkillID]) Say(Ann, new CmdTeamBRCommand { wordID = word });
        m_Match.Kill(Ann, Foe);
        Say(Ann, new CmdTeamBRCommand { wordID = InGameTeamBRCommand.SosID });
        Assert.Equal([InGameTeamBRCommand.GatherID, InGameTeamBRCommand.SosID], Heard<RpcTeamBRCommandSync>(Ben).Select(static call => call.wordID));
        Assert.Empty(Heard<RpcTeamBRCommandSync>(Foe));
    }
}

using System.Numerics;
using Backend;
using Game;
using GameMessages;
using LightNet;

namespace Tests;

/// <summary>A match of players in an arena without food, for the tests of a mode's rules. Each snake is held in its place; one without goes its way.</summary>
sealed class LaidMatch
{
    readonly Dictionary<Seat, (Viewer Viewer, ListeningLink Link)> m_Clients = [];

    /// <summary>The seats lie in a ring, far from each other and near the rim.</summary>
    public LaidMatch(MatchModeInfo mode, int seats, Action<HttpResponsePlayerInfo, int>? furnish = null)
    {
        (mode.Beans, mode.Seats) = (0, seats);
        Match = new Match(1, mode, [.. Enumerable.Range(0, seats).Select(i =>
        {
            HttpResponsePlayerInfo person = Reply.Complete(new HttpResponsePlayerInfo());
            furnish?.Invoke(person, i);
            return new Seat(ClientNeeds.FirstRoleID + (uint)i, SeatKind.Player, person, Seat.StandIn);
        })], seed: 1);
        foreach (Seat seat in Match.Seats.Take(seats))
        {
            Connect(seat);
            Places[seat] = Match.Arena.Center() + MathUtility.Direction(seat.Slot * MathF.Tau / seats) * mode.Radius * .85f;
        }
        Play(.1f);
    }

    public Match Match { get; }
    public Dictionary<Seat, Vector2> Places { get; } = [];

    public ListeningLink LinkOf(Seat seat) => m_Clients[seat].Link;
    public IEnumerable<T> Heard<T>(Seat seat) => LinkOf(seat).Records.OfType<T>();
    public void Say(Seat seat, CmdOrRpc command) => Match.Receive(m_Clients[seat].Viewer, command);

    public void Connect(Seat seat, Seat? followed = null) => Connect(seat, Match.Expect(seat.ID, "", followed ?? seat), comesBack: false);

    /// <summary>After the link has broken.</summary>
    public void Reconnect(Seat seat) => Connect(seat, m_Clients[seat].Viewer, comesBack: true);

    void Connect(Seat seat, Viewer viewer, bool comesBack)
    {
        m_Clients[seat] = (viewer, new ListeningLink());
        Match.Greet(viewer, LinkOf(seat), comesBack);
        Say(seat, new CmdSceneLoadComplete());
    }

    public void Play(float seconds)
    {
        for (int step = 0; step < MathF.Round(seconds / Match.Step); step++)
        {
            foreach ((Seat seat, (Viewer viewer, _)) in m_Clients)
            {
                viewer.Heard();
                if (seat.Snake != null && step % 10 == 0 && Places.TryGetValue(seat, out Vector2 place)) Lay(seat, place, seat.Snake.Score());
            }
            Match.Advance(.01);
        }
    }

    /// <summary>Puts a snake down that heads to the right.</summary>
    public void Lay(Seat seat, Vector2 head, float score)
    {
        Match.TakeOut(seat);
        Match.Arena.CreateSlitherPlayer(seat.ID, score, 0, head, Vector2.UnitX);
        seat.Snake = Match.Arena.FindSlither(seat.ID)!;
        (seat.Snake.Team, seat.Life) = (seat.Team, seat.Snake.Info());
    }

    /// <summary>Lies elsewhere for a while.</summary>
    public void Visit(Seat seat, Vector2 place, float seconds = .2f)
    {
        Vector2 home = Places[seat];
        Places[seat] = place;
        Play(seconds);
        Places[seat] = home;
    }
}

using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>A team is told to gather at one of its own, or to attack another team's captain. Invented people obey, and as captains they call too.</summary>
sealed class TeamCommands(Teams rules) : MatchPart
{
    /// <summary>Seconds that a command stands, which is also how long the team's players wait for the next.</summary>
    public const int Seconds = 15;

    /// <summary>Seconds without a command after which an invented captain gives one.</summary>
    const float c_CaptainsPause = 45;

    /// <summary>So near the target a snake has obeyed.</summary>
    const float c_Arrived = 7;

    sealed class Order
    {
        public Seat? GatherAt;
        public Squad? Attacked;
        public float GivenAt, BlockedUntil;

        /// <summary>Who has been there and follows their own will again: five in one place would find no beans.</summary>
        public HashSet<Seat> Arrived { get; } = [];
    }

    readonly Order[] m_Orders = [new(), new(), new(), new()];

    public override void Command(Viewer from, CmdOrRpc command)
    {
        if (command is not CmdTeamCommand wish || from.Seat is not { } seat || rules.SquadOf(seat) is not { } squad) return;
        Squad? attacked = Array.Find(rules.Squads, other => other != squad && other.Order == wish.teamOrderID);
        if ((TeamCommand)wish.cmdID != (attacked == null ? TeamCommand.Gather : TeamCommand.Attack)) return;
        // Between two lives there is no place to gather at.
        if (attacked == null && seat.Snake == null) return;
        Order order = m_Orders[squad.Order];
        if (Match.Time < order.BlockedUntil)
        {
            from.Send(new RpcTeamCommandSync { cmdID = (int)TeamCommand.Refused, cdTimestamp = ReadyAt(order) });
            return;
        }
        order.BlockedUntil = Match.Time + Seconds;
        Give(squad, seat, attacked);
    }

    public override void Tick()
    {
        foreach (Squad squad in rules.Squads)
        {
            Order order = m_Orders[squad.Order];
            if (Match.Time - order.GivenAt < Seconds) Lead(squad, order, (order.GatherAt ?? order.Attacked?.Captain)?.Snake);
            else if (Match.Time - order.GivenAt >= c_CaptainsPause && squad.Captain is { Kind: SeatKind.Bot } captain) Call(squad, captain);
        }
    }

    /// <summary>A team that leads keeps together; the others go for the leader.</summary>
    void Call(Squad squad, Seat captain)
    {
        Squad first = rules.Squads.MaxBy(other => other.Seats.Sum(rules.Score))!;
        Give(squad, captain, first == squad ? null : first);
    }

    void Give(Squad squad, Seat by, Squad? attacked)
    {
        Order order = m_Orders[squad.Order];
        (order.GatherAt, order.Attacked, order.GivenAt) = (attacked == null ? by : null, attacked, Match.Time);
        order.Arrived.Clear();
        RpcTeamCommandSync news = new()
        {
            cmdID = (int)(attacked == null ? TeamCommand.Gather : TeamCommand.Attack),
            fromID = by.ID,
            to = attacked?.Order ?? (int)by.ID,
            cdTimestamp = ReadyAt(order),
        };
        foreach (Seat mate in squad.Seats) Match.Tell(mate, news);
    }

    int ReadyAt(Order order) => UtcTimeStamp.LocalNow() + (int)MathF.Ceiling(order.BlockedUntil - Match.Time);

    static void Lead(Squad squad, Order order, Snake? target)
    {
        if (target == null) return;
        foreach (Seat seat in squad.Seats)
        {
            if (seat.Snake is not { } snake || order.Arrived.Contains(seat)) continue;
            if (Vector2.Distance(snake.Position(), target.Position()) <= c_Arrived) order.Arrived.Add(seat);
            else snake.Goal = target.Position();
        }
    }
}

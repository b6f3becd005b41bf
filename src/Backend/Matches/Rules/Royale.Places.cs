using Game;
using GameMessages;

namespace Backend;

// Who is left, which place the others have, and when it ends for each.
partial class Royale
{
    const int c_KilledBy = 70007, c_LostInStorm = 70008, c_HitRim = 70009;

    /// <summary>Seconds from a side's place to its results: its clients are to see how it ended.</summary>
    const float c_LastLook = 1.2f;

    /// <summary>Those who win or lose together.</summary>
    public sealed class Side(Seat[] seats)
    {
        public Seat[] Seats => seats;

        /// <summary>0 while it plays.</summary>
        public int Place { get; set; }
        public float EndsAt { get; set; } = float.MaxValue;
    }

    readonly List<Side> m_Sides = [];
    readonly Dictionary<Seat, Side> m_SideOf = [];
    readonly Dictionary<Seat, float> m_OutSince = [];
    readonly Dictionary<Seat, RoyaleResult> m_Results = [];

    public IReadOnlyList<Side> Sides => m_Sides;
    public int SidesLeft => m_Sides.Count(static side => side.Place is 0 or 1);
    public int SeatsLeft => Match.Seats.Count - m_OutSince.Count;
    public Side? Winner { get; private set; }

    public override bool IsOver => Match.Time >= Winner?.EndsAt || base.IsOver;

    public Side SideOf(Seat seat) => m_SideOf[seat];
    public bool IsOut(Seat seat) => m_OutSince.ContainsKey(seat);

    /// <summary>Those who are left by their length, and behind them the others by how long they lasted.</summary>
    public override float Score(Seat seat) => m_OutSince.TryGetValue(seat, out float since) ? since - Match.Mode.Seconds : base.Score(seat);

    public override void Welcome(Viewer viewer) => viewer.Send(new RpcSurvivalSync { count = SeatsLeft, paramList = [] });

    /// <summary>Worked out once: paying for it changes the grade that it goes by.</summary>
    public RoyaleResult ResultOf(Seat seat) => m_Results[seat] = Standing(seat);

    protected virtual float FinalLength(Seat seat) => Match.LengthOf(seat);

    /// <summary>A seat's result, or what it would be if the match ended for it now.</summary>
    protected RoyaleResult Standing(Seat seat)
    {
        if (m_Results.TryGetValue(seat, out RoyaleResult? known)) return known;
        Side side = SideOf(seat);
        HttpRequestSingleGameRewards figures = Match.Standings.Result(seat);
        (figures.lengthRank, figures.length) = (side.Place > 0 ? side.Place : SidesLeft, (int)FinalLength(seat));
        BattleRoyaleGradeInfo grade = LocalResources.GetBRGradeInfo(LocalDataCenter.GetParam(seat.Person.publicInfo, PublicParamType.BattleRoyaleScores))!;
        // Ghosts are no help.
        bool lastOfTeam = side.Seats.All(mate => (mate.Get(ParamKey.SurvivalState) == Survival.Alive) == (mate == seat));
        return new(seat, grade, figures, m_Sides.Count, m_OutSince.GetValueOrDefault(seat, Match.Time), TeamSize > 1, lastOfTeam)
        {
            // Among equals, who was longer or lasted longer.
            IsMvp = TeamSize > 1
                && side.Seats.MaxBy(mate => (Match.Standings.Value(mate, MedalType.TotalKill) + mate.Tally.Rescues, Score(mate))) == seat,
        };
    }

    /// <summary>A seat is out for good. With the last of a side that has its place; a win stands, whatever happens to the winner then.</summary>
    protected void Eliminate(Seat seat, Seat? killer)
    {
        if (Winner != null || !m_OutSince.TryAdd(seat, Match.Time)) return;
        Match.Broadcast(new RpcSurvivalSync
        {
            count = SeatsLeft,
            wordID = killer != null ? c_KilledBy : Circle.Radius < Match.Mode.Radius && !Circle.Holds(seat.Life!.head) ? c_LostInStorm : c_HitRim,
            paramList = killer != null ? [killer.Name.name, seat.Name.name] : [seat.Name.name],
        });
        Side side = SideOf(seat);
        if (!side.Seats.All(IsOut)) return;
        Place(side);
        if (m_Sides.FindAll(static other => other.Place == 0) is [var last]) Place(last);
    }

    /// <summary>Gives a side the last place that is free.</summary>
    protected virtual void Place(Side side)
    {
        (side.Place, side.EndsAt) = (m_Sides.Count(static other => other.Place == 0), Match.Time + c_LastLook);
        if (side.Place == 1) (Winner, Circle.IsHarmless, Match.Part<Hazards>()!.AreHarmless) = (side, true, true);
    }

    void Conclude()
    {
        if (Match.TimeLeft <= 0)
            foreach (Side side in m_Sides.Where(static side => side.Place == 0).OrderBy(side => side.Seats.Sum(Score)).ToArray()) Place(side);
        foreach (Side side in m_Sides)
        {
            if (side == Winner)
                foreach (Seat seat in side.Seats) seat.Snake?.Immune = true;
            else if (Match.Time >= side.EndsAt && Array.Exists(side.Seats, static seat => !seat.IsFinished)) Dismiss(side);
        }
    }

    /// <summary>Who only watches one of them goes on with the leader.</summary>
    void Dismiss(Side side)
    {
        foreach (Viewer viewer in Match.Viewers)
            if (side.Seats.Contains(viewer.Followed) && viewer.Own == null)
                Match.Switch(viewer, Winner?.Seats[0] ?? Match.Standings.Order[0]);
        foreach (Seat seat in side.Seats) Match.Finish(seat);
    }
}

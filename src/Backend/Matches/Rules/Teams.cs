using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// Three teams; mates pass through each other. The lengths of a team add up: the first to reach the goal wins, else the longest
/// when the time is up. A team's longest snake is its captain, and who defeats a captain makes their whole team grow.
/// </summary>
class Teams : Rules
{
    /// <summary>Of a captain's length, for each snake of the killer's team.</summary>
    const float c_CaptainShare = .1f;
    const int c_LeastShare = 20;

    /// <summary>The line that warns of a team which has so much of the goal.</summary>
    const int c_AboutToWin = 17;
    const float c_NearGoal = .95f;

    /// <summary>By team order, from 1.</summary>
    static readonly int[] s_Skins = [SubstituteSkin.Blue, SubstituteSkin.Red, SubstituteSkin.Yellow];

    readonly King m_King = new();
    readonly Dictionary<Squad, string> m_ReplayKeys = [];
    readonly HashSet<Squad> m_WarnedOf = [];
    int m_Second = -1;

    /// <summary>In the order of their numbers.</summary>
    public Squad[] Squads { get; private set; } = [];
    public TeamStandings Standings => field ??= new TeamStandings(Match, Squads);

    /// <summary>The first grades play in smaller teams.</summary>
    public static MatchModeInfo ModeFor(HttpResponsePlayerInfo player)
    {
        List<MatchModeInfo> modes = LocalResources.MatchModeTable.FindAll(static mode => mode.PlayMode == GamePlayMode.TEAM);
        return (player.publicInfo.grade < Gates.LargeTeams ? modes.MinBy(static mode => mode.TeamSize) : modes.MaxBy(static mode => mode.TeamSize))!;
    }

    /// <summary>What those play next who have played together: their team grows with their grades, and never shrinks.</summary>
    public static MatchModeInfo NextMode(World world, MatchModeInfo played, IEnumerable<uint> team) =>
        team.Where(static mate => !People.Has(mate)).Select(mate => ModeFor(world.Info(mate))).Append(played).MaxBy(static mode => mode.TeamSize)!;

    public Squad? SquadOf(Seat seat) => Array.Find(Squads, squad => squad.Order == seat.Team);

    public override IEnumerable<MatchPart> Parts() =>
    [
        m_King, new DoubleTime(), new Props(), new SkinPerks(), new Talents(), new TeamCommands(this),
        new FlyBeans((1, 18), (2, 6), (11, 1), (61, 4), (Props.Shield, 3), (Props.Speed, 4)),
    ];

    public override void Begin()
    {
        Squads = [.. FormTeams().OrderBy(static squad => squad.Order)];
        foreach (Squad squad in Squads)
            foreach (Seat seat in squad.Seats) Enlist(seat, squad.Order);
    }

    /// <summary>Neighbours in the lineup are a team, of any colour, unless the seats bring their teams from a room.</summary>
    IEnumerable<Squad> FormTeams()
    {
        if (Match.Seats[0].Team != 0) return Match.Seats.GroupBy(static seat => seat.Team, static (order, seats) => new Squad(order, [.. seats]));
        int[] orders = [1, 2, 3];
        Match.Random.Shuffle(orders);
        return Match.Seats.Chunk(Match.Mode.TeamSize).Zip(orders, static (seats, order) => new Squad(order, seats));
    }

    /// <summary>Each team begins in a corner of its own. Later lives begin beside the captain.</summary>
    public override Vector2? Birthplace(Seat seat)
    {
        if (SquadOf(seat) is not { } squad) return null;
        if (seat.Life != null && squad.Captain?.Snake is { } captain) return captain.Position();
        return Match.Arena.Center() + MathUtility.Direction(squad.Order * MathF.Tau / 3) * Match.Mode.Radius / 2;
    }

    public override bool IsOver => base.IsOver || HasWinner;

    bool HasWinner { get; set; }

    /// <summary>How far a team is, asked once a second; with 1 it has won.</summary>
    protected virtual float ShareOfGoal(Squad squad) => Match.Mode.Goal > 0 ? (float)Standings.Total(squad, MedalType.FinalLength) / Match.Mode.Goal : 0;

    public override void Tick()
    {
        if ((int)Match.Time == m_Second) return;
        m_Second = (int)Match.Time;
        foreach (Squad squad in Squads)
        {
            squad.Captain = squad.Seats.Where(static seat => seat.Snake != null).MaxBy(Score);
            float share = ShareOfGoal(squad);
            HasWinner |= share >= 1;
            if (share is >= c_NearGoal and < 1 && m_WarnedOf.Add(squad)) Match.Announce(c_AboutToWin, LocalResources.TeamLocalTable.Get(squad.Order).Name);
        }
        foreach (Viewer viewer in Match.Viewers)
            if (viewer.IsWatching) TellMembers(viewer);
    }

    public override void Welcome(Viewer viewer) => TellMembers(viewer);

    void TellMembers(Viewer viewer)
    {
        if (SquadOf(viewer.Followed) is { } squad) viewer.Send(Standings.Members(squad));
    }

    public override void Died(Seat victim, Seat? killer)
    {
        if (SquadOf(victim) is not { } squad || squad.Captain != victim) return;
        squad.Captain = null;
        if (killer == null) return;
        Match.Broadcast(new RpcTeamCaptainDeathSync
        {
            id = victim.ID,
            head = victim.Life!.head,
            killerRoleID = killer.ID,
            killerTeamOrder = killer.Name.teamOrderID,
            teamOrder = squad.Order,
        });
        Seat[] winners = [.. SquadOf(killer)?.Seats.Where(static seat => seat.Snake != null) ?? []];
        int share = Math.Max(c_LeastShare, (int)(victim.Life.score * Match.Arena.Params().scoreScale * c_CaptainShare));
        foreach (Seat winner in winners)
        {
            winner.Grow(share);
            Match.Tell(winner, new RpcTeamAddLengthSync { length = share * winners.Length });
        }
    }

    public override void Map(Viewer viewer, RpcMiniMapSync map) => (map.slithersRed, map.slithersGreen, map.slithersYellow) = (Marks(1), Marks(2), Marks(3));

    public override void Describe(HttpResponseStartGame start, Seat seat) => start.teamMembers =
        [.. SquadOf(seat)!.Seats.Select(static (mate, i) => new TeamMemInfo { roleID = mate.ID, name = mate.Name.name, orderID = i + 1 })];

    public override MedalCurInfo[] Medals(Seat seat) => SquadOf(seat) is { } squad ? Standings.Medals(squad, seat) : base.Medals(seat);

    public override RpcRankSync Ranks() => Standings.Ranks();

    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        Squad squad = SquadOf(seat)!;
        HttpRequestSingleGameRewards result = Standings.Result(squad, seat);
        HttpResponseGameRewards rewards = Settle.Pay(world, result, bestChest: HasSlainKing(seat));
        bool won = Standings.Rank(squad, MedalType.FinalLength) == 1;
        // The results show the team's place, which brings the winners their star; that of the others asks for their own. One that nobody can miss
        // is no condition.
        foreach (UpGradeInfo star in won ? [] : rewards.upgradeInfos ?? [])
        {
            if (star.ids is not [StarGoal.Place]) continue;
            if (star.requireValues[0] < Match.Seats.Count) star.ids = [Settle.PlaceOfAll];
            else (star.ids, star.requireValues) = ([StarGoal.PlayedOut], [1]);
        }
        world.Me.RecordTeamMatch(won, best: result.mvp);
        world.Me.Did(Deed.Team);
        IEnumerable<Seat> asked = squad.Seats.Where(static mate => !mate.HasGone);
        if (!m_ReplayKeys.ContainsKey(squad)) m_ReplayKeys[squad] = world.Replays.Offer([.. asked.Select(static mate => mate.ID)], Match.Mode).Key;
        rewards.teamReplayKey = m_ReplayKeys[squad];
        return rewards;
    }

    protected bool HasSlainKing(Seat seat) => m_King.Slayer == seat;

    public override IEnumerable<CmdOrRpc> End(Seat seat) => SquadOf(seat) is not { } squad ? base.End(seat)
        : [Standings.Lists(), Standings.OwnRanks(squad, seat), Standings.Podium(), Standings.Contributions(squad), Match.Standings.GameOver(seat)];

    protected virtual MiniSlitherInfo Mark(Seat seat) => Backend.Standings.Mark(seat);

    /// <summary>Those of a team who live, the captain first.</summary>
    MiniSlitherInfo[] Marks(int order) => Array.Find(Squads, squad => squad.Order == order) is not { } squad ? []
        : [.. squad.Seats.Where(static seat => seat.Snake != null).OrderByDescending(seat => seat == squad.Captain).Select(Mark)];

    /// <summary>Sides have to be told apart at a glance, so all wear their team's skin. What a skin can do stays with its owner.</summary>
    static void Enlist(Seat seat, int order)
    {
        seat.Team = seat.Name.teamOrderID = order;
        seat.Looks.skinID = seat.Name.skinID = s_Skins[order - 1];
        seat.Looks.bodyID = seat.Name.bodyID = seat.Looks.decorationID = seat.Name.decorationID = 0;
    }
}

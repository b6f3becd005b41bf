using System.Numerics;
using Game;
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>
/// The battle royale of teams. Who falls floats on as a ghost until a mate's touch revives them, a foe's ends them, or their time is up.
/// Who is out watches a mate, and gets the team's result.
/// </summary>
partial class TeamRoyale : Royale
{
    const int c_TeamOut = 70050;

    /// <summary>Seconds for which a player who is out sees that, before they are sent to watch.</summary>
    const float c_Farewell = 1.5f;

    readonly Dictionary<Seat, float> m_WatchesFrom = [];
    readonly Dictionary<Side, string> m_ReplayKeys = [];

    public static MatchModeInfo ModeFor(SpecialGameType variant) =>
        LocalResources.MatchModeTable.Find(mode => mode is { PlayMode: GamePlayMode.BATTLEROYALE, TeamSize: > 1 } && mode.SpecType == variant)
            ?? throw new Refusal(Problem.EventClosed);

    /// <summary>Ghosts are out of reach before anything reaches for them.</summary>
    public override IEnumerable<MatchPart> Parts() => [m_Ghosts, .. base.Parts(), new RoyaleCalls(this), new SkillGifts(Skills)];

    public override void Begin()
    {
        base.Begin();
        foreach (Seat seat in Match.Seats) seat.Set(ParamKey.LifeCount, Lives);
        m_Ghosts.Revived += (helper, seat) => TellOf(Ghosts.RevivedWord, helper, seat);
    }

    public override void Describe(HttpResponseStartGame start, Seat seat)
    {
        base.Describe(start, seat);
        start.members = [.. SideOf(seat).Seats.Select(static (mate, i) => new TeamMemInfo { roleID = mate.ID, name = mate.Name.name, orderID = i + 1 })];
    }

    public override void Welcome(Viewer viewer)
    {
        base.Welcome(viewer);
        viewer.Send(new RpcTeamSurvivalSync { count = SidesLeft, paramList = [] });
        if (viewer.Seat == null) viewer.Send(Watchable(SideOf(viewer.Followed)));
        else if (IsOut(viewer.Seat)) m_WatchesFrom[viewer.Seat] = Match.Time;
    }

    /// <summary>Mates who are out follow for their kills alone. They have no width beside them: they see no boxes.</summary>
    public override void Map(Viewer viewer, RpcMiniMapSync map)
    {
        base.Map(viewer, map);
        IEnumerable<Seat> fallen = SideOf(viewer.Followed).Seats.Where(mate => IsOut(mate) && mate is { Snake: null, Life: not null });
        map.slithers = [.. map.slithers, .. fallen.Select(Standings.Mark)];
    }

    public override Seat? StandIn(Seat seat) => !IsOut(seat) ? null : Array.Find(SideOf(seat).Seats, IsStanding)
        ?? Array.Find(SideOf(seat).Seats, mate => mate != seat);

    public override void Command(Viewer from, CmdOrRpc command)
    {
        if (command is CmdEndWitness && from.Own is { } own && IsOut(own)) Match.Finish(own);
        else if (command is CmdSwitchWitness wish && from.Seat == null
            && Array.Find(SideOf(from.Followed).Seats, mate => mate.ID == wish.followID && !IsOut(mate)) is { } mate) Match.Switch(from, mate);
    }

    public override void Tick()
    {
        foreach ((Seat seat, float from) in m_WatchesFrom)
        {
            if (Match.Time < from) continue;
            m_WatchesFrom.Remove(seat);
            if (SideOf(seat).Place == 0) MoveWatchersOn(seat);
        }
        base.Tick();
    }

    /// <summary>A team that has its place is asked whether it plays again.</summary>
    public override HttpResponseGameRewards Pay(World world, Seat seat)
    {
        HttpResponseGameRewards rewards = base.Pay(world, seat);
        Side side = SideOf(seat);
        if (side.Place > 0 && !m_ReplayKeys.ContainsKey(side))
        {
            IEnumerable<Seat> asked = side.Seats.Where(mate => mate == seat || mate.Kind == SeatKind.Bot || !mate.IsFinished && !mate.HasGone);
            m_ReplayKeys[side] = world.Replays.Offer([.. asked.Select(static mate => mate.ID)], Match.Mode).Key;
        }
        rewards.teamReplayKey = m_ReplayKeys.GetValueOrDefault(side, "");
        return rewards;
    }

    public override IEnumerable<CmdOrRpc> End(Seat seat)
    {
        RoyaleResult own = ResultOf(seat);
        RoyaleResult[] team = Array.ConvertAll(SideOf(seat).Seats, Standing);
        yield return Match.Standings.GameOver(seat);
        yield return new RpcTeamBROver
        {
            rank = (ushort)own.Place,
            score = own.Figures.length,
            mvp = Array.Find(team, static mate => mate.IsMvp)?.Seat.ID ?? 0,
            rankScores = own.PlacePoints,
            otherScores = own.KillPoints,
            roleIDs = Array.ConvertAll(team, static mate => mate.Seat.ID),
            kills = Array.ConvertAll(team, static mate => mate.Seat.Tally.Eliminations),
            beats = Array.ConvertAll(team, static mate => mate.Kills),
            rescues = Array.ConvertAll(team, static mate => mate.Seat.Tally.Rescues),
            // All by the grade of who reads them, so that equal deeds have equal marks.
            marks = Array.ConvertAll(team, mate => (mate with { Grade = own.Grade }).Points),
            achieves = Array.ConvertAll(team, static mate => new BRAchievement { IDs = [.. mate.Achievements.Select(static row => row.Id)] }),
        };
    }

    protected override void Place(Side side)
    {
        base.Place(side);
        m_Ghosts.AreAtRest = side.Place == 1;
        if (side.Place > 1) Match.Broadcast(new RpcTeamSurvivalSync { count = SidesLeft, wordID = c_TeamOut, paramList = [side.Seats[0].Name.name] });
    }

    /// <summary>Alive as a snake, or about to be.</summary>
    public bool IsStanding(Seat seat) => !IsOut(seat) && !IsGhost(seat) && (seat.Snake != null || seat.Life == null || MayReturn(seat));

    /// <summary>The nearest of a seat's mates that has a snake and is wanted.</summary>
    public Seat? NearestMate(Seat seat, Predicate<Seat> wanted)
    {
        (Seat? nearest, float least) = (null, float.MaxValue);
        foreach (Seat mate in SideOf(seat).Seats)
            if (mate != seat && mate.Snake is { } snake && wanted(mate) && Vector2.Distance(snake.Position(), seat.Snake!.Position()) is var distance
                && distance < least)
                (nearest, least) = (mate, distance);
        return nearest;
    }

    RpcGetWitness Watchable(Side side) => new() { roleID = [.. side.Seats.Where(seat => !IsOut(seat)).Select(static seat => seat.ID)] };

    /// <summary>The seat's player enters anew as a spectator; who watches already is moved on at once.</summary>
    void MoveWatchersOn(Seat gone)
    {
        Seat mate = StandIn(gone)!;
        foreach (Viewer viewer in Match.Viewers)
        {
            if (viewer.Followed != gone || !viewer.IsWatching) continue;
            if (viewer.Seat != null) viewer.Send(new RpcStartWitness { roleID = mate.ID });
            else Match.Switch(viewer, mate);
        }
    }
}

using Game;
using GameMessages;
using LightNet;
using Dice = Zavur_Uraz.StaticExternClass;

namespace Backend;

/// <summary>One match: an arena, the seats in it, the rules, and the clients that see it. It knows neither sockets nor the world.</summary>
sealed partial class Match
{
    /// <summary>The fixed time step of the simulation, in seconds.</summary>
    public const float Step = .01f;
    const int c_StepsInSync = 5, c_StepsInSecond = 100;

    /// <summary>After a longer stop of the machine the match goes on where it was.</summary>
    const double c_LongestCatchUp = 2;

    readonly List<Viewer> m_Viewers = [];
    readonly MatchPart[] m_Parts;
    readonly List<Random> m_Dice;
    int m_Steps;
    double m_Owed;

    public Match(int id, MatchModeInfo mode, IEnumerable<Seat> seats, int seed)
    {
        (ID, Mode, Random) = (id, mode, new Random(seed));
        m_Dice = Dice.NewPool(Random);
        Rules = Rules.For(mode);
        Zavur_Uraz.InnerSceneParams arena = MatchArena.For(mode);
        Rules.Tune(arena);
        using (new OwnDice(m_Dice)) Arena.Initialize(arena);
        Description = new RpcSceneInitialize
        {
            sceneRadius = mode.Radius,
            mapRadius = GameRuntimeMP.MapDesignRadius,
            mapID = 1,
            playMode = (int)mode.PlayMode,
            timeTotal = mode.Seconds,
            // What no part announces never comes.
            doubleTimeFromStart = int.MaxValue,
            bossFromStart = int.MaxValue,
            collisionDistance = Arena.Params().collisionThreshold,
            frameStep = Arena.Params().frameStep,
        };
        Standings = new Standings(this);
        m_Parts = [new Talk(), new Audience(), new Opening(), .. Rules.Parts(), Rules];
        foreach (MatchPart part in m_Parts) part.Match = this;
        foreach (Seat seat in seats) Add(seat);
        using (new OwnDice(m_Dice))
            foreach (MatchPart part in m_Parts) part.Begin();
        Standings.Update();
    }

    public int ID { get; }
    public MatchModeInfo Mode { get; }
    public Rules Rules { get; }
    public Standings Standings { get; }
    public ArenaScene Arena { get; } = new();

    /// <summary>What clients hear before they load their scene. Parts fill in their own as they begin.</summary>
    public RpcSceneInitialize Description { get; }

    /// <summary>For every draw of the rules, so that a seed gives the same match again.</summary>
    public Random Random { get; }
    public IReadOnlyList<Viewer> Viewers => m_Viewers;

    /// <summary>The clock runs from the first login on, as the client's does.</summary>
    public bool HasBegun { get; set; }
    public bool IsOver { get; private set; }

    /// <summary>Seconds played.</summary>
    public float Time => (float)m_Steps / c_StepsInSecond;
    public float TimeLeft => Mode.Seconds - Time;

    /// <summary>What counts for who is paid now: the whole match for who was there at its end, however soon that came.</summary>
    public float TimePlayed => IsOver ? Mode.Seconds : Time;

    /// <summary>Seconds since it was made, before the beginning and after the end too.</summary>
    public double Age { get; private set; }

    /// <summary>Seconds for which no client has been linked, or all have left by choice.</summary>
    public double Deserted { get; private set; }

    /// <summary>All its clients have left by choice.</summary>
    public bool IsGivenUp => m_Viewers.Count > 0 && m_Viewers.TrueForAll(static viewer => viewer.HasQuit);

    /// <summary>Somebody is out, and may still come to watch the rest.</summary>
    public bool IsAwaited => !IsOver && m_Viewers.Exists(static viewer => viewer is { Seat: not null, HasEnded: true });

    /// <summary>A player's result is final and to be paid. Raised once for a seat, before its client hears of the end.</summary>
    public event Action<Seat>? Earned;

    public T? Part<T>() where T : MatchPart => m_Parts.OfType<T>().FirstOrDefault();

    public void Advance(double seconds)
    {
        seconds = Math.Clamp(seconds, 0, c_LongestCatchUp);
        Age += seconds;
        Deserted = m_Viewers.Exists(static viewer => viewer is { IsLinked: true, HasQuit: false }) ? 0 : Deserted + seconds;
        HasBegun |= Rules.HasStakes && Age > c_WaitForPlayer;
        if (!HasBegun) return;
        for (m_Owed += seconds * c_StepsInSecond; m_Owed >= 1 - 1e-6 && !IsOver; m_Owed--) Tick();
    }

    void Tick()
    {
        using var dice = new OwnDice(m_Dice);
        m_Steps++;
        Arena.UpdateScene(Time);
        TellDeaths();
        TendSeats();
        foreach (MatchPart part in m_Parts) part.Tick();
        // A killer's share lies on the floor for one step only, and clients are to see it fly.
        if (m_Steps % c_StepsInSync == 0 || m_JustDied) Sync();
        if (m_Steps % c_StepsInSecond == 0)
            foreach (Viewer viewer in m_Viewers) TellStandings(viewer);
        if (Rules.IsOver) End();
    }

    void Sync()
    {
        m_JustDied = false;
        Standings.Update();
        if (m_Seats.Exists(static seat => seat.NameChanged))
        {
            Broadcast(new RpcNameSync { names = [.. m_Seats.Where(static seat => seat.NameChanged).Select(static seat => seat.Name)] });
            foreach (Seat seat in m_Seats) seat.NameChanged = false;
        }
        foreach (Viewer viewer in m_Viewers)
        {
            if (!viewer.IsWatching) continue;
            viewer.SyncArena();
            foreach (MatchPart part in m_Parts) part.Sync(viewer);
            viewer.Send(Standings.Figures(viewer.Followed));
        }
    }

    void TellStandings(Viewer viewer)
    {
        if (!viewer.IsWatching) return;
        viewer.Send(Rules.Ranks());
        TellMedals(viewer);
        RpcMiniMapSync map = Standings.Map();
        foreach (MatchPart part in m_Parts) part.Map(viewer, map);
        viewer.Send(map);
    }

    /// <summary>To every client that is in the arena.</summary>
    public void Broadcast(CmdOrRpc record, Viewer? except = null)
    {
        foreach (Viewer viewer in m_Viewers)
            if (viewer != except && viewer.IsWatching) viewer.Send(record);
    }

    /// <summary>To the clients that see the match from this seat: its player and those who watch it.</summary>
    public void Tell(Seat seat, CmdOrRpc record)
    {
        foreach (Viewer viewer in m_Viewers)
            if (viewer.Followed == seat && viewer.IsWatching) viewer.Send(record);
    }

    /// <summary>Shows everybody a line of the bullet-screen table.</summary>
    public void Announce(int wordID, params string[] values) => Broadcast(new RpcSysInfoWords { name = "", wordID = wordID, paramList = values });

    /// <summary>Has a special bean vanish into a snake's mouth.</summary>
    /// <param name="shown">What clients read beside it: a length, the seconds of a prop, or by how much a multiplier rises.</param>
    public void TellEaten(Seat eater, FlyBeanConfigInfo kind, uint beanID, float shown = 0) =>
        Broadcast(new RpcFlyBeanDevoured { flyBeanID = beanID, slitherID = eater.ID, flyBeanType = (byte)kind.Id, duration = (short)shown });

    /// <summary>Ends the match for one seat, which the rules may do before the end of all. A player who has left gets nothing.</summary>
    public void Finish(Seat seat)
    {
        if (seat.IsFinished) return;
        // A finished seat no longer knows who left it by choice.
        bool isThere = seat.Viewer is { HasLeft: false };
        seat.IsFinished = true;
        Standings.Update();
        if (isThere || Rules.HasStakes && seat.Kind == SeatKind.Player) Earned?.Invoke(seat);
        seat.IsSettled = true;
        foreach (Viewer viewer in m_Viewers)
            if ((viewer.Own ?? viewer.Followed) == seat) viewer.End([.. Rules.End(seat)]);
    }

    void End()
    {
        IsOver = true;
        foreach (Viewer viewer in m_Viewers)
        {
            if (SeatOf(viewer.RoleID) is not { IsFinished: true } own || Rules.LateResult(own) is not { } result) continue;
            if (viewer.HasEnded) viewer.Send(result);
            else viewer.End([.. Rules.End(own)]);
        }
        foreach (Seat seat in m_Seats) Finish(seat);
    }

    /// <summary>Ends it for everybody without a result.</summary>
    public void Close(Problem reason)
    {
        IsOver = true;
        foreach (Viewer viewer in m_Viewers) viewer.Dismiss(reason);
    }

    /// <summary>The arena draws from its thread's generators, which an offline match on the same thread wants back.</summary>
    readonly ref struct OwnDice
    {
        readonly List<Random>? m_Before = Dice.CachePool;

        public OwnDice(List<Random> dice) => Dice.SetCachePool(dice);
        public void Dispose() => Dice.SetCachePool(m_Before);
    }
}

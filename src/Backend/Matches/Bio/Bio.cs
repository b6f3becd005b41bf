/*
 * Holds the course of a match from Begin, through the outbreak that Tick starts, to the count that
 * ends it. Tick also speeds up the infected, lets them bite, steers computer seats and compares
 * the head counts. A bite kills through Match, and Died decides what becomes of the victim; where
 * it enters a time in m_DueAt, the seat can come back, and Born then fits it out by its BioState.
 * Turn is the one way into the infected and sets team, state and lives together, while m_Records
 * keeps what each seat is paid for.
 */
using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Biohazard: all begin as survivors, until one of them turns into the boss. A survivor who falls floats as a ghost, and joins the infected
/// unless a mate revives them. The survivors win if one of them lasts, or if the infected have used up their lives.
/// </summary>
sealed partial class Bio : Rules
{
    public const int Survivors = 1, Infected = 2, OutbreakAt = 20, BossLives = 3, MonsterLives = 2;

    /// <summary>Seconds: a ghost's safe ones and its further ones, and the wait of the infected for their next life.</summary>
    public const int SafeSeconds = 2, GhostSeconds = 6, ReturnSeconds = 5;

    const int c_Notice = 10, c_BossSkin = 12823;
    const int c_BossComes = 70014, c_HasTurned = 70031, c_Joined = 70032, c_Beaten = 70033;
    const float c_SurvivorLength = 500, c_MonsterLength = 800, c_BossLength = 2500, c_ShieldSeconds = 3;

    /// <summary>The infected are so much faster, and their bite reaches so far from head to head.</summary>
    const float c_BossSpeed = 1.25f, c_MonsterSpeed = 1.08f, c_Bite = 1.2f;

    public static readonly FixedSkill[] BossSkills = [new(SkillKind.FireBall, 8), new(SkillKind.Stun, 14), new(SkillKind.Venom, 12),
        new(SkillKind.NoBoost, 16)];
    static readonly FixedSkill[] s_MonsterSkills = [new(SkillKind.Venom, 16), new(SkillKind.NoBoost, 20)];

    /// <summary>
    /// Match time from which a seat may come back. Died and Postpone enter it, Born removes it, and
    /// MayReturn refuses a seat without an entry.
    /// </summary>
    readonly Dictionary<Seat, float> m_DueAt = [];
    (int Infected, int Survivors) m_Told;
    bool m_HasWarned;

    public Ghosts Ghosts { get; } = new(SafeSeconds, GhostSeconds) { StartLength = c_SurvivorLength };
    public Fumes Fumes { get; } = new();
    public Seat? Boss { get; private set; }

    /// <summary>
    /// Goes by the numbers that Tick last stored, so a death ends the match only once Tick has
    /// counted again. Without the test for Boss it would be over from the start, when nobody is
    /// infected.
    /// </summary>
    public override bool IsOver => base.IsOver || Boss != null && (m_Told.Infected == 0 || m_Told.Survivors == 0);

    public static BioState StateOf(Seat seat) => (BioState)seat.Get(ParamKey.BioState);

    public override IEnumerable<MatchPart> Parts() =>
    [
        new Props(), Ghosts, new Hazards(), new FlyBeans((1, 8), (Props.Speed, 4), (Props.Shield, 2)), Fumes,
        new FixedSkills(static seat => StateOf(seat) switch { BioState.BOSS => BossSkills, BioState.MONSTER => s_MonsterSkills, _ => [] }),
    ];

    public override void Begin()
    {
        Match.Description.bossFromStart = OutbreakAt;
        foreach (Seat seat in Match.Seats)
        {
            (seat.Team, m_Records[seat]) = (Survivors, new Record());
            seat.Set(ParamKey.BioState, (int)BioState.NORMAL);
            seat.WearUniform(SubstituteSkin.Survivor);
        }
        m_Told = Count();
        Ghosts.Revived += (helper, seat) => Report(Ghosts.RevivedWord, helper, seat);
    }

    public override void Describe(HttpResponseStartGame start, Seat seat) => start.brSkills = seat.Cards;

    public override bool MayReturn(Seat seat) => m_DueAt.TryGetValue(seat, out float due) && Match.Time >= due;

    /// <summary>The infected come back out of the fumes.</summary>
    public override Vector2? Birthplace(Seat seat) => seat.Team == Infected ? Fumes.Any() : null;

    public override void Born(Seat seat)
    {
        (int skin, float length) = StateOf(seat) switch
        {
            BioState.BOSS => (c_BossSkin, c_BossLength),
            BioState.MONSTER => (SubstituteSkin.Infected, c_MonsterLength),
            _ => (SubstituteSkin.Survivor, c_SurvivorLength),
        };
        seat.WearUniform(skin);
        m_DueAt.Remove(seat);
        // A ghost wears the survivor's skin, but gets neither length nor shield here.
        if (Ghosts.IsGhost(seat)) return;
        // Growing by the difference brings a seat to its set length whatever it has now: a monster
        // with 500 grows by 300 to reach 800.
        seat.Grow(length - Match.LengthOf(seat));
        Match.Part<Props>()!.Give(seat, Props.Shield, c_ShieldSeconds);
    }

    /// <summary>
    /// There are four ways on. Before the outbreak the seat may return at once; one of the infected
    /// loses a life in Beat; a survivor whom Ghosts lays joins the infected; any other becomes a
    /// ghost, with no return time entered here. Without a killer nobody is credited.
    /// </summary>
    public override void Died(Seat victim, Seat? killer)
    {
        if (Boss == null) m_DueAt[victim] = Match.Time;
        else if (victim.Team == Infected) Beat(victim, killer);
        else if (Ghosts.Lay(victim, out _))
        {
            if (killer != null) m_Records[killer].Snakes++;
            Turn(victim, BioState.MONSTER, MonsterLives);
            Report(c_Joined, victim);
            Postpone(victim);
        }
        else
        {
            Ghosts.Haunt(victim, killer);
            if (killer == null) return;
            m_Records[killer].Snakes++;
            Report(Ghosts.KnockedDownWord, killer, victim);
        }
    }

    public override void Tick()
    {
        if (Boss == null) AwaitOutbreak();
        for (int i = 0; i < Match.Seats.Count; i++)
        {
            Seat seat = Match.Seats[i];
            // A client asks by itself, unless its clock is behind.
            if (seat.Snake == null && m_DueAt.TryGetValue(seat, out float due) && Match.Time > due + 2) Match.Respawn(seat);
            if (seat is { Team: Infected, Snake: { } hunter })
                (hunter.SpeedFactor, hunter.TurnFactor) = (hunter.SpeedFactor * (seat == Boss ? c_BossSpeed : c_MonsterSpeed), hunter.TurnFactor * GameRuntimeMP.InfectedTurning);
            // Heads must be nearer than 1.2 plus half of both widths: with widths of 1 and 2 that
            // is 2.7. Just the nearest survivor who is no ghost is tried.
            if (seat is { Team: Infected, Snake.Harmless: false } && Nearest(seat, Survivors, ghost: false) is { Snake.Immune: false } prey
                && Distance(seat, prey) < c_Bite + (seat.Life!.width + prey.Life!.width) / 2) Match.Kill(prey, seat);
            // When Aim has no answer the snake keeps the goal it had.
            if (seat is { IsSteeredByComputer: true, Snake: { } snake }) snake.Goal = Aim(seat, snake) ?? snake.Goal;
        }
        if (Count() is var now && now == m_Told) return;
        m_Told = now;
        // Nobody is left to save the ghosts.
        if (Boss != null && now.Survivors == 0)
            foreach (Seat ghost in Match.Seats.Where(static seat => seat.Team == Survivors)) Turn(ghost, BioState.MONSTER, MonsterLives);
        Match.Broadcast(Numbers());
    }

    public override void Welcome(Viewer viewer)
    {
        viewer.Send(Numbers());
        // Postpone told only those who were there at the time, so a viewer who comes during the
        // wait gets the rest of it now.
        if (m_DueAt.ContainsKey(viewer.Followed) && viewer.Followed.Team == Infected) viewer.Send(Wait(viewer.Followed));
    }

    /// <summary>Both sides see all. In place of its kills a mark says whether it is the boss.</summary>
    public override void Map(Viewer viewer, RpcMiniMapSync map)
    {
        (map.slithers, map.slithersRed, map.slithersGreen) = ([], Marks(Infected), Marks(Survivors));

        MiniSlitherInfo[] Marks(int side) => [.. Match.Seats.Where(seat => seat.Team == side && seat.Snake != null)
            .Select(seat => Standings.Mark(seat) with { totalKill = (short)(seat == Boss ? 1 : 0) })];
    }

    /// <summary>
    /// Warns once at 10 seconds, which is 20 less the notice of 10, and draws the boss at 20.
    /// Outbreak sets Boss, after which Tick no longer calls this.
    /// </summary>
    void AwaitOutbreak()
    {
        if (!m_HasWarned && Match.Time >= OutbreakAt - c_Notice)
        {
            m_HasWarned = true;
            Match.Announce(c_BossComes, $"{c_Notice}");
        }
        if (Match.Time >= OutbreakAt) Outbreak(Match.Seats[Match.Random.Next(Match.Seats.Count)]);
    }

    /// <summary>
    /// The order matters. Turn must come before the respawn, because Born takes skin and length
    /// from the state. Fumes must have risen too, because Birthplace asks them for a centre and
    /// they have none before their first Rise.
    /// </summary>
    public void Outbreak(Seat boss)
    {
        Boss = boss;
        Turn(boss, BioState.BOSS, BossLives);
        Fumes.Rise();
        Match.Respawn(boss);
        Match.Announce(c_HasTurned, boss.Name.name);
    }

    /// <summary>
    /// Until stops the time a seat is paid for. A survivor who turns at 95 seconds keeps 95, worth
    /// 9 points; the boss has none yet, so its time runs on until it is out.
    /// </summary>
    void Turn(Seat seat, BioState state, int lives)
    {
        (seat.Team, m_Records[seat].Until) = (Infected, state == BioState.BOSS ? null : Match.Time);
        seat.Set(ParamKey.BioState, (int)state);
        seat.Set(ParamKey.SurvivalState, Survival.Alive);
        seat.Set(ParamKey.LifeCount, lives);
    }

    void Beat(Seat victim, Seat? killer)
    {
        if (killer != null)
        {
            if (victim == Boss) m_Records[killer].Bosses++;
            else m_Records[killer].Monsters++;
            Report(c_Beaten, killer, victim);
        }
        // A monster starts with 2 lives: the first defeat leaves 1 and a wait, the second leaves 0
        // and it is out.
        victim.Set(ParamKey.LifeCount, victim.Get(ParamKey.LifeCount) - 1);
        if (!IsOut(victim)) Postpone(victim);
        else
        {
            // Sets the time for the boss alone, as a monster already has the moment it turned.
            m_Records[victim].Until ??= Match.Time;
            // The last of the infected ends the match for all.
            if (Count().Infected == 0) return;
            // Viewers without a seat of their own move on to the best seat still in play. There is
            // one, since the count above found somebody infected who is not out.
            foreach (Viewer viewer in Match.Viewers)
                if (viewer.Followed == victim && viewer.Seat == null) Match.Switch(viewer, Match.Seats.Where(static seat => !IsOut(seat)).MaxBy(Score)!);
            Match.Finish(victim);
        }
    }

    void Postpone(Seat seat)
    {
        // The time must be entered first, because Wait reads it.
        m_DueAt[seat] = Match.Time + ReturnSeconds;
        Match.Tell(seat, Wait(seat));
    }

    /// <summary>
    /// Turns match time into the client's clock in whole seconds. Rounding up keeps the client from
    /// asking too early: 4.2 seconds left become 5.
    /// </summary>
    RpcBioKilled Wait(Seat seat) => new() { respawnTS = UtcTimeStamp.LocalNow() + (int)MathF.Ceiling(m_DueAt[seat] - Match.Time) };

    /// <summary>
    /// Survivors are never out by this, whatever their LifeCount says.
    /// </summary>
    static bool IsOut(Seat seat) => seat.Team == Infected && seat.Get(ParamKey.LifeCount) <= 0;

    /// <summary>A ghost counts for neither.</summary>
    (int Infected, int Survivors) Count()
    {
        (int infected, int survivors) = (0, 0);
        for (int i = 0; i < Match.Seats.Count; i++)
            if (Match.Seats[i] is { Team: Infected } seat) infected += IsOut(seat) ? 0 : 1;
            else survivors += Ghosts.IsGhost(Match.Seats[i]) ? 0 : 1;
        return (infected, survivors);
    }

    RpcBioSnakeNum Numbers() => new() { enemyNum = m_Told.Infected, snakeNum = m_Told.Survivors };

    /// <summary>A line on the board.</summary>
    void Report(int wordID, params Seat[] seats) =>
        Match.Broadcast(new RpcTeamSurvivalSync { wordID = wordID, paramList = Array.ConvertAll(seats, static seat => seat.Name.name) });
}

using System.Numerics;
using Game;
using GameMessages;

namespace Backend;

// Who sits in the match, and the births and deaths of their snakes.
sealed partial class Match
{
    /// <summary>Seconds until the computer brings a snake back, and until it begins for a player who hasn't come.</summary>
    const float c_ReturnDelay = 2, c_WaitForPlayer = 15;

    /// <summary>To defeat a snake so many times as long as oneself is a feat of its own.</summary>
    const float c_Reversal = 2;

    /// <summary>The client has words for the first kills of a match. New players hear them without being told.</summary>
    const int c_KillWord = 40000, c_SilentLine = 1, c_LastNewLevel = 5;

    readonly List<Seat> m_Seats = [];

    /// <summary>The bots whose seats latecomers have taken.</summary>
    readonly List<uint> m_Replaced = [];
    bool m_JustDied;

    /// <summary>By slot; wild snakes come last.</summary>
    public IReadOnlyList<Seat> Seats => m_Seats;

    /// <summary>Whoever has had a seat.</summary>
    public IEnumerable<uint> Everybody => m_Seats.Select(static seat => seat.ID).Concat(m_Replaced);

    public Seat? SeatOf(uint id)
    {
        foreach (Seat seat in m_Seats)
            if (seat.ID == id) return seat;
        return null;
    }

    public Seat AddWild(uint id, string name, int skinID, AIConfigInfo character)
    {
        HttpResponsePlayerInfo nobody = Reply.Complete(new HttpResponsePlayerInfo());
        (nobody.publicInfo.name, nobody.currentSkin.skinID) = (name, skinID);
        return Add(new Seat(id, SeatKind.Wild, nobody, character));
    }

    /// <summary>Gives a latecomer the seat of the bot that is last in the ranking.</summary>
    public void Admit(Seat seat)
    {
        Seat bot = Standings.Order.Last(static other => other.Kind == SeatKind.Bot);
        TakeOut(bot);
        m_Replaced.Add(bot.ID);
        seat.Slot = bot.Slot;
        seat.Team = bot.Team;
        seat.Name.teamOrderID = bot.Name.teamOrderID;
        seat.Name.teamName = bot.Name.teamName;
        (seat.ReturnsAt, seat.NameChanged) = (Time + c_WaitForPlayer, true);
        seat.JoinedAt = Time;
        m_Seats[bot.Slot] = seat;
        Standings.Update();
    }

    Seat Add(Seat seat)
    {
        seat.Slot = checked((byte)m_Seats.Count);
        (seat.ReturnsAt, seat.NameChanged) = (seat.Kind == SeatKind.Player ? c_WaitForPlayer : 0, HasBegun);
        m_Seats.Add(seat);
        return seat;
    }

    /// <summary>A new life as a player knows it: the scene of those who see the match from this seat starts afresh.</summary>
    public void Respawn(Seat seat)
    {
        Bear(seat);
        foreach (Viewer viewer in m_Viewers)
            if (viewer.Followed == seat && viewer.IsWatching) viewer.Follow(seat);
    }

    /// <summary>
    /// Gives a seat a snake, on free ground <paramref name="near"/> a place or else where the rules like. Called right at a
    /// death, clients see the old snake change instead of die.
    /// </summary>
    public Snake Bear(Seat seat, float? score = null, Vector2? near = null)
    {
        TakeOut(seat);
        ILGameRuntimeSP.Params births = MatchArena.Births;
        bool fromRim = Random.NextSingle() < births.aiOutsideRatio;
        Arena.FindBestFitPosition(Rules.BirthRoom, births.tryFitCount, fromRim, near ?? Rules.Birthplace(seat) ?? Vector2.Zero, out Vector2 place);
        Arena.CreateSlitherPlayer(seat.ID, score ?? Rules.BirthScore(seat), (uint)seat.Looks.skinID, place, Arena.Center() - place);
        Snake snake = Arena.FindSlither(seat.ID)!;
        snake.Team = seat.Team;
        (seat.Snake, seat.Life, seat.Wish) = (snake, snake.Info(), default);
        seat.Lives++;
        seat.Wear(seat.Looks.skinID);
        foreach (MatchPart part in m_Parts) part.Born(seat);
        return snake;
    }

    /// <summary>A death that the rules decide. It leaves remains and counts for the killer like any other.</summary>
    public void Kill(Seat victim, Seat? killer)
    {
        if (victim.Snake == null) return;
        Arena.Kill(victim.ID, killer?.ID ?? 0);
        victim.Snake = null;
        TellDeath(victim, killer);
    }

    /// <summary>Takes length away, as players read it. A snake that has no more than that dies.</summary>
    public void Cut(Seat victim, float length, Seat? by)
    {
        if (victim.Snake is not { } snake) return;
        float score = length / Arena.Params().scoreScale;
        Tell(victim, new RpcBattleRoyaleLength { length = (int)Math.Min(length, LengthOf(victim)) });
        if (snake.Score() - score <= Arena.Params().baseScore) Kill(victim, by);
        else snake.SubScore(score);
    }

    /// <summary>Of the running or the last life, as players read it.</summary>
    public float LengthOf(Seat seat) => (seat.Life?.score ?? 0) * Arena.Params().scoreScale;

    /// <summary>Takes a snake away without a death.</summary>
    public void TakeOut(Seat seat)
    {
        if (seat.Snake != null) Arena.DeleteSlither(seat.ID);
        seat.Snake = null;
    }

    bool MayBeBorn(Seat seat) => seat is { Snake: null, IsFinished: false, Kind: not SeatKind.Wild } && (seat.Life == null || Rules.MayReturn(seat));

    void TellDeaths()
    {
        // The rules are to find all of a step's dead gone, whichever they hear of first.
        foreach (uint id in Arena.Deaths.Keys) SeatOf(id)!.Snake = null;
        foreach ((uint id, uint killerID) in Arena.Deaths) TellDeath(SeatOf(id)!, SeatOf(killerID));
    }

    void TellDeath(Seat victim, Seat? killer)
    {
        (m_JustDied, victim.ReturnsAt) = (true, Time + c_ReturnDelay);
        if (Rules.SparesLastDeath && victim.Kind == SeatKind.Player && TimeLeft <= GameRuntimeSP.SparedSeconds)
            victim.SparedScore = Math.Max(victim.SparedScore, victim.Life!.score);
        RpcKiller news = new() { killer = killer?.ID ?? 0 };
        foreach (MatchPart part in m_Parts) part.Dying(victim, news);
        Tell(victim, news);
        if (killer?.Life != null)
        {
            float lost = victim.Life!.score, share = lost * Arena.Params().killBeanScoreRatio;
            bool reversal = lost >= c_Reversal * (killer.Life.score - share);
            Tell(killer, new RpcKilled { killed = victim.ID, award = (uint)(share * Arena.Params().scoreScale), isreversal = reversal });
            if (killer.Life.totalKillCount is 1 or 3 or 5 or 10 && killer.Person.publicInfo.levelInfo.level > c_LastNewLevel)
                Tell(killer, new RpcSysInfoWords { type = c_SilentLine, name = "", wordID = c_KillWord, paramList = [] });
        }
        Broadcast(new RpcRoleDieSync { roleID = victim.ID });
        foreach (MatchPart part in m_Parts) part.Died(victim, killer);
    }

    void TendSeats()
    {
        for (int i = 0; i < m_Seats.Count; i++)
        {
            Seat seat = m_Seats[i];
            if (seat.Snake is { } snake)
            {
                snake.ResetTraits();
                if (Mode.Mode.Has(Trait.WideView)) snake.ViewFactor = InGameSceneMP.WideView;
                if (snake.IsEnableAI() != seat.IsSteeredByComputer) Steer(seat);
                if (seat.Looks.clothID > 0 && seat.Name.skinID == seat.Looks.skinID && LengthOf(seat) >= MatchArena.ClothLength)
                    seat.Wear(seat.Looks.clothID);
            }
            else if (Time >= seat.ReturnsAt && seat.IsSteeredByComputer && MayBeBorn(seat)) Respawn(seat);
        }
    }

    static void Steer(Seat seat)
    {
        seat.Snake?.SetAIParams(seat.IsSteeredByComputer ? seat.Character : null);
        if (!seat.IsSteeredByComputer) seat.Snake?.SetSlitherCmd(seat.Wish.Direction, seat.Wish.Boost);
    }
}

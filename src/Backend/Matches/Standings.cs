using Game;
using GameMessages;

namespace Backend;

/// <summary>Who leads a match in what, and the records that say so.</summary>
sealed class Standings(Match match)
{
    public static readonly MedalType[] MedalTypes = [MedalType.FinalLength, MedalType.TotalEat, MedalType.TotalKill, MedalType.DestroyLength];

    /// <summary>The figure that the mode is about, unless its rules count something of their own.</summary>
    readonly MedalType m_Counts = match.Mode.Mode.RanksBy is var medal && MedalTypes.Contains(medal) ? medal : MedalType.FinalLength;
    readonly List<Seat> m_Order = [];
    readonly float[] m_Scores = new float[byte.MaxValue + 1];
    Comparison<Seat>? m_BestFirst;

    /// <summary>Everybody but wild snakes, the best by the rules first, as of the last sync.</summary>
    public IReadOnlyList<Seat> Order => m_Order;

    public void Update()
    {
        m_Order.Clear();
        for (int slot = 0; slot < match.Seats.Count; slot++)
        {
            Seat seat = match.Seats[slot];
            if (seat.Kind == SeatKind.Wild) continue;
            m_Scores[slot] = match.Rules.Score(seat);
            seat.Longest = Math.Max(seat.Longest, Value(seat, MedalType.FinalLength));
            m_Order.Add(seat);
        }
        m_Order.Sort(m_BestFirst ??= (one, other) => (m_Scores[other.Slot], one.Slot).CompareTo((m_Scores[one.Slot], other.Slot)));
        for (int i = 0; i < m_Order.Count; i++) m_Order[i].Rank = i + 1;
    }

    public int Value(Seat seat) => Value(seat, m_Counts);

    /// <summary>A figure as players see it. The dead have no length but what they were spared; the other three count all lives.</summary>
    public int Value(Seat seat, MedalType medal)
    {
        if (seat.Life is not { } life) return 0;
        float scale = match.Arena.Params().scoreScale;
        return (int)(medal switch
        {
            MedalType.FinalLength => Math.Max(seat.Snake == null ? 0 : life.score, seat.SparedScore) * scale,
            MedalType.TotalEat => life.beanQueue * scale,
            MedalType.TotalKill => life.totalKillCount,
            MedalType.DestroyLength => life.killTotalLength * scale,
            _ => throw new ArgumentOutOfRangeException(nameof(medal)),
        });
    }

    /// <summary>Equal figures share the better place.</summary>
    public PlayerSummaryRankInfo Place(Seat seat, MedalType medal)
    {
        int value = Value(seat, medal), rank = 1 + m_Order.Count(other => Value(other, medal) > value);
        return new() { id = seat.ID, param = value, rank = (short)rank, cup = GameRuntimeSP.Rank2Cup((byte)rank, value) };
    }

    public MedalCurInfo[] Medals(Seat seat) => Medals(medal => Place(seat, medal));

    public static MedalCurInfo[] Medals(Func<MedalType, PlayerSummaryRankInfo> placeIn) => Array.ConvertAll(MedalTypes, medal =>
    {
        PlayerSummaryRankInfo place = placeIn(medal);
        return new MedalCurInfo { medalType = (int)medal, value = (int)place.param, cup = place.cup, rank = (byte)place.rank };
    });

    /// <summary>A medal that goes by what was reached and not by the place. The list says what three, two and one cups take.</summary>
    public static MedalCurInfo Medal(MedalType type, int value, int[] needed) =>
        new() { medalType = (int)type, value = value, cup = (byte)needed.Count(least => value >= least) };

    public RpcPlayerInfoSync Figures(Seat seat) => new()
    {
        compositeScore = m_Scores[seat.Slot],
        playerInfo = new SlitherPlayerInfo
        {
            playerRank = (ushort)seat.Rank,
            continueKillCount = (short)(seat.Life?.continueKillCount ?? 0),
            totalKillCount = (short)Value(seat, MedalType.TotalKill),
            // The panel after a death shows the length that was lost.
            score = (seat.Life?.score ?? 0) * match.Arena.Params().scoreScale,
        },
    };

    public static MiniSlitherInfo Mark(Seat seat) => new() { id = seat.ID, head = seat.Life!.head, totalKill = (short)seat.Life.totalKillCount };

    /// <summary>All who live, the best first: the client picks the leaders, friends and the enemy from them.</summary>
    public RpcMiniMapSync Map() => new()
    {
        slithers = [.. m_Order.Where(static seat => seat.Snake != null).Select(Mark)],
        slithersRed = [],
        slithersGreen = [],
        slithersYellow = [],
        slithersNpc = [],
        flyBeans = [],
    };

    /// <summary>The best killer; of equals the one who is ahead.</summary>
    public Seat Best => m_Order.MaxBy(seat => Value(seat, MedalType.TotalKill))!;

    public RpcGameOverRanks Lists()
    {
        Seat best = Best;
        PlayerSummaryRankInfo[] places =
            Array.ConvertAll([MedalType.FinalLength, MedalType.TotalKill, MedalType.TotalEat, MedalType.DestroyLength], medal => Place(best, medal));
        return new()
        {
            mvp = new PlayerSummaryInfo
            {
                id = best.ID,
                length = places[0].param,
                maxLengthHis = Math.Max(best.Person.historyScore, best.Longest),
                totalKillCount = Value(best, MedalType.TotalKill),
                cups = Array.ConvertAll(places, static place => place.cup),
                ranks = Array.ConvertAll(places, static place => (byte)place.rank),
            },
            lengthRanks = List(MedalType.FinalLength),
            killRanks = List(MedalType.TotalKill),
            eatRanks = List(MedalType.TotalEat),
            destroyRanks = List(MedalType.DestroyLength),
        };
    }

    PlayerSummaryRankInfo[] List(MedalType medal) => [.. m_Order.Select(seat => Place(seat, medal)).OrderBy(static place => place.rank)];

    public RpcGameOverSelfRank OwnRanks(Seat seat) => OwnRanks(medal => Place(seat, medal));

    public static RpcGameOverSelfRank OwnRanks(Func<MedalType, PlayerSummaryRankInfo> placeIn) => new()
    {
        lengthRank = placeIn(MedalType.FinalLength),
        killRank = placeIn(MedalType.TotalKill),
        eatRank = placeIn(MedalType.TotalEat),
        destroyRank = placeIn(MedalType.DestroyLength),
    };

    public RpcGameOver GameOver(Seat seat) =>
        new() { medalCurInfos = match.Rules.Medals(seat), allNameInfos = [.. match.Seats.Select(static other => other.Name)] };

    /// <summary>In the form in which a client reports an offline match, so that both are paid alike.</summary>
    public HttpRequestSingleGameRewards Result(Seat seat) => new()
    {
        lengthRank = Place(seat, m_Counts).rank,
        length = Value(seat, MedalType.FinalLength),
        eat = Value(seat, MedalType.TotalEat),
        kill = Value(seat, MedalType.TotalKill),
        destroyLength = Value(seat, MedalType.DestroyLength),
        cups = Array.ConvertAll(MedalTypes, medal => (int)Place(seat, medal).cup),
        mvp = seat == Best,
    };
}

using GameMessages;

namespace Backend;

/// <summary>Which team leads in what. A player keeps their own figures, and has the places and cups of the team.</summary>
sealed class TeamStandings(Match match, Squad[] squads)
{
    const int c_TeamMedals = MedalType.TeamFinalLength - MedalType.FinalLength, c_BestCup = 3;

    public int Total(Squad squad, MedalType medal) => squad.Seats.Sum(seat => match.Standings.Value(seat, medal));

    /// <summary>From 1. No two teams share a place: the podium has one step for each.</summary>
    public int Rank(Squad squad, MedalType medal) => 1 + Array.IndexOf(InOrder(medal), squad);

    public RpcRankSync Ranks() => new()
    {
        topRanks = Array.ConvertAll(InOrder(MedalType.FinalLength),
            squad => new RankInfo { id = (uint)squad.Order, score = Total(squad, MedalType.FinalLength), slitherNum = squad.Seats.Length }),
        totalPlayerNum = match.Standings.Order.Count,
    };

    public RpcTeamInfoSync Members(Squad squad)
    {
        uint total = (uint)Total(squad, MedalType.FinalLength);
        return new()
        {
            info = Array.ConvertAll(squad.Seats, seat => new InGameTeamInfo
            {
                roleID = seat.ID,
                kill = (uint)Value(seat, MedalType.TotalKill),
                length = (uint)Value(seat, MedalType.FinalLength),
                teamLength = total,
                state = seat is { Kind: SeatKind.Player, Viewer: not { IsLinked: true } } ? 1 : 0,
            }),
        };
    }

    public MedalCurInfo[] Medals(Squad squad, Seat seat) => Standings.Medals(medal => Place(squad, seat, medal));

    public RpcGameOverSelfRank OwnRanks(Squad squad, Seat seat) => Standings.OwnRanks(medal => Place(squad, seat, medal));

    public RpcGameOverRanks Lists()
    {
        RpcGameOverRanks lists = match.Standings.Lists();
        lists.mvp.length = Value(match.Standings.Best, MedalType.FinalLength);
        (lists.lengthRanks, lists.eatRanks) = (List(MedalType.FinalLength), List(MedalType.TotalEat));
        (lists.killRanks, lists.destroyRanks) = (List(MedalType.TotalKill), List(MedalType.DestroyLength));
        return lists;
    }

    public RpcTeamGameOverRank Podium() => new()
    {
        ranks = [.. InOrder(MedalType.FinalLength).Select(static (squad, i) =>
            new TeamSummaryRankInfo { rank = (short)(i + 1), nameInfo = squad.Seats[0].Name })],
    };

    /// <summary>The longest first. A member has a cup for each thing in which nobody of the team did better.</summary>
    public RpcTeamGameOverSummary Contributions(Squad squad) => new()
    {
        rank = (byte)Rank(squad, MedalType.FinalLength),
        teamInfos =
        [
            .. BestFirst(squad, MedalType.FinalLength).Select(seat => new TeamContributionInfo
            {
                id = seat.ID,
                teamCup = [.. Standings.MedalTypes.Where(medal => Value(seat, medal) is > 0 and var own && !Array.Exists(squad.Seats, mate => Value(mate, medal) > own))
                    .Select(static medal => (byte)(medal + c_TeamMedals))],
            }),
        ],
    };

    /// <summary>All of the winning team are paid as winners; the others by their own place among all.</summary>
    public HttpRequestSingleGameRewards Result(Squad squad, Seat seat)
    {
        HttpRequestSingleGameRewards result = match.Standings.Result(seat);
        result.length = Value(seat, MedalType.FinalLength);
        result.lengthRank = Rank(squad, MedalType.FinalLength) == 1 ? 1
            : 1 + match.Standings.Order.Count(other => Value(other, MedalType.FinalLength) > result.length);
        result.cups = Array.ConvertAll(Medals(squad, seat), static medal => (int)medal.cup);
        return result;
    }

    /// <summary>Nobody sees an early end coming: who is dead then keeps the last life's length, which no total counts.</summary>
    int Value(Seat seat, MedalType medal) => medal == MedalType.FinalLength && match is { IsOver: true, TimeLeft: > 0 }
        ? (int)match.LengthOf(seat) : match.Standings.Value(seat, medal);

    Squad[] InOrder(MedalType medal) => [.. squads.OrderByDescending(squad => Total(squad, medal))];

    IEnumerable<Seat> BestFirst(Squad squad, MedalType medal) => squad.Seats.OrderByDescending(seat => Value(seat, medal));

    PlayerSummaryRankInfo[] List(MedalType medal) => [.. InOrder(medal).SelectMany(squad => BestFirst(squad, medal).Select(seat => Place(squad, seat, medal)))];

    PlayerSummaryRankInfo Place(Squad squad, Seat seat, MedalType medal)
    {
        // Only the lengths have a podium, with one step for each team.
        int rank = medal == MedalType.FinalLength ? Rank(squad, medal) : 1 + squads.Count(other => Total(other, medal) > Total(squad, medal));
        return new() { id = seat.ID, param = Value(seat, medal), rank = (short)rank, cup = (byte)(Total(squad, medal) > 0 ? c_BestCup + 1 - rank : 0) };
    }
}

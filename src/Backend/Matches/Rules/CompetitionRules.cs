/*
 * Makes matches count in the official competition. Each class lets its base rules work out the
 * rewards, then passes them with the seat's place, figures and match to the competition's Count,
 * and returns what that gives back. Free play also replaces the score: the weighted figures are
 * added up per seat, and End sends the total together with its parts.
 */
using GameMessages;
using LightNet;

namespace Backend;

/// <summary>Free play in the official competition, ranked by a score that all four figures add to.</summary>
sealed class CompetitionFree : Free
{
    public override float Score(Seat seat)
    {
        int sum = 0;
        foreach (MedalType figure in Standings.MedalTypes) sum += Score(seat, figure);
        return sum;
    }

    public override HttpResponseGameRewards Pay(World world, Seat seat) =>
        world.Competition.Count(base.Pay(world, seat), seat.Rank, Match.Standings.Result(seat), Match);

    /// <summary>The coins and the chest go by the place in the match too.</summary>
    protected override HttpRequestSingleGameRewards ResultOf(Seat seat)
    {
        HttpRequestSingleGameRewards result = base.ResultOf(seat);
        result.lengthRank = seat.Rank;
        return result;
    }

    /// <summary>
    /// The base ranks are fetched first and then filled in with the competition's place, total and
    /// four partial scores.
    /// </summary>
    public override IEnumerable<CmdOrRpc> End(Seat seat)
    {
        RpcGameOverSelfRank own = Match.Standings.OwnRanks(seat);
        (own.compositeRank, own.compositeScore) = (seat.Rank, (int)Score(seat));
        (own.lengthScore, own.eatScore) = (Score(seat, MedalType.FinalLength), Score(seat, MedalType.TotalEat));
        (own.killScore, own.destroyScore) = (Score(seat, MedalType.TotalKill), Score(seat, MedalType.DestroyLength));
        return [Match.Standings.Lists(), own, new RpcOfficialCompetitionGameOverRanks { compositeRanks = [.. Match.Standings.Order.Select(RowOf)] },
            Match.Standings.GameOver(seat)];
    }

    /// <summary>
    /// A kill is worth 10 points, 100 of final length 2, and 100 of the others 1. The division
    /// comes last but drops the remainder for each figure: a final length of 1275 gives 2550 / 100
    /// = 25. The total adds these whole numbers, so it agrees with the parts that End sends.
    /// </summary>
    int Score(Seat seat, MedalType figure) =>
        Match.Standings.Value(seat, figure) * (figure switch { MedalType.TotalKill => 1000, MedalType.FinalLength => 2, _ => 1 }) / 100;

    /// <summary>
    /// Cups and ranks both keep the order of MedalTypes, so one index means the same figure in
    /// either.
    /// </summary>
    PlayerSummaryOfficialCompetitionRankInfo RowOf(Seat seat)
    {
        PlayerSummaryRankInfo[] places = Array.ConvertAll(Standings.MedalTypes, figure => Match.Standings.Place(seat, figure));
        return new()
        {
            id = seat.ID, rank = (short)seat.Rank, param = Score(seat),
            cups = Array.ConvertAll(places, static place => place.cup), ranks = Array.ConvertAll(places, static place => place.rank),
        };
    }
}

/// <summary>A battle royale in the official competition.</summary>
sealed class CompetitionRoyale : Royale
{
    /// <summary>
    /// Place and figures come from the royale's own result, not from the standings as in free play.
    /// </summary>
    public override HttpResponseGameRewards Pay(World world, Seat seat) =>
        world.Competition.Count(base.Pay(world, seat), ResultOf(seat).Place, ResultOf(seat).Figures, Match);
}

/// <summary>The same in teams.</summary>
sealed class CompetitionTeamRoyale : TeamRoyale
{
    public override HttpResponseGameRewards Pay(World world, Seat seat) =>
        world.Competition.Count(base.Pay(world, seat), ResultOf(seat).Place, ResultOf(seat).Figures, Match);
}

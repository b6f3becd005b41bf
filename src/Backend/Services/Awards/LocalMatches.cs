using GameMessages;

namespace Backend;

/// <summary>Matches that ran in the client itself, which tells how they went.</summary>
sealed class LocalMatches : Service
{
    const int c_Remembered = 50;
    const int c_Medals = 4;
    const int c_BestCup = 3;
    const int c_LastPlace = 100;
    const int c_MostKills = 1000;
    const int c_MostScore = 1_000_000;

    public HttpResponseGameRewards Rewards(HttpRequestSingleGameRewards match)
    {
        // The client asks again when the answer was lost; the match still counts once.
        if (Me.lastMatch == match.gameOverID && Me.lastRewards != null) return Me.lastRewards;
        if (Me.paidMatches.Contains(match.gameOverID)) throw new Refusal(Problem.AlreadyClaimed);
        Me.paidMatches.AddNewest(match.gameOverID, c_Remembered);
        Bound(match);
        Me.lastMatch = match.gameOverID;
        Me.CountPlay(Game.LocalResources.SingleFreeAIConfigTable[0].Time, others: 0);
        return Me.lastRewards = Settle.Pay(World, match);
    }

    /// <summary>The endless mode pays nothing: it keeps the best score.</summary>
    public void Endless(HttpRequestReportInfiniteMode match) => Me.info.historyScore = Math.Max(Me.info.historyScore, Math.Min(match.score, c_MostScore));

    /// <summary>Against cheating: nobody saw the match, so it counts for no more than a match can bring.</summary>
    static void Bound(HttpRequestSingleGameRewards match)
    {
        if (match.lengthRank is < 1 or > c_LastPlace) match.lengthRank = c_LastPlace;
        match.cups = [.. (match.cups ?? []).Take(c_Medals).Select(static cup => Math.Clamp(cup, 0, c_BestCup))];
        match.kill = Math.Clamp(match.kill, 0, c_MostKills);
        match.length = Math.Clamp(match.length, 0, c_MostScore);
        match.eat = Math.Clamp(match.eat, 0, c_MostScore);
        match.destroyLength = Math.Clamp(match.destroyLength, 0, c_MostScore);
    }
}

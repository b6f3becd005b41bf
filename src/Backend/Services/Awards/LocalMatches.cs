using GameMessages;

namespace Backend;

/// <summary>Matches that ran in the client itself, which tells how they went.</summary>
sealed class LocalMatches : Service
{
    public HttpResponseGameRewards Rewards(HttpRequestSingleGameRewards match)
    {
        // The client asks again when the answer was lost; the match still counts once.
        if (Me.lastMatch != match.gameOverID || Me.lastRewards == null) (Me.lastMatch, Me.lastRewards) = (match.gameOverID, Settle.Pay(World, match));
        return Me.lastRewards;
    }

    /// <summary>The endless mode pays nothing: it keeps the best score.</summary>
    public void Endless(HttpRequestReportInfiniteMode match) => Me.info.historyScore = Math.Max(Me.info.historyScore, match.score);
}

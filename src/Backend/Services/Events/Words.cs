/*
 * Trades four letter items in sets for awards, and gives a small gift once a day. Both rest on the
 * player's account: the amounts of items 210001 to 210004, and a count for the day under the class
 * name, which States, Info and ReceiveDaily all read.
 */
using GameMessages;

namespace Backend;

/// <summary>Sweets with letters from matches, which are worth something once they make up words.</summary>
sealed class Words : Service
{
    public const int FirstWord = 210001, Count = 4;

    static readonly ItemInfo[] s_Awards = [Luck.Item(Account.Diamonds, 30), Luck.Item(Account.UniversalPieces, 5), Luck.Item(Account.Gold, 500)];
    /// <summary>
    /// Matched by position with s_Awards, so both must keep the same length and order.
    /// </summary>
    static readonly int[][] s_Sets = [[210001, 210002, 210003, 210004], [210001, 210002], [210003, 210004]];
    static readonly ItemInfo[] s_Daily = [Luck.Item(Account.Gold, 200), Luck.Item(FirstWord)];

    public override IEnumerable<ModuleState> States()
    {
        if (World.Calendar.Window(nameof(HttpResponseSettings.collectActivityTime)).endDate == 0) yield break;
        if (Array.Exists(s_Sets, set => Array.TrueForAll(set, word => Me.Amount(word) > 0))) yield return new(ModuleType.POINT_COLLECT_WORD, 1);
        if (Me.Today(nameof(Words)) == 0) yield return new(ModuleType.DAILY_COLLECT_WORD, 1);
    }

    public HttpResponseSpringActivity Info(HttpRequestSpringActivity request) => new()
    {
        collectdWords = [.. Enumerable.Range(FirstWord, Count).Select(word => Luck.Item(word, Me.Amount(word)))], wordsRewards = s_Awards,
        dailyRewards = s_Daily,
        isReceive = Me.Today(nameof(Words)) > 0,
    };

    public void Exchange(HttpRequestSpringExchangeWords request)
    {
        // Ids count from 1: id 2 spends one each of 210001 and 210002 and grants 5
        // UniversalPieces.
        if (request.id < 1 || request.id > s_Sets.Length) throw new Refusal(Problem.Unreadable);
        foreach (int word in s_Sets[request.id - 1]) Me.Spend(word, 1);
        Me.Grant([s_Awards[request.id - 1]]);
    }

    public void ReceiveDaily(HttpRequestSpringDailyRewards request)
    {
        if (Me.Today(nameof(Words)) > 0) throw new Refusal(Problem.AlreadyClaimed);
        // This count is what makes a second claim on the same day fail above.
        Me.CountToday(nameof(Words));
        Me.Grant(s_Daily);
    }
}

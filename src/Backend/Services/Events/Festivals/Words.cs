/*
 * Trades collected words for awards and gives a daily present that includes one word. The words
 * are ordinary items of the account, so Info and States read their amounts, and Exchange spends
 * one of each word in a set. The daily claim is a counter for today under the class name.
 */
using GameMessages;

namespace Backend;

/// <summary>Words on sweets from matches, which are worth something in sets.</summary>
sealed class Words : Service
{
    public const int FirstWord = 210001, Count = 4;

    const string c_Window = nameof(HttpResponseSettings.collectActivityTime);

    static readonly ItemInfo[] s_Awards = [Luck.Item(Account.Diamonds, 10), Luck.Item(Account.UniversalPieces, 2), Luck.Item(Account.Gold, 500)];
    /// <summary>
    /// Each set earns the award at the same place in s_Awards. Requests number them from 1.
    /// </summary>
    static readonly int[][] s_Sets = [[210001, 210002, 210003, 210004], [210001, 210002], [210003, 210004]];

    public override IEnumerable<ModuleState> States()
    {
        if (!World.Calendar.Runs(c_Window)) yield break;
        // Looks at the full set only, so holding just one of the pairs isn't announced.
        if (Array.TrueForAll(s_Sets[0], word => Me.Amount(word) > 0)) yield return new(ModuleType.POINT_COLLECT_WORD, 1);
        if (Me.Today(nameof(Words)) == 0) yield return new(ModuleType.DAILY_COLLECT_WORD, 1);
    }

    public HttpResponseSpringActivity Info(HttpRequestSpringActivity request) => new()
    {
        collectdWords = [.. Enumerable.Range(FirstWord, Count).Select(word => Luck.Item(word, Me.Amount(word)))], wordsRewards = s_Awards,
        dailyRewards = Daily,
        isReceive = Me.Today(nameof(Words)) > 0,
    };

    public void Exchange(HttpRequestSpringExchangeWords request)
    {
        World.Calendar.MustRun(c_Window);
        if (request.id < 1 || request.id > s_Sets.Length) throw new Refusal(Problem.Unreadable);
        foreach (int word in s_Sets[request.id - 1]) Me.Spend(word, 1);
        Me.Grant([s_Awards[request.id - 1]]);
    }

    public void ReceiveDaily(HttpRequestSpringDailyRewards request)
    {
        World.Calendar.MustRun(c_Window);
        if (Me.Today(nameof(Words)) > 0) throw new Refusal(Problem.AlreadyClaimed);
        // States, Info and the test above read this counter, so it closes the present until the
        // next day.
        Me.CountToday(nameof(Words));
        Me.Grant(Daily);
    }

    /// <summary>
    /// The word changes with the weekday and starts over after four: weekday 5 gives 210001 + 1 =
    /// 210002.
    /// </summary>
    ItemInfo[] Daily => [Luck.Item(FirstWord + World.Calendar.Weekday % Count), Luck.Item(Account.Gold, 200), Luck.Item(Account.UniversalPieces)];
}

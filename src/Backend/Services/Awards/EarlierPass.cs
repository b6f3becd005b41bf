/*
 * Runs the older pass: it shows levels and weekly tasks, hands out a free and a paid award per
 * level, sells levels and the pass, and gives a present between seasons. Two lists on the account,
 * earlierLevels and earlierPaidLevels, hold what was taken. IsDue reads them and Take writes them,
 * so a claim has to pass IsDue before it reaches Take. Claims and the present work while the
 * calendar is turned to this pass; the information requests answer at other times too.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The earlier season pass. It shares its experience with the newer one, and has awards and weekly tasks of its own.</summary>
sealed class EarlierPass : Service
{
    const int c_LevelsAtOnce = 10, c_DeluxeExperience = 1000, c_NoticeDays = 2, c_WarningDays = 7;

    static readonly ItemInfo[] s_WaitingGift = [Luck.Item(Account.Gold, 1000), Luck.Item(Account.UniversalPieces, 5), Luck.Item(Account.PassCoins, 30)];

    IEnumerable<PTokenAwardTableInfo> Levels => PTokenAwardTableInfo.Of(Me.season);
    /// <summary>
    /// Strictly above the player's experience, the exact counterpart of the test in IsDue: a level
    /// whose MinExp equals it is already reached.
    /// </summary>
    PTokenAwardTableInfo[] LevelsAhead => [.. Levels.Where(row => row.MinExp > Me.info.pTokenExp)];
    EventRun Gifts => Me.Always(nameof(EarlierPass));

    /// <summary>The next season is announced in the last days of this one, or all along for whoever turns the calendar to this pass.</summary>
    public static ActivityTime NoticeTime(Calendar calendar) => calendar.IsTurnedTo(nameof(EarlierPass)) ? Calendar.ThisSeason
        : new(Calendar.SeasonTime.endDate - c_NoticeDays * UtcTimeStamp.DAYSECOND, Calendar.ThisSeason.endDate);

    public HttpResponsePTokenInfos Info(HttpRequestPTokenInfos request) => new()
    {
        season = Me.season, isPayers = Me.hasEarlierPass, normalRecv = [.. Me.earlierLevels], payRecv = [.. Me.earlierPaidLevels],
        wTasks = [.. Weeks()], cTasks = Tasks(challenges: true, counted: true),
    };

    public HttpResponseLobbyPromptTask Prompt(HttpRequestLobbyPromptTask request) => new() { hasReward = Levels.Any(IsDue), isPayers = Me.hasEarlierPass };

    public HttpResponsePTokenExpirePrompt Expiry(HttpRequestPTokenExpirePrompt request)
    {
        // The division drops the part of a day and the 1 adds it back, so a day and a half left
        // gives 1 + 1 = 2, and the last hours still show 1.
        int days = (Calendar.SeasonTime.endDate - UtcTimeStamp.LocalNow()) / UtcTimeStamp.DAYSECOND + 1;
        return new() { day = days, state = days <= c_WarningDays };
    }

    /// <summary>
    /// A level that doesn't exist, isn't reached or has nothing left to take ends in the same
    /// refusal, because the search finds no row for it.
    /// </summary>
    public HttpResponseReceivePToken Receive(HttpRequestReceivePToken request) =>
        new() { items = Take(Levels.FirstOrDefault(row => row.Level == request.level && IsDue(row)) ?? throw new Refusal(Problem.NotYetClaimable)) };

    /// <summary>
    /// The spread takes the awards before remainReceive is worked out, so the flag tells of levels
    /// beyond these ten. Swapping the two would count the levels being taken now.
    /// </summary>
    public HttpResponseBatchReceiveLvlReward ReceiveAll(HttpRequestBatchReceiveLvlReward request) =>
        new() { rewards = [.. Levels.Where(IsDue).Take(c_LevelsAtOnce).SelectMany(Take)], remainReceive = Levels.Any(IsDue) };

    public HttpResponseBuyPTokenExpInfo LevelPrice(HttpRequestBuyPTokenExpInfo request) =>
        new() { count = LevelsAhead.Length, diamonds = Account.PassLevelPrice };

    public HttpResponseBuyPTokenExp BuyLevels(HttpRequestBuyPTokenExp request) =>
        new() { exp = Me.BuyPassLevels(request.count, Levels.Select(static row => row.MinExp)) };

    public HttpResponseWaitingPeriodReward Forecast(HttpRequestWaitingPeriodReward request)
    {
        // The next season is forecast to follow at once and to last as long as this one: from 100
        // to 400 gives 400 to 699, the end being its last second.
        ActivityTime now = Calendar.SeasonTime;
        return new()
        {
            hasReward = Gifts.Count($"{Calendar.Season}") == 0, rewards = s_WaitingGift, season = Calendar.Season + 1,
            pTokenTime = new(now.endDate, now.endDate + (now.endDate - now.beginDate) - 1),
        };
    }

    public HttpResponseReceiveWaitingPeriodReward ReceiveGift(HttpRequestReceiveWaitingPeriodReward request)
    {
        if (!IsOpen) throw new Refusal(Problem.EventClosed);
        // The key is the season's number, the same that Forecast counts to tell whether the
        // present is still there, so the two must change together.
        Gifts.Once($"{Calendar.Season}");
        return new() { rewards = Me.Grant(s_WaitingGift) };
    }

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.TRAFFIC_PERMIT_BUY;

    public override void CheckOrder(Order order)
    {
        if (Me.hasEarlierPass) throw new Refusal("已经有赛季通行证了");
    }

    public override int Deliver(Order order)
    {
        Me.hasEarlierPass = true;
        // The deluxe goods bring the same pass plus experience, which can make further levels due.
        if (order.goodsID == PTokenBuyTokenUI.DeluxeGoodsId) Me.GainPassExp(c_DeluxeExperience);
        return 1;
    }

    public override void AddSampleData() => Me.earlierLevels = [1, 2, 3, 4, 5];

    /// <summary>The newer pass has taken its place, unless the calendar is turned to this one.</summary>
    bool IsOpen => World.Calendar.IsTurnedTo(nameof(EarlierPass));

    /// <summary>
    /// A level stays due while either half is untaken. Someone who took the free award of level 3
    /// and buys the pass later finds level 3 due again, for its paid award.
    /// </summary>
    bool IsDue(PTokenAwardTableInfo level) => IsOpen && level.MinExp <= Me.info.pTokenExp
        && (!Me.earlierLevels.Contains(level.Level) || Me.hasEarlierPass && !Me.earlierPaidLevels.Contains(level.Level));

    /// <summary>
    /// Doesn't check that the level is reached; callers filter with IsDue. It skips the half that
    /// was taken before.
    /// </summary>
    ItemInfo[] Take(PTokenAwardTableInfo level)
    {
        return Me.Grant([.. Once(Me.earlierLevels, level.Free), .. Me.hasEarlierPass ? Once(Me.earlierPaidLevels, level.Paid) : []]);

        IEnumerable<ItemInfo> Once(List<int> taken, IEnumerable<ItemInfo> awards)
        {
            if (taken.Contains(level.Level)) return [];
            // Once has no yield, so the level is noted as soon as it is called, not when the
            // awards are read.
            taken.Add(level.Level);
            return awards;
        }
    }

    IEnumerable<PTokenWeekTask> Weeks()
    {
        int now = UtcTimeStamp.LocalNow();
        // Weeks are counted from the season's beginning, and the last may reach past its end. The
        // week that holds the present moment shows progress, the others show 0.
        for (int begin = Calendar.SeasonTime.beginDate; begin < Calendar.SeasonTime.endDate; begin += Schedule.WeekSeconds)
            yield return new() { begin = begin, end = begin + Schedule.WeekSeconds, tasks = Tasks(challenges: false, counted: now - begin is >= 0 and < Schedule.WeekSeconds) };
    }

    /// <summary>They show what the player did this week. Nobody can claim them any more.</summary>
    PTokenTaskItem[] Tasks(bool challenges, bool counted) =>
        [.. LocalResources.PTokenTaskTable.Where(row => row.ChallengeType != "" == challenges).Select(row =>
    {
        // Capped at the target: 8 deeds for a target of 5 show as 5, which also makes the task
        // look done.
        int value = counted ? Math.Min(Me.Run(nameof(Deed)).Count($"{(Deed)row.TaskType}"), row.TargetValue) : 0;
        return new PTokenTaskItem { taskId = row.Id, value = value, tType = value < row.TargetValue ? TaskTypes.NotComplete : TaskTypes.CanReceive };
    })];
}

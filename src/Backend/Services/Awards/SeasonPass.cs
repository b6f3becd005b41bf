using Game;
using GameMessages;

namespace Backend;

/// <summary>The season pass: levels with awards, tasks and the ten medals of a day.</summary>
sealed class SeasonPass : Service
{
    // The day's medals are received like a task, under an id that no task has.
    const int c_MedalTask = 100000, c_MedalExperience = 100;
    const int c_RefreshPrice = 10, c_DiamondsAnHour = 5, c_LevelPrice = 60, c_AwardsAtOnce = 20;

    public HttpResponsePTokenInfosNew Info(HttpRequestPTokenInfosNew request)
    {
        Me.EnterSeason(Calendar.Season);
        return new()
        {
            norRecv = [.. Me.passLevels], speRecv = [.. Me.passExtras], isPay = Me.hasPass, isRapidly = Me.hasRapidPass, cTasks = Tasks(), refInfo = NextTask(),
            taskRefPay = RefreshPrice, cTotal = Me.passTasks.Count, battlePassCoin = Me.Amount(Account.PassCoins),
        };
    }

    public HttpResponseLobbyPTokenInfosNew Summary(HttpRequestLobbyPTokenInfosNew request)
    {
        Me.EnterSeason(Calendar.Season);
        return new() { award = Open().Count(), isPay = Me.hasPass, isRapidly = Me.hasRapidPass, cTasks = Tasks(), refInfo = NextTask(), index = 0 };
    }

    public HttpResponsePTokenTask InMatch(HttpRequestPTokenTask request) => new() { seasonID = Me.season, cTasks = Tasks() };

    public HttpResponseDailyMedalTaskNew Medals(HttpRequestDailyMedalTaskNew request)
    {
        bool received = Me.Today(nameof(Medals)) > 0;
        int medals = Me.Today(nameof(Deed)), tomorrow = ClientNeeds.NextDay;
        TaskTypes state = received ? TaskTypes.Received : medals >= Account.MedalsADay ? TaskTypes.CanReceive : TaskTypes.NotComplete;
        return new()
        {
            dmTask = new PTokenTaskItemNew { taskId = c_MedalTask, tType = state, exp = c_MedalExperience, value = Math.Min(medals, Account.MedalsADay) },
            total = 1, nRefTime = received ? tomorrow : 0,
        };
    }

    public HttpResponseDailyMedalAward OldMedals(HttpRequestDailyMedalAward request) => new()
    {
        dailyMedalNum = (short)Math.Min(Me.Today(nameof(Deed)), Account.MedalsADay), exp = c_MedalExperience, hadReceive = Me.Today(nameof(Medals)) > 0,
    };

    public void ReceiveTask(HttpRequestReceivePTokenTaskNew request)
    {
        if (request.taskId == c_MedalTask)
        {
            if (Me.Today(nameof(Medals)) > 0) throw new Refusal(Problem.AlreadyClaimed);
            if (Me.Today(nameof(Deed)) < Account.MedalsADay) throw new Refusal(Problem.NotYetClaimable);
            Me.CountToday(nameof(Medals));
            Me.info.pTokenExp += c_MedalExperience;
            return;
        }
        Quest task = Find(request.taskId);
        if (task.State != TaskTypes.CanReceive) throw new Refusal(Problem.NotYetClaimable);
        task.received = true;
        Me.info.pTokenExp += LocalResources.PTokenTaskTableNew.Get(task.id).AwardExp;
    }

    /// <summary>Another task in place of this one; the first exchange of a day is free.</summary>
    public HttpResponseReceiveRefreshCTaskNew Exchange(HttpRequestReceiveRefresfCTaskNew request)
    {
        Quest old = Find(request.taskId), other = Me.NewPassTask() ?? throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, RefreshPrice);
        Me.CountToday(nameof(SeasonPass));
        Me.passTasks[Me.passTasks.IndexOf(old)] = other;
        return new() { task = Item(other) };
    }

    /// <summary>The next task now instead of later.</summary>
    public HttpResponseReceiveRefreshCTaskNew Hurry(HttpRequestRefreshNextCTaskNew request)
    {
        if (Me.nextPassTask == 0) throw new Refusal(Problem.NoMoreToday);
        int hours = (Me.nextPassTask - UtcTimeStamp.LocalNow() + UtcTimeStamp.HOURSECOND - 1) / UtcTimeStamp.HOURSECOND;
        Me.Spend(Account.Diamonds, c_DiamondsAnHour * Math.Max(0, hours));
        Me.nextPassTask = 1;
        return new() { task = Item(Me.PassTasks()[^1]) };
    }

    /// <summary>Item 0 is the award that needs no pass.</summary>
    public HttpResponseReceivePTokenNew Receive(HttpRequestReceivePTokenNew request)
    {
        (PTokenAwardTableInfoNew level, ItemInfo award) = Open().FirstOrDefault(one => one.Level.Level == request.level
            && (request.itemId == 0 ? one.Award == one.Level.Award : one.Award != one.Level.Award && one.Award.itemID == request.itemId));
        if (level == null) throw new Refusal(Problem.NotYetClaimable);
        return new() { items = [Take(level, award)] };
    }

    public HttpResponseBatchReceiveLvlRewardNew ReceiveAll(HttpRequestBatchReceiveLvlRewardNew request)
    {
        (PTokenAwardTableInfoNew Level, ItemInfo Award)[] open = [.. Open().Take(c_AwardsAtOnce)];
        return new() { rewards = Array.ConvertAll(open, one => Take(one.Level, one.Award)), remainReceive = Open().Any() };
    }

    public HttpResponseBuyPTokenExpInfoNew LevelPrice(HttpRequestBuyPTokenExpInfoNew request) =>
        new() { count = Levels().Count(row => row.MinExp > Me.info.pTokenExp), diamonds = c_LevelPrice };

    /// <summary>So many levels at once.</summary>
    public HttpResponseBuyPTokenExp BuyLevels(HttpRequestBuyPTokenExpNew request)
    {
        PTokenAwardTableInfoNew[] ahead = [.. Levels().Where(row => row.MinExp > Me.info.pTokenExp)];
        if (request.count < 1 || request.count > ahead.Length) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Diamonds, c_LevelPrice * request.count);
        int gained = ahead[request.count - 1].MinExp - Me.info.pTokenExp;
        Me.info.pTokenExp += gained;
        return new() { exp = gained };
    }

    public override IEnumerable<ModuleState> States()
    {
        bool waits = Open().Any() || Me.passTasks.Exists(static task => task.State == TaskTypes.CanReceive);
        return [new(ModuleType.PTOKEN_REDPOINT_NEW, waits ? 1 : 0)];
    }

    int RefreshPrice => Me.Today(nameof(SeasonPass)) == 0 ? 0 : c_RefreshPrice;

    Quest Find(int id) => Me.passTasks.Find(task => task.id == id && !task.received) ?? throw new Refusal(Problem.AlreadyClaimed);
    PTokenTaskItemNew[] Tasks() => [.. Me.PassTasks().Select(Item)];
    PTokenTaskRefreshInfo NextTask() => new() { nRefTime = Me.nextPassTask, refCost = c_DiamondsAnHour };

    static PTokenTaskItemNew Item(Quest task) =>
        new() { taskId = task.id, tType = task.State, value = task.value, exp = LocalResources.PTokenTaskTableNew.Get(task.id).AwardExp };

    IEnumerable<PTokenAwardTableInfoNew> Levels() => LocalResources.PTokenAwardTableNew.Where(row => row.Season < 1 || row.Season == Me.season);

    /// <summary>The awards that can be received: of reached levels, the free ones and, with the pass, the others.</summary>
    IEnumerable<(PTokenAwardTableInfoNew Level, ItemInfo Award)> Open()
    {
        foreach (PTokenAwardTableInfoNew level in Levels().Where(row => row.MinExp <= Me.info.pTokenExp))
        {
            if (level.Award.itemID > 0 && !Me.passLevels.Contains(level.Level)) yield return (level, level.Award);
            for (int i = 0; i < level.PayAward.Length; i++)
            {
                ItemInfo extra = level.PayAward[i];
                if ((Me.hasPass || i < level.Free.Length && level.Free[i] != 0)
                    && !Me.passExtras.Exists(had => had.lvl == level.Level && had.dropId == extra.itemID))
                    yield return (level, extra);
            }
        }
    }

    ItemInfo Take(PTokenAwardTableInfoNew level, ItemInfo award)
    {
        if (award == level.Award) Me.passLevels.Add(level.Level);
        else Me.passExtras.Add(new PTokenRecv { lvl = level.Level, dropId = award.itemID });
        return Me.Grant(award.itemID, award.itemCount);
    }
}

/*
 * Serves the current pass: its tasks, the day's medals, the awards of its levels, and the sale of
 * levels and of the pass with its rapid upgrade. Most of the state and rules live in the account;
 * this class checks requests, calls the account and shapes the answers. Tasks are listed through
 * DealPassTasks, awards through OpenPassAwards, and medals through MedalState. A player's
 * exchanges and medal receipts are counted per day.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The season pass (battle pass): levels with awards, tasks and the ten medals of a day.</summary>
sealed class SeasonPass : Service
{
    public const int AdvertExperience = 30;

    // The day's medals are received like a task, under an id that no task has.
    const int c_MedalTask = 100000;
    const int c_DiamondsAnHour = 5, c_AwardsAtOnce = 20;

    /// <summary>
    /// Free while today's count is 0; Exchange raises that count after paying.
    /// </summary>
    int RefreshPrice => Me.Today(nameof(SeasonPass)) == 0 ? 0 : PTokenTaskItemUINew.ReplacementPrice;

    /// <summary>
    /// Receipt is tested first, because the day's medals still reach the full number after they
    /// were paid.
    /// </summary>
    TaskTypes MedalState => Me.Today(Account.MedalsReceived) > 0 ? TaskTypes.Received
        : Me.MedalsToday() >= Account.MedalsADay ? TaskTypes.CanReceive : TaskTypes.NotComplete;

    /// <summary>
    /// Initializers run in the order written, so Tasks() deals first and the next task's time and
    /// the total are read afterwards.
    /// </summary>
    public HttpResponsePTokenInfosNew Info(HttpRequestPTokenInfosNew request) => new()
    {
        cTasks = Tasks(), refInfo = NextTask(), norRecv = [.. Me.passLevels], speRecv = [.. Me.passExtras], isPay = Me.hasPass, isRapidly = Me.hasRapidPass,
        taskRefPay = RefreshPrice, cTotal = Me.passTasks.Count, battlePassCoin = Me.Amount(Account.PassCoins), extraExp = Me.keptPassExp,
    };

    /// <summary>The tasks that are nearest to done come first, and the medals after those that are done.</summary>
    public HttpResponseLobbyPTokenInfosNew Summary(HttpRequestLobbyPTokenInfosNew request)
    {
        PTokenTaskItemNew[] tasks = [.. Tasks().OrderByDescending(static task => task.progress)];
        // The index is where the medals stand among the tasks: -1 hides them once received, 0 puts
        // them first when they can be claimed, and otherwise they follow the done tasks, at 2 if
        // two are done.
        return new()
        {
            cTasks = tasks, refInfo = NextTask(), award = Me.OpenPassAwards().Count(),
            isPay = Me.hasPass, isRapidly = Me.hasRapidPass, extraExp = Me.keptPassExp,
            index = MedalState switch { TaskTypes.Received => -1, TaskTypes.CanReceive => 0, _ => Me.passTasks.Count(Me.CanReceivePassTask) },
        };
    }

    /// <summary>
    /// Exclusive tasks, those with eType 1, are left out for players without the rapid pass.
    /// </summary>
    public HttpResponsePTokenTask InMatch(HttpRequestPTokenTask request) =>
        new() { cTasks = Array.FindAll(Tasks(), task => task.eType == 0 || Me.hasRapidPass), seasonID = Me.season };

    public HttpResponseDailyMedalTaskNew Medals(HttpRequestDailyMedalTaskNew request) => new()
    {
        dmTask = new PTokenTaskItemNew { taskId = c_MedalTask, tType = MedalState, exp = Account.MedalExperience, value = Me.MedalsToday() },
        total = MedalState == TaskTypes.Received ? 0 : 1, nRefTime = MedalState == TaskTypes.Received ? ClientNeeds.NextDay : 0,
    };

    public HttpResponseDailyMedalAward OldMedals(HttpRequestDailyMedalAward request) =>
        new() { dailyMedalNum = (short)Me.MedalsToday(), exp = Account.MedalExperience, hadReceive = MedalState == TaskTypes.Received };

    public void ReceiveOldMedals(HttpRequestReceiveDailyReward request) => ReceiveMedals();

    public void ReceiveTask(HttpRequestReceivePTokenTaskNew request)
    {
        if (request.taskId == c_MedalTask)
        {
            ReceiveMedals();
            return;
        }
        Quest task = Find(request.taskId);
        if (!Me.CanReceivePassTask(task)) throw new Refusal(Problem.NotYetClaimable);
        Me.ReceivePassTask(task);
    }

    /// <summary>Another task in place of this one; the first exchange of a day is free.</summary>
    public HttpResponseReceiveRefreshCTaskNew Exchange(HttpRequestReceiveRefresfCTaskNew request)
    {
        // The replacement is of the same kind, exclusive or not. If none can be found, the request
        // is refused before anything is paid.
        Quest old = Find(request.taskId), other = Me.NewPassTask(Account.IsExclusive(old)) ?? throw new Refusal(Problem.NoMoreToday);
        if (old.State == TaskTypes.CanReceive) throw new Refusal("这个任务已经完成，可以领奖了");
        // Must come before the count below: the price depends on it, and the other order would
        // charge for the day's free exchange.
        Me.Spend(Account.Diamonds, RefreshPrice);
        Me.CountToday(nameof(SeasonPass));
        Me.passTasks[Me.passTasks.IndexOf(old)] = other;
        return new() { task = Item(other) };
    }

    /// <summary>The next task now instead of later. Each hour that has begun is paid for, and nothing once it has come by itself.</summary>
    public HttpResponseReceiveRefreshCTaskNew Hurry(HttpRequestRefreshNextCTaskNew request)
    {
        // 0 means that no next task is on its way, so there is nothing to hurry.
        if (Me.nextPassTask == 0) throw new Refusal(Problem.NoMoreToday);
        int now = UtcTimeStamp.LocalNow(), left = Me.nextPassTask - now;
        if (left > 0)
        {
            // Rounds up to whole hours: two and a half hours left count as 3 and cost 15 diamonds.
            Me.Spend(Account.Diamonds, c_DiamondsAnHour * ((left + UtcTimeStamp.HOURSECOND - 1) / UtcTimeStamp.HOURSECOND));
            Me.nextPassTask = now;
        }
        // Tasks() deals again now that the time has come, and the answer relies on the new task
        // being the last in the list.
        return new() { task = Tasks()[^1] };
    }

    /// <summary>Item 0 is the award that needs no pass.</summary>
    public HttpResponseReceivePTokenNew Receive(HttpRequestReceivePTokenNew request)
    {
        // Returns straight after the take, so the list of open awards isn't read on while it
        // changes.
        foreach (PassAward award in Me.OpenPassAwards())
            if (award.Level.Level == request.level && request.itemId == (award.IsNormal ? 0 : award.Item.itemID))
                return new() { items = [Me.TakePassAward(award)] };
        throw new Refusal(Problem.NotYetClaimable);
    }

    public HttpResponseBatchReceiveLvlRewardNew ReceiveAll(HttpRequestBatchReceiveLvlRewardNew request)
    {
        // Copied to an array before anything is taken, because taking awards changes what is open.
        // The query for remainReceive runs after the takes and tells whether more than these
        // twenty were waiting.
        PassAward[] open = [.. Me.OpenPassAwards().Take(c_AwardsAtOnce)];
        return new() { rewards = Array.ConvertAll(open, Me.TakePassAward), remainReceive = Me.OpenPassAwards().Any() };
    }

    public HttpResponseBuyPTokenExpInfoNew LevelPrice(HttpRequestBuyPTokenExpInfoNew request) =>
        new() { count = LevelsAhead().Length, diamonds = Account.PassLevelPrice };

    public HttpResponseBuyPTokenExp BuyLevels(HttpRequestBuyPTokenExpNew request) =>
        new() { exp = Me.BuyPassLevels(request.count, Me.PassLevels().Select(static row => row.MinExp)) };

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.TRAFFIC_PERMIT_BUY_NEW;

    public override void CheckOrder(Order order)
    {
        // With the rapid pass nothing more can be bought. Without a pass the upgrade is refused,
        // and with the plain pass everything but the upgrade is.
        if (Me.hasRapidPass || Me.hasPass != (order.goodsID == PTokenPurchase.AccelerateGoodsId))
            throw new Refusal(Me.hasPass ? "已经有赛季通行证了" : "先解锁通行证，才能升级");
    }

    public override int Deliver(Order order)
    {
        // Whatever isn't the plain pass brings the rapid one, so the upgrade and the larger
        // purchase share this path.
        Me.GivePass(rapid: order.goodsID != PTokenPurchase.TokenGoodsId);
        return 1;
    }

    /// <summary>The lobby's icon then shows it at once.</summary>
    public static void TellOfDoneTask(World world)
    {
        world.Me.HasNewlyDonePassTask = false;
        // Sends the same module and value that States reports while something waits.
        world.Pushes.Tell(world.Me.roleID, GameMsgUdpService.RedPoint, (int)ModuleType.PTOKEN_REDPOINT_NEW, 0, 1);
    }

    public override IEnumerable<ModuleState> States()
    {
        bool waits = Me.OpenPassAwards().Any() || Me.passTasks.Exists(Me.CanReceivePassTask) || MedalState == TaskTypes.CanReceive;
        return [new(ModuleType.PTOKEN_REDPOINT_NEW, waits ? 1 : 0)];
    }

    /// <summary>A week into the season: most awards are claimed, one task is done, and the next is on its way.</summary>
    public override void AddSampleData()
    {
        Me.MarkGuides([GuideType.PToken_Start, GuideType.PToken_Buy]);
        Me.passLevels = [1, 2, 3, 4, 5, 6];
        // Taken from the awards open at this moment, so the player's experience and pass must be
        // set before this runs.
        Me.passExtras = [.. Me.OpenPassAwards().Where(static award => !award.IsNormal && award.Level.Level <= 6)
            .Select(static award => new PTokenRecv { lvl = award.Level.Level, dropId = award.Item.itemID })];
        Me.passTasks = [Task(1, 3), Task(2, 6), Task(101, 2), Task(102, 12)];
        (Me.passTasksDay, Me.nextPassTask, Me.keptPassExp) = (Calendar.Today, UtcTimeStamp.LocalNow() + 5 * UtcTimeStamp.HOURSECOND / 2, 180);
        Me.WinMedals(3, World.Calendar);

        static Quest Task(int id, int value)
        {
            // Deed and target come from the table, so the sample ids must exist there; just the
            // progress is made up.
            PTokenTaskTableInfoNew row = LocalResources.PTokenTaskTableNew.Get(id);
            return new() { id = id, deed = (Deed)row.TaskType, target = row.TargetValue, value = value };
        }
    }

    void ReceiveMedals()
    {
        if (MedalState != TaskTypes.CanReceive) throw new Refusal(MedalState == TaskTypes.Received ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        // This count is what turns MedalState to Received, so a second request today is refused.
        Me.CountToday(Account.MedalsReceived);
        Me.GainPassExp(Account.MedalExperience);
    }

    /// <summary>
    /// A task leaves the list when it is received or exchanged, so an id that isn't found is
    /// answered as already claimed.
    /// </summary>
    Quest Find(int id) => Me.passTasks.Find(task => task.id == id) ?? throw new Refusal(Problem.AlreadyClaimed);
    PTokenTaskItemNew[] Tasks() => [.. Me.DealPassTasks().Select(Item)];
    /// <summary>
    /// The cost is the price of one hour, not the sum that Hurry will charge.
    /// </summary>
    PTokenTaskRefreshInfo NextTask() => new() { nRefTime = Me.nextPassTask, refCost = c_DiamondsAnHour };
    PTokenAwardTableInfoNew[] LevelsAhead() => [.. Me.PassLevels().Where(row => row.MinExp > Me.info.pTokenExp)];

    /// <summary>A task that is locked counts on, but isn't done until the player has the rapid pass.</summary>
    PTokenTaskItemNew Item(Quest task)
    {
        (int plain, int extra) = Account.PassExpOf(task);
        // The experience shown is the plain and the extra part together. Received never appears
        // here, as the state is either claimable or not complete.
        return new()
        {
            taskId = task.id, eType = Account.IsExclusive(task) ? 1 : 0, value = task.value, exp = plain + extra,
            tType = Me.CanReceivePassTask(task) ? TaskTypes.CanReceive : TaskTypes.NotComplete,
        };
    }
}

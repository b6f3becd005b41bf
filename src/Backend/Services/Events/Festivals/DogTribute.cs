using Game;
using GameMessages;

namespace Backend;

/// <summary>For three days feeding the dog fills six presents. Then half of them open at once, and one more each day.</summary>
sealed class DogTribute : WeeklyEvent
{
    const string c_Feeding = nameof(HttpResponseSettings.dogTributeTime), c_Giving = nameof(HttpResponseSettings.dogRewardTime);
    const string c_Fed = "fed", c_Received = "received", c_Seen = "dog seen";
    const int c_ADay = 6, c_Price = 100;

    /// <summary>A tribute costs coins, so the dog calls for it only until it has been looked at that day.</summary>
    public override IEnumerable<ModuleState> States() =>
        TributesLeft > 0 && Me.Today(c_Seen) == 0 || Waiting.Length > 0 ? [new(ModuleType.DOG_ACTIVITY, 1)] : [];

    public override void AddSampleData() => Run.Add(c_Fed, 4);

    public HttpResponseDogInfo Info(HttpRequestDogInfo request)
    {
        if (TributesLeft > 0 && Me.Today(c_Seen) == 0) Me.CountToday(c_Seen);
        return new() { hadTributeTimes = Run.Count(c_Fed), tributeTimes = TributesLeft, cost = c_Price };
    }

    public void Feed(HttpRequestDogDoTribute request)
    {
        World.Calendar.MustRun(c_Feeding);
        if (TributesLeft < 1) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Gold, c_Price);
        Me.CountToday(nameof(DogTribute));
        Run.Add(c_Fed);
    }

    public HttpResponseDogAwardIndex Days(HttpRequestDogAwardIndex request) =>
        new() { canReceive = OpenDays, hadReceive = [.. Enumerable.Range(1, LocalResources.DogDailyAward.Count).Where(HasReceived)] };

    public HttpResponseDogReceiveAward Receive(HttpRequestDogReceiveAward request)
    {
        World.Calendar.MustRun(c_Giving);
        if (request.index < 1 || request.index > OpenDays || Present(request.index) is not { itemCount: > 0 } present)
            throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Received} {request.index}");
        return new() { item = Me.Grant([present]) };
    }

    public override string CollectRest()
    {
        foreach (int day in Waiting) Receive(new() { index = day });
        return "旺财报恩";
    }

    int TributesLeft => World.Calendar.Runs(c_Feeding) ? Math.Min(c_ADay - Me.Today(nameof(DogTribute)), LocalResources.DogAward.Count - Run.Count(c_Fed)) : 0;
    int OpenDays => World.Calendar.Runs(c_Giving) ? LocalResources.DogDailyAward.Count - (Schedule.Sunday - World.Calendar.Weekday) : 0;

    /// <summary>The days whose present can be had.</summary>
    int[] Waiting => [.. Enumerable.Range(1, OpenDays).Where(day => !HasReceived(day) && Present(day).itemCount > 0)];

    bool HasReceived(int day) => Run.Count($"{c_Received} {day}") > 0;

    /// <summary>All that the tributes have added of the day's item.</summary>
    ItemInfo Present(int day)
    {
        int itemID = LocalResources.DogDailyAward.Get(day).ItemId;
        return Luck.Item(itemID, DogUI.Pooled(itemID, Run.Count(c_Fed)));
    }
}

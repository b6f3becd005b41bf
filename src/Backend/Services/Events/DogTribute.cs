/*
 * Lets the player pay gold to feed a dog and collect one present for each day of the week that has
 * begun. Feed raises two counters, one for today and one for the whole run. Receive uses the run's
 * counter to decide which rows of DogAward are added to a day's present.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Feeding the dog fills presents; one of them opens each day.</summary>
sealed class DogTribute : Service
{
    const int c_ADay = 3, c_Price = 100;
    const string c_Fed = "fed", c_Received = "received";

    public HttpResponseDogInfo Info(HttpRequestDogInfo request) => new()
    {
        hadTributeTimes = Run.Count(c_Fed), tributeTimes = c_ADay - Me.Today(nameof(DogTribute)), cost = c_Price,
    };

    public void Feed(HttpRequestDogDoTribute request)
    {
        // The second limit is the number of rows in DogAward, as each feeding unlocks the row with
        // the next Id.
        if (Me.Today(nameof(DogTribute)) >= c_ADay || Run.Count(c_Fed) >= LocalResources.DogAward.Count) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(Account.Gold, c_Price);
        Me.CountToday(nameof(DogTribute));
        Run.Add(c_Fed);
    }

    public HttpResponseDogAwardIndex Days(HttpRequestDogAwardIndex request) => new()
    {
        canReceive = OpenDays, hadReceive = [.. Enumerable.Range(1, LocalResources.DogDailyAward.Count).Where(day => Run.Count($"{c_Received} {day}") > 0)],
    };

    /// <summary>The day's present, and what each tribute for this day added.</summary>
    public HttpResponseDogReceiveAward Receive(HttpRequestDogReceiveAward request)
    {
        if (request.index < 1 || request.index > OpenDays) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Received} {request.index}");
        // After four feedings the rows with Id 1 to 4 count, and of these only the ones that list
        // the requested day.
        IEnumerable<ItemInfo> added = LocalResources.DogAward.Where(row => row.Id <= Run.Count(c_Fed) && row.ReceiveDay.Contains(request.index))
            .SelectMany(static row => Luck.Items(row.ItemId, row.Amount));
        // Equal items are merged into one stack with their amounts summed, the day's own present
        // first.
        ItemInfo[] all = [.. added.Prepend(Luck.Item(LocalResources.DogDailyAward.Get(request.index).ItemId)).GroupBy(static item => item.itemID)
            .Select(static kind => Luck.Item(kind.Key, kind.Sum(static item => item.itemCount)))];
        return new() { item = Me.Grant(all) };
    }

    EventRun Run => Me.Run(nameof(DogTribute));
    /// <summary>
    /// Two and a half days into the week this is 3; it stops at the length of the daily table.
    /// </summary>
    static int OpenDays => Math.Min(LocalResources.DogDailyAward.Count, 1 + (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / UtcTimeStamp.DAYSECOND);
}

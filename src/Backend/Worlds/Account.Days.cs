using Game;

namespace Backend;

// What may be done only so often a day.
sealed partial class Account
{
    public int day;
    public Dictionary<string, int> today = [];

    /// <summary>How often something was done since the last midnight of UTC+8.</summary>
    public int Today(string what) => day == Day ? today.GetValueOrDefault(what) : 0;

    public void CountToday(string what, int times = 1)
    {
        if (day != Day) (day, today) = (Day, []);
        today[what] = today.GetValueOrDefault(what) + times;
    }

    static int Day => UtcTimeStamp.GetDayBegin(UtcTimeStamp.LocalNow());
}

namespace Backend;

// What may be done only so often a day.
sealed partial class Account
{
    public int day;
    public Dictionary<string, int> today = [];

    /// <summary>How often something was done since the last midnight of UTC+8.</summary>
    public int Today(string what) => day == Calendar.Midnight ? today.GetValueOrDefault(what) : 0;

    public void CountToday(string what, int times = 1)
    {
        if (day != Calendar.Midnight)
        {
            ReceiveLeftMedals();
            (day, today) = (Calendar.Midnight, []);
        }
        today[what] = today.GetValueOrDefault(what) + times;
    }
}

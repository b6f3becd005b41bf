using Game;

namespace Backend;

/// <summary>When a new week has begun, the first ten of the two ranks of gifts find their award in the mail.</summary>
sealed class WeekAwards : Service
{
    const int c_LastAwarded = 10;

    public override void CatchUp()
    {
        int week = Calendar.Week.beginDate;
        if (Me.awardedWeek != 0 && Me.awardedWeek < week)
        {
            GiftWeek last = new(World, Me.awardedWeek);
            Award(WeekAwardUI.Current(0, week), last.Given);
            Award(WeekAwardUI.Current(1, week), last.Received);
            foreach (int over in Me.givenByWeek.Keys.Where(begin => begin < week).ToArray()) Me.givenByWeek.Remove(over);
        }
        Me.awardedWeek = week;
    }

    /// <summary>Who neither gave nor got anything has no place.</summary>
    void Award(WeekAwardInfo? prizes, Func<uint, int> value)
    {
        int mine = value(Me.roleID), place = 1 + World.Everybody.Count(roleID => value(roleID) > mine);
        if (prizes != null && mine > 0 && place <= c_LastAwarded)
            Me.Write($"{prizes.TabName}奖励", $"{prizes.TabName}结算啦！你排第{place}名，这是给你的奖励。", Luck.Item(place == 1 ? prizes.LeftAwardId : prizes.RightAwardId));
    }
}

using Game;
using GameMessages;

namespace Backend;

/// <summary>When a new week has begun, the first ten of the two ranks of gifts find their award in the mail.</summary>
sealed class WeekAwards : Service
{
    const int c_LastAwarded = 10;

    /// <summary>By their types in the table.</summary>
    static readonly Func<HttpResponsePlayerInfo, int>[] s_Ranks = [static info => info.totalGiftValue, static info => info.totalReceiveGiftValue];

    public override IEnumerable<ModuleState> States()
    {
        int week = Calendar.Week.beginDate;
        if (Me.awardedWeek != 0 && Me.awardedWeek < week)
            for (int type = 0; type < s_Ranks.Length; type++) Award(WeekAwardUI.Current(type, week), s_Ranks[type]);
        Me.awardedWeek = Math.Max(Me.awardedWeek, week);
        return [];
    }

    void Award(WeekAwardInfo? prizes, Func<HttpResponsePlayerInfo, int> value)
    {
        int place = 1 + People.RoleIDs.Count(roleID => value(World.People[roleID]) >= value(Me.info));
        if (prizes != null && place <= c_LastAwarded)
            Me.Write($"{prizes.TabName}奖励", $"上周你在{prizes.TabName}排第{place}名，这是给你的奖励。", Luck.Item(place == 1 ? prizes.LeftAwardId : prizes.RightAwardId));
    }
}

using Game;

namespace Backend;

// What may be done only so often a day. The daily reset is at midnight of UTC+8.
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
            ReceiveRestOfDay();
            (day, today) = (Calendar.Midnight, []);
        }
        today[what] = today.GetValueOrDefault(what) + times;
    }

    /// <summary>What a day that is over brought and nobody received: its medals, the chest for its stars, and the awards of cards.</summary>
    void ReceiveRestOfDay()
    {
        if (day == Calendar.Midnight) return;
        ReceiveLeftMedals();
        ReceiveLeftStars();
        ReceiveLeftCards();
    }

    void ReceiveLeftStars()
    {
        GradeActivityTableInfo chest = LocalResources.m_GradeActivityTable.Get(0);
        if (info.bestGrade < Gates.Stars || today.GetValueOrDefault(GradeStars.Stars) < chest.Progress || !today.TryAdd(nameof(GradeStars), 1)) return;
        Write("每日宝箱", "你集够了星星，忘了打开集星有礼的每日宝箱。奖励都在这里！", GradeStars.Awards(chest));
    }

    /// <summary>A card that ended in the course of the day has brought all of its awards.</summary>
    void ReceiveLeftCards()
    {
        foreach (VipCard card in (VipCard[])[VipCard.Month, VipCard.Week])
            if ((card.IsWeek ? weekCardEnd : monthCardEnd) >= day + UtcTimeStamp.DAYSECOND && today.TryAdd(Cards.Key(card), 1))
                Write($"{card.Row.Name}礼盒", "上次忘了领当天的礼盒，奖励都在这里。", card.DailyAwards);
    }
}

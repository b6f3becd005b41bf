using Game;

namespace Backend;

// What protects minors: they pay little, and don't play at night.
sealed partial class Account
{
    const int c_AdultAge = 18, c_WakingHour = 8, c_BedHour = 22;

    /// <summary>All that is kept of a registration, see <see cref="IdentityNumber.Month"/>; 0 before it.</summary>
    public int birthMonth;

    /// <summary>From when on the client lets this player play no more; 0 for never. Only paying needs a registration, so its term never comes.</summary>
    public int PlaysUntil => !info.isRealName ? ClientNeeds.NextDay + 365 * UtcTimeStamp.DAYSECOND
        : Age >= c_AdultAge ? 0
        : Calendar.Midnight + UtcTimeStamp.HOURSECOND * (Now.Hour < c_WakingHour ? -1 : c_BedHour);

    /// <summary>In a minor's last hour no grade is won or lost, so that nothing tempts to play on.</summary>
    public bool GradesRest => info.isRealName && Age < c_AdultAge && Now.Hour >= c_BedHour - 1;

    static DateTime Now => UtcTimeStamp.GetDate(UtcTimeStamp.LocalNow());

    int Age => (IdentityNumber.Month(Now) - birthMonth) / 12;

    public void RegisterAge(int age) => (info.isRealName, birthMonth) = (true, IdentityNumber.Month(Now) - 12 * Math.Min(age, 120));
    public void RegisterBirthday(DateTime born) => (info.isRealName, birthMonth) = (true, IdentityNumber.Month(born));

    /// <summary>Refuses a payment that is too much for the player's age.</summary>
    public void CheckAllowance(GoodsInfo goods)
    {
        if (Age >= c_AdultAge) return;
        if (Age < 8) throw new Refusal("未满8岁不能充值，不花钱一样好玩");
        (int once, int monthly) = Age < 16 ? (50, 200) : (100, 400);
        if (goods.Yuan > once || goods.Yuan + YuanPaid(from: Calendar.Midnight - (Now.Day - 1) * UtcTimeStamp.DAYSECOND) > monthly)
            throw new Refusal($"你还没有成年，每次最多充值{once}元，每月最多{monthly}元");
    }
}

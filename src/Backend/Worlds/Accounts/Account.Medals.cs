using Game;
using GameMessages;

namespace Backend;

// The day's medals, a medal for each cup of a match, and the two bonuses that bring more of them from a pool.
sealed partial class Account
{
    public const string MedalsReceived = "Medals";
    public const int MedalExperience = 100;

    const string c_Medals = "MedalsWon";
    const int c_BonusDays = 7, c_OwnFactor = 3, c_OwnPool = 40, c_EventFactor = 2, c_EventPool = 30;

    /// <summary>When the player's own bonus ends.</summary>
    public int medalBonusEnd;

    /// <summary>How much of that bonus's pool is used.</summary>
    public int medalBonusUsed;

    public int MedalsToday() => Math.Min(Today(c_Medals), MedalsADay);

    /// <summary>A day's medals that were all won and not received bring their experience when the day is over.</summary>
    void ReceiveLeftMedals()
    {
        if (info.bestGrade < Gates.Pass || today.GetValueOrDefault(c_Medals) < MedalsADay || !today.TryAdd(MedalsReceived, 1)) return;
        GainPassExp(MedalExperience);
        Write("每日奖牌", $"你集齐了{MedalsADay}枚奖牌，忘了领奖。{MedalExperience}点通行证经验已经帮你加上啦！");
    }

    public void GiveMedalBonus() => (medalBonusEnd, medalBonusUsed) = (UtcTimeStamp.LocalNow() + c_BonusDays * UtcTimeStamp.DAYSECOND, 0);

    /// <summary>Clients take the bonus of all before the player's own, so it waits until the larger one is used up.</summary>
    public HttpResponseMedalActivityInfo MedalBonuses(Calendar calendar) => new()
    {
        mActivityEveryOne = medalBonusEnd > UtcTimeStamp.LocalNow() && medalBonusUsed < c_OwnPool ? new()
            : Bonus(calendar.Window(Schedule.Medals).endDate, c_EventFactor, c_EventPool, Run(c_Medals).Count(c_Medals)),
        mActivityPersonal = Bonus(medalBonusEnd, c_OwnFactor, c_OwnPool, medalBonusUsed),
    };

    /// <summary>Neither pool gives what the day has no room for.</summary>
    public void WinMedals(int cups, Calendar calendar)
    {
        CountToday(c_Medals, cups);
        HttpResponseMedalActivityInfo bonuses = MedalBonuses(calendar);
        bool ofAll = bonuses.mActivityEveryOne.endDate > UtcTimeStamp.LocalNow();
        MedalActivityData bonus = ofAll ? bonuses.mActivityEveryOne : bonuses.mActivityPersonal;
        if (bonus.endDate <= UtcTimeStamp.LocalNow()) return;
        int extra = Math.Min(Math.Min(cups * ((int)bonus.multiple - 1), (int)bonus.residueMedal), MedalsADay - MedalsToday());
        CountToday(c_Medals, extra);
        if (ofAll) Run(c_Medals).Add(c_Medals, extra);
        else medalBonusUsed += extra;
    }

    static MedalActivityData Bonus(int end, uint factor, int pool, int used) =>
        end == 0 ? new() : new() { endDate = end, multiple = factor, totalMedal = (uint)pool, residueMedal = (uint)(pool - used) };
}

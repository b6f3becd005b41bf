using Engine;
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// When what runs. Everything follows from the date, so that seasons and events change even while nobody plays. Events take
/// turns by the week, since some exclude each other; <paramref name="showAll"/> opens them all, to look at their screens.
/// </summary>
sealed class Calendar(bool showAll)
{
    const int c_SeasonDays = 35;

    static readonly string[][] s_Weeks =
    [
        [
            nameof(HttpResponseSettings.upFrameTime), nameof(HttpResponseSettings.luckyToyActivityTime), nameof(HttpResponseSettings.WishingDrawTime),
            nameof(HttpResponseSettings.diamondShootTime), nameof(HttpResponseSettings.campAgainstTime), nameof(HttpResponseSettings.boxTime),
        ],
        [
            nameof(HttpResponseSettings.clothActivityTime), nameof(HttpResponseSettings.turnTableTime), nameof(HttpResponseSettings.pendantDownActivityTime),
            nameof(HttpResponseSettings.divinationActivityTime), nameof(HttpResponseSettings.collectActivityTime), nameof(HttpResponseSettings.groupBuyTime),
        ],
        [
            nameof(HttpResponseSettings.downFrameTime), nameof(HttpResponseSettings.drawSkinActivityTime), nameof(HttpResponseSettings.wishingtreeTime),
            nameof(HttpResponseSettings.skinEvolutionActivityTime), nameof(HttpResponseSettings.decorateUpActivityTime),
            nameof(HttpResponseSettings.jigsawTime),
        ],
        [
            nameof(HttpResponseSettings.skinResaleActivityTime), nameof(HttpResponseSettings.ghostSkinActivityTime),
            nameof(HttpResponseSettings.koiFishGiftActivityTime),
            nameof(HttpResponseSettings.Aniversary3ActivityTime), nameof(HttpResponseSettings.NationalDayActivityTime),
            nameof(HttpResponseSettings.SingleLuckyDrawTime),
        ],
    ];

    static readonly string[] s_Always =
    [
        nameof(HttpResponseSettings.pTokenTime), nameof(HttpResponseSettings.gradeSeasonTime), nameof(HttpResponseSettings.DiretShopTime),
        nameof(HttpResponseSettings.SixSkinShopTime), nameof(HttpResponseSettings.weekMonthTime), nameof(HttpResponseSettings.goldTreeTime),
    ];

    public static int Today => (UtcTimeStamp.LocalNow() + UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET) / UtcTimeStamp.DAYSECOND;

    /// <summary>When the day began: days change at midnight of UTC+8.</summary>
    public static int Midnight => UtcTimeStamp.GetDayBegin(UtcTimeStamp.LocalNow());

    public static int Season => Today / c_SeasonDays - 580;
    public static ActivityTime SeasonTime => Days(Today / c_SeasonDays * c_SeasonDays, c_SeasonDays);

    /// <summary>From Monday to Monday. 1970 began on a Thursday.</summary>
    public static ActivityTime Week => Days((Today + 3) / 7 * 7 - 3, 7);

    public void Open(HttpResponseSettings settings)
    {
        foreach (string name in s_Always.Concat(s_Weeks.SelectMany(static week => week)))
            MemberMap.Of(typeof(HttpResponseSettings)).Field(name)!.SetValue(settings, Window(name));
        ClientNeeds.HaveEveryWindow(settings);
    }

    /// <summary>When an event runs, by its name in the settings; one that does not has no length.</summary>
    public ActivityTime Window(string name) =>
        s_Always.Contains(name) ? SeasonTime : showAll || s_Weeks[(Today + 3) / 7 % s_Weeks.Length].Contains(name) ? Week : new ActivityTime();

    public void MustRun(string name)
    {
        if (Window(name).endDate == 0) throw new Refusal(Problem.EventClosed);
    }

    static ActivityTime Days(int first, int count)
    {
        int begin = first * UtcTimeStamp.DAYSECOND - UtcTimeStamp.DEFAULT_TIMEZONE_OFFSET, end = begin + count * UtcTimeStamp.DAYSECOND;
        // Draws and votes end with the event; an earlier end of 0 would close them from the start.
        return new(begin, end) { earlyEndDate = end };
    }
}

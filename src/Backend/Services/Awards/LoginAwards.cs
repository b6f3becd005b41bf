using Game;
using GameMessages;

namespace Backend;

/// <summary>Presents for coming back: one on each of the first seven days, and a week's calendar whose missed days can be made up for gold.</summary>
sealed class LoginAwards : Service
{
    const int c_Days = 7, c_MakeUpPrice = 200, c_PoolADay = 100, c_MakeUp = 1, c_Saturday = 5;

    // How the calendar's days are drawn.
    const int c_Plain = 0, c_Today = 1, c_Missed = 2, c_Signed = 3, c_MadeUp = 4;

    static readonly (int Item, int Count)[] s_Awards = [(Account.Gold, 200), (Account.UniversalPieces, 2), (Account.Gold, 400), (Account.LuckyCoin, 1),
        (Account.Diamonds, 10), (Account.UniversalPieces, 5), (Account.Diamonds, 30)];

    public HttpResponseLoginAwardInfo Daily(HttpRequestGetLoginAward request) => new() { loginCount = LoginDay, isReceive = HasDaily };

    public void ReceiveDaily(HttpRequestReceiveLoginAward request)
    {
        if (HasDaily || !DailyIsOpen) throw new Refusal(Problem.AlreadyClaimed);
        Me.CountToday(nameof(Daily));
        LoginAwardInfo award = LocalResources.LoginAwardTable[Me.loginAwards++];
        Me.Grant(award.ItemID, award.Count);
    }

    /// <summary>Offers one day at a time: today until it is signed, then the first that was missed.</summary>
    public HttpResponse7DayLoginAwardInfo Week(HttpRequest7DayLoginAwardInfo request)
    {
        int today = Today();
        int[] status = [.. Me.signedDays];
        int offered = status[today] == c_Plain ? today : Array.FindIndex(status, 0, today, static day => day == c_Plain);
        if (offered >= 0) status[offered] = offered == today ? c_Today : c_Missed;
        ActivityTime week = Calendar.Week;
        return new()
        {
            status = status, signDay = today + 1, cost = c_MakeUpPrice, weekendStore = Me.signPool, weekendAdd = c_PoolADay, weekendTotal = c_PoolADay * c_Days,
            weekendStatus = Me.signPoolTaken ? 2 : today >= c_Saturday && Me.signPool > 0 ? 1 : 0,
            dateMsg = $"{UtcTimeStamp.GetDate(week.beginDate):M.d}-{UtcTimeStamp.GetDate(week.endDate - 1):M.d}",
            items = Array.ConvertAll(s_Awards, static award => Luck.Item(award.Item, award.Count)),
        };
    }

    public HttpResponseSign7DayLogin Sign(HttpRequestSign7DayLogin request)
    {
        if (Me.info.bestGrade < Gates.SignIn) throw new Refusal(Problem.GradeTooLow);
        int today = Today(), day = request.day - 1;
        if (day < 0 || day > today || request.type == c_MakeUp == (day == today)) throw new Refusal(Problem.NotYetClaimable);
        if (Me.signedDays[day] != c_Plain) throw new Refusal(Problem.AlreadyClaimed);
        if (request.type == c_MakeUp) Me.Spend(Account.Gold, c_MakeUpPrice);
        Me.signedDays[day] = request.type == c_MakeUp ? c_MadeUp : c_Signed;
        Me.signPool += c_PoolADay;
        ItemInfo award = Me.Grant(s_Awards[day].Item, s_Awards[day].Count);
        // What comes too late for the pool is paid at once.
        return new() { weekendStore = Me.signPool, awards = Me.signPoolTaken ? [award, Me.Grant(Account.Gold, c_PoolADay)] : [award] };
    }

    public HttpResponseReceive7DayWeekend Pool(HttpRequestReceive7DayWeekend request)
    {
        if (Today() < c_Saturday) throw new Refusal(Problem.NotYetClaimable);
        if (Me.signPoolTaken || Me.signPool == 0) throw new Refusal(Problem.AlreadyClaimed);
        Me.signPoolTaken = true;
        return new() { awards = [Me.Grant(Account.Gold, Me.signPool)] };
    }

    public override string CollectRest()
    {
        if (Week(new()).weekendStatus == 1) Pool(new());
        return "上周签到奖池";
    }

    public override IEnumerable<ModuleState> States()
    {
        HttpResponse7DayLoginAwardInfo week = Week(new());
        return
        [
            new(ModuleType.SEVEN_DAY_SINGIN_TODAY, week.status.Contains(c_Today) ? 1 : 0),
            new(ModuleType.SEVEN_DAY_SINGIN_BAKK, week.weekendStatus == 1 ? 1 : 0),
            new(ModuleType.LOGIN_AWARD, DailyIsOpen && !HasDaily ? 1 : 0),
            new(ModuleType.LOGIN_AWARD_OPEN, DailyIsOpen ? 1 : 0),
        ];
    }

    /// <summary>The week is signed so far and its pool not waiting, so that the calendar doesn't greet.</summary>
    public override void AddSampleData()
    {
        int today = Today();
        Array.Fill(Me.signedDays, c_Signed, 0, today + 1);
        (Me.signPool, Me.signPoolTaken, Me.loginAwards) = (c_PoolADay * (today + 1), today >= c_Saturday, 2);
    }

    bool HasDaily => Me.Today(nameof(Daily)) > 0;

    /// <summary>Counted from 1; only days on which the award was taken count.</summary>
    int LoginDay => HasDaily ? Me.loginAwards : Me.loginAwards + 1;
    bool DailyIsOpen => LoginDay <= LocalResources.LoginAwardTable.Count;

    /// <summary>The day of the week, Monday being 0; a new week begins with an empty calendar.</summary>
    int Today()
    {
        ActivityTime week = Calendar.Week;
        if (Me.signWeek != week.beginDate)
        {
            Me.signWeek = week.beginDate;
            Me.signedDays = new int[c_Days];
            (Me.signPool, Me.signPoolTaken) = (0, false);
        }
        return (UtcTimeStamp.LocalNow() - week.beginDate) / UtcTimeStamp.DAYSECOND;
    }
}

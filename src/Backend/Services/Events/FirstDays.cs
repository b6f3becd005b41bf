using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// For the first two weeks: keys gathered by playing, logging in and signing bring the skins of a family of one's choice, step by step.
/// </summary>
sealed class FirstDays : Service
{
    const int c_Key = 210115, c_Days = 14, c_SkillDays = 3, c_KeyMinutes = 30, c_MostWaiting = 5, c_RepairPrice = 20, c_SignDays = 7;
    const int c_Login = 0, c_Milestone = 1, c_Online = 2, c_Rebate = 3, c_Clock = 4;
    const int c_NotYet = 0, c_Ready = 1, c_Claimed = 2, c_Missed = 3, c_Skin = 0, c_RedPacket = 1;
    const string c_Family = "family", c_Pushed = "pushed", c_Since = "since", c_Rebated = "rebated", c_Logins = "login", c_Sign = "sign", c_Step = "step";
    static readonly int[] s_Families = [1, 2], s_Steps = [5, 10, 18, 28, 40, 55, 70, 90];

    /// <summary>The first days of an account. A seasoned one has them behind it, unless they are asked for.</summary>
    public static ActivityTime Time(Account player, Calendar calendar)
    {
        if (player.isSeasoned && !calendar.IsTurnedTo(OpenModuleType.NoviceImprovesLogin)) return new();
        int begin = UtcTimeStamp.GetDayBegin(player.created);
        return new(begin, begin + c_Days * UtcTimeStamp.DAYSECOND);
    }

    public override IEnumerable<ModuleState> States()
    {
        if (Day >= c_Days || Time(Me, World.Calendar).endDate == 0) yield break;
        NoviceSkinCollectNote[] steps = Run.Count(c_Family) > 0 ? Steps : [];
        int bits = 0;
        if (Logins.Any(static award => award.state == c_Ready)) bits |= 1;
        if (Clock.Any(static day => day.state == c_Ready)) bits |= 2;
        if (Rebate > 0) bits |= 4;
        if (steps.Any(static step => step.state == c_Ready && step.type == c_Skin)) bits |= 16;
        if (steps.Any(static step => step.state == c_Ready && step.type == c_RedPacket)) bits |= 32;
        if (bits > 0) yield return new(ModuleType.NOVICE_IMPROVES, bits);
    }

    public HttpResponseNoviceImprovesBasicsData Info(HttpRequestNoviceImprovesBasicsData request) => new()
    {
        optedRid = Run.Count(c_Family), rids = s_Families, notes = Run.Count(c_Family) > 0 ? Steps : [], pushMax = s_Steps[^1],
        cur = Run.Count(c_Pushed), ownKey = Me.Amount(c_Key),
        curMagicKey = Waiting, maxMagicKey = c_MostWaiting, nextMagicKeyTs = Day < c_Days ? Since + (Waiting + 1) * 60 * c_KeyMinutes : 0,
        curRebateKey = Rebate, maxRebateKey = c_MostWaiting,
        nextRebateTs = Day < c_Days ? ClientNeeds.NextDay : 0, skillTs = Me.created + c_SkillDays * UtcTimeStamp.DAYSECOND,
    };

    public void Choose(HttpRequestNoviceChoiceRid request)
    {
        if (!s_Families.Contains(request.optedRid)) throw new Refusal(Problem.Unreadable);
        if (Run.Count(c_Family) > 0) throw new Refusal(Problem.AlreadyClaimed);
        Run.counts[c_Family] = request.optedRid;
    }

    public void Push(HttpRequestPushKey request)
    {
        if (Run.Count(c_Family) == 0 || Run.Count(c_Pushed) >= s_Steps[^1]) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(c_Key, 1);
        Me.CountToday(c_Pushed);
        Run.Add(c_Pushed);
    }

    public HttpResponseNoviceReceiveKeyData LoginKeys(HttpRequestNoviceReceiveKeyData request) => new() { loginTask = Logins, award1 = 3, award2 = 1 };
    public HttpResponseNoviceClockInfo Signs(HttpRequestNoviceClockInfo request) => new()
    {
        items = Clock, currentDay = Math.Min(Day, c_SignDays - 1), cost = c_RepairPrice,
    };

    public HttpResponseNoviceReceive Receive(HttpRequestNoviceReceive request)
    {
        int index = request.index;
        switch (request.type)
        {
            case c_Online when Waiting > 0:
                int keys = Waiting;
                Run.counts[c_Since] = Since + keys * 60 * c_KeyMinutes;
                return Give(Luck.Item(c_Key, keys));
            case c_Rebate when Rebate > 0:
                keys = Rebate;
                Me.CountToday(c_Rebated, keys);
                return Give(Luck.Item(c_Key, keys));
            case c_Login when Logins.ElementAtOrDefault(index)?.state == c_Ready:
                Run.Once($"{c_Logins} {index}");
                return Give(Luck.Item(c_Key, Logins[index].award));
            case c_Milestone when Steps.ElementAtOrDefault(index)?.state == c_Ready:
                NoviceSkinCollectNote step = Steps[index];
                Run.Once($"{c_Step} {index}");
                return Give(step.type == c_Skin ? Luck.Item(step.award) : Luck.Item(Account.Diamonds, 20));
            case c_Clock when Clock.ElementAtOrDefault(index)?.state is c_Ready or c_Missed:
                if (Clock[index].state == c_Missed) Me.Spend(Account.Diamonds, c_RepairPrice);
                int award = Clock[index].award;
                Run.Once($"{c_Sign} {index}");
                return Give(Luck.Item(c_Key, award));
            default: throw new Refusal(Problem.NotYetClaimable);
        }
    }

    EventRun Run => Me.Always(nameof(FirstDays));
    int Day => (Calendar.Midnight - UtcTimeStamp.GetDayBegin(Me.created)) / UtcTimeStamp.DAYSECOND;

    // A key waits for every half hour since the last were taken; some keys of a day come back.
    int Since => Math.Max(Me.created, Run.Count(c_Since));
    int Waiting => Day >= c_Days ? 0 : Math.Clamp((UtcTimeStamp.LocalNow() - Since) / 60 / c_KeyMinutes, 0, c_MostWaiting);
    int Rebate => Math.Max(0, Math.Min(c_MostWaiting, Me.Today(c_Pushed) / 3) - Me.Today(c_Rebated));

    HttpResponseNoviceReceive Give(ItemInfo item) => new() { items = Me.Grant([item]) };

    NoviceExtraAward[] Logins =>
        [.. Enumerable.Range(0, c_SignDays).Select(day => new NoviceExtraAward { index = day, award = 3, state = State(c_Logins, day, day <= Day) })];

    /// <summary>The last one is for having signed on all days.</summary>
    NoviceExtraAward[] Clock =>
    [
        .. Enumerable.Range(0, c_SignDays).Select(day => new NoviceExtraAward
        {
            index = day, award = 2 + day / 3, state = Run.Count($"{c_Sign} {day}") > 0 ? c_Claimed : day < Day ? c_Missed : day == Day ? c_Ready : c_NotYet,
        }),
        new NoviceExtraAward
        {
            index = c_SignDays, award = 10, state = State(c_Sign, c_SignDays, Enumerable.Range(0, c_SignDays).All(day => Run.Count($"{c_Sign} {day}") > 0)),
        },
    ];

    NoviceSkinCollectNote[] Steps
    {
        get
        {
            ItemInfo[] skins = Luck.ForGood(DropItemType.Skin,
                LocalResources.SkinTable.Where(skin => skin.ResidenceID == Run.Count(c_Family)).Select(static skin => skin.Id));
            return [.. s_Steps.Select((value, i) => new NoviceSkinCollectNote
            {
                index = i, value = value, type = i % 4 == 3 ? c_RedPacket : c_Skin, state = State(c_Step, i, Run.Count(c_Pushed) >= value),
                award = i % 4 == 3 || skins.Length == 0 ? Account.Diamonds : skins[(i - i / 4) % skins.Length].itemID,
            })];
        }
    }

    int State(string kind, int index, bool isReached) => Run.Count($"{kind} {index}") > 0 ? c_Claimed : isReached ? c_Ready : c_NotYet;
}

using Game;
using GameMessages;
using static Game.Novice;

namespace Backend;

/// <summary>
/// For the first two weeks: keys gathered by playing, logging in and signing bring the skins of a family of one's choice, step by step.
/// </summary>
sealed class FirstDays : Service
{
    const int c_Days = 14, c_SkillDays = 3, c_SignDays = 7, c_FirstKeys = 2, c_LoginKeys = 3, c_FinalKeys = 10, c_RepairPrice = 20;
    const int c_KeySeconds = 30 * 60, c_MostWaiting = 5, c_MostRebated = 3;
    const string c_Family = "family", c_Pushed = "pushed", c_Since = "since", c_Rebate = "rebate", c_RebateAt = "rebate at", c_Due = "due", c_SkillEnd = "skill";
    const string c_Logins = "login", c_Sign = "sign", c_Step = "step", c_Closed = "closed";

    public static readonly int[] Families = [16, 4];

    /// <summary>The keys of each milestone: a skin, a red packet, a skin, and so on.</summary>
    static readonly int[] s_Steps = [1, 4, 7, 11, 15, 21, 27, 35, 43, 53, 63];

    /// <summary>The first days of an account. A seasoned one has them behind it, unless they are asked for.</summary>
    public static ActivityTime Time(Account player, Calendar calendar)
    {
        if (player.isSeasoned && !calendar.IsTurnedTo(OpenModuleType.NoviceImprovesLogin)) return new();
        int begin = UtcTimeStamp.GetDayBegin(player.created);
        return new(begin, begin + c_Days * UtcTimeStamp.DAYSECOND);
    }

    /// <summary>With the choice come the keys for the first skin.</summary>
    public static void Begin(Account player, int family)
    {
        player.Always(nameof(FirstDays)).counts[c_Family] = family;
        player.Grant(KeyItemID, c_FirstKeys);
    }

    /// <summary>Whether the track takes more keys than the player has. Nothing else does.</summary>
    public static bool NeedsKeys(Account player) => player.Always(nameof(FirstDays)).Count(c_Pushed) + player.Amount(KeyItemID) < s_Steps[^1];

    public override IEnumerable<ModuleState> States()
    {
        Waiting waits = 0;
        if (Runs && Run.Count(c_Family) > 0)
        {
            if (NeedsKeys(Me))
            {
                if (Logins.Any(static day => day.state == Claimable) || EventTasks.AnyWaits(Me, KeyItemID)) waits |= Waiting.LoginKeys;
                if (Clock.Any(static day => day.state == Claimable)) waits |= Waiting.ClockIn;
                if (Due > 0) waits |= Waiting.Rebate;
            }
            foreach (NoviceSkinCollectNote step in Steps.Where(static step => step.state == Claimable))
                waits |= step.type == SkinNote ? Waiting.Skin : Waiting.RedPacket;
        }
        return [new(ModuleType.NOVICE_IMPROVES, (int)waits)];
    }

    public override void AddSampleData()
    {
        Begin(Me, Families[0]);
        Run.counts[c_Pushed] = 12;
        Run.counts[c_Since] = Now - 2 * c_KeySeconds - 60;
        Run.counts[c_SkillEnd] = Now + 2 * UtcTimeStamp.DAYSECOND;
        Run.Once($"{c_Step} 0");
        Run.Once($"{c_Step} 1");
        Me.MarkGuides([.. Enum.GetValues<GuideType>().Where(static type => type >= GuideType.NoviceImprovesStep1)]);
    }

    public HttpResponseNoviceImprovesBasicsData Info(HttpRequestNoviceImprovesBasicsData request) => new()
    {
        optedRid = Run.Count(c_Family), rids = Families, notes = Steps, pushMax = s_Steps[^1], cur = Run.Count(c_Pushed), ownKey = Me.Amount(KeyItemID),
        curMagicKey = Gathered, maxMagicKey = c_MostWaiting, nextMagicKeyTs = WhileItRuns(Since + (Gathered + 1) * c_KeySeconds),
        curRebateKey = Due > 0 ? Due : Run.Count(c_Rebate), maxRebateKey = c_MostRebated,
        nextRebateTs = WhileItRuns(Due > 0 ? Calendar.Midnight : ClientNeeds.NextDay), skillTs = Run.Count(c_SkillEnd),
    };

    public void Choose(HttpRequestNoviceChoiceRid request)
    {
        MustRun();
        if (!Families.Contains(request.optedRid)) throw new Refusal(Problem.Unreadable);
        if (Run.Count(c_Family) > 0) throw new Refusal(Problem.AlreadyClaimed);
        Begin(Me, request.optedRid);
    }

    /// <summary>The first few keys come back on the next day.</summary>
    public void Push(HttpRequestPushKey request)
    {
        MustRun();
        if (Run.Count(c_Family) == 0 || Run.Count(c_Pushed) >= s_Steps[^1]) throw new Refusal(Problem.NoMoreToday);
        Me.Spend(KeyItemID, 1);
        Run.Add(c_Pushed);
        if (Now >= Run.Count(c_RebateAt))
        {
            Run.counts[c_Due] = Due;
            Run.counts[c_Rebate] = 0;
            Run.counts[c_RebateAt] = ClientNeeds.NextDay;
        }
        if (Run.Count(c_Rebate) < c_MostRebated) Run.Add(c_Rebate);
    }

    /// <summary>Yesterday's keys are claimed for a player who forgot them; older ones are lost.</summary>
    public HttpResponseNoviceReceiveKeyData LoginKeys(HttpRequestNoviceReceiveKeyData request)
    {
        int late = 0;
        if (Runs && Logins.ElementAtOrDefault(Day - 1)?.state == Missed)
        {
            Run.Once($"{c_Logins} {Day - 1}");
            late = c_LoginKeys;
            Me.Grant(KeyItemID, late);
        }
        return new() { loginTask = Logins, lastKeys = late, award1 = c_LoginKeys, award2 = c_LoginKeys };
    }

    public HttpResponseNoviceClockInfo Signs(HttpRequestNoviceClockInfo request) =>
        new() { items = Clock, currentDay = Math.Min(Day, c_SignDays - 1), cost = c_RepairPrice };

    public HttpResponseNoviceReceive Receive(HttpRequestNoviceReceive request)
    {
        MustRun();
        int index = request.index, keys;
        switch ((Award)request.type)
        {
            case Award.Milestone when Steps.ElementAtOrDefault(index) is { state: Claimable } step:
                return new() { items = TakeStep(step) };
            case Award.OnlineKeys when Gathered > 0:
                keys = Gathered;
                // Nothing gathers while it is full.
                Run.counts[c_Since] = keys == c_MostWaiting ? Now : Since + keys * c_KeySeconds;
                break;
            case Award.Rebate when Due > 0:
                keys = Due;
                Run.counts.Remove(c_Due);
                if (Now >= Run.Count(c_RebateAt)) Run.counts.Remove(c_Rebate);
                break;
            case Award.LoginKeys when Logins.ElementAtOrDefault(index) is { state: Claimable } day:
                Run.Once($"{c_Logins} {index}");
                keys = day.award;
                break;
            case Award.ClockIn when Clock.ElementAtOrDefault(index) is { state: Claimable or Missed } day:
                if (day.state == Missed) Me.Spend(Account.Diamonds, c_RepairPrice);
                Run.Once($"{c_Sign} {index}");
                keys = day.award;
                break;
            default: throw new Refusal(Problem.NotYetClaimable);
        }
        return new() { items = [Me.Grant(KeyItemID, keys)] };
    }

    /// <summary>
    /// The milestones that were reached, also with the keys that were not put in or not claimed: nothing else takes them. They wait for the end
    /// of the week in which the first days are over.
    /// </summary>
    public override string CollectRest()
    {
        if (Time(Me, World.Calendar) is not { endDate: > 0 } time || Math.Max(Now + 1, Me.lastLogin) < time.endDate || Run.Count(c_Family) == 0) return "";
        int keys = Me.Amount(KeyItemID);
        Me.Spend(KeyItemID, keys);
        if (Run.Count(c_Closed) == 0)
        {
            Run.Once(c_Closed);
            keys += Due + Clock.Where(static day => day.state == Claimable).Sum(static day => day.award);
            if (time.endDate > Calendar.Week.beginDate) keys += EventTasks.Waiting(Me, KeyItemID);
        }
        Run.Add(c_Pushed, Math.Min(keys, s_Steps[^1] - Run.Count(c_Pushed)));
        foreach (NoviceSkinCollectNote step in Steps.Where(static step => step.state == Claimable)) TakeStep(step);
        return "新手计划";
    }

    static int Now => UtcTimeStamp.LocalNow();

    EventRun Run => Me.Always(nameof(FirstDays));
    bool Runs => Now < Time(Me, World.Calendar).endDate;
    int Day => (Calendar.Midnight - UtcTimeStamp.GetDayBegin(Me.created)) / UtcTimeStamp.DAYSECOND;

    // A key gathers in every half hour since the last were taken.
    int Since => Run.counts.GetValueOrDefault(c_Since, Me.created);
    int Gathered => Runs ? Math.Clamp((Now - Since) / c_KeySeconds, 0, c_MostWaiting) : 0;

    /// <summary>The keys of earlier days that can be claimed. Those that went in today wait apart from them.</summary>
    int Due => Run.Count(c_Due) + (Now >= Run.Count(c_RebateAt) ? Run.Count(c_Rebate) : 0);

    NoviceExtraAward[] Logins => Week(c_Logins, static _ => c_LoginKeys);

    /// <summary>The last one is for having signed on all days. A missed day isn't sold to who needs no more keys.</summary>
    NoviceExtraAward[] Clock
    {
        get
        {
            NoviceExtraAward[] days = Week(c_Sign, static day => 2 + day / 3);
            if (!NeedsKeys(Me))
                foreach (NoviceExtraAward day in days.Where(static day => day.state == Missed)) day.state = Ahead;
            return [.. days, new() { index = c_SignDays, award = c_FinalKeys,
                state = State(c_Sign, c_SignDays, days.All(static day => day.state == Claimed)) }];
        }
    }

    NoviceSkinCollectNote[] Steps
    {
        get
        {
            List<int> skins = SkinItems.OfFamily(Run.Count(c_Family));
            return
            [
                .. s_Steps.Take(2 * skins.Count - 1).Select((keys, i) => new NoviceSkinCollectNote
                {
                    index = i, value = keys, type = i % 2 == 0 ? SkinNote : RedPacketNote, state = State(c_Step, i, Run.Count(c_Pushed) >= keys),
                    award = i % 2 == 0 ? Luck.ForGood(DropItemType.Skin, [skins[i / 2]])[0].itemID : Account.Diamonds,
                }),
            ];
        }
    }

    ItemInfo[] TakeStep(NoviceSkinCollectNote step)
    {
        Run.Once($"{c_Step} {step.index}");
        if (step.type == RedPacketNote) return Me.Unpack(LocalResources.BoxTable.Get(RedPacketChestID));
        ItemInfo skin = Me.Grant(step.award);
        if (step.index == 0) Me.TryTalent(Run.Count(c_Family), Run.counts[c_SkillEnd] = Now + c_SkillDays * UtcTimeStamp.DAYSECOND);
        return [skin];
    }

    NoviceExtraAward[] Week(string kind, Func<int, int> keysOf) =>
    [
        .. Enumerable.Range(0, c_SignDays).Select(day => new NoviceExtraAward
        {
            index = day, award = keysOf(day), state = day < Day && Run.Count($"{kind} {day}") == 0 ? Missed : State(kind, day, day == Day),
        }),
    ];

    int State(string kind, int index, bool isReached) => Run.Count($"{kind} {index}") > 0 ? Claimed : isReached ? Claimable : Ahead;

    /// <summary>0 for a time after the end.</summary>
    int WhileItRuns(int time) => time < Time(Me, World.Calendar).endDate ? time : 0;

    void MustRun()
    {
        if (!Runs) throw new Refusal(Problem.EventClosed);
    }
}

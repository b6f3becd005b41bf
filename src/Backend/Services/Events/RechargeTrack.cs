using Game;
using GameMessages;

namespace Backend;

/// <summary>Presents for what was paid in total while the event runs.</summary>
sealed class RechargeTrack : Service
{
    const string c_Window = nameof(HttpResponseSettings.cumulationRechargeTime), c_Seen = "seen";

    public HttpResponseCumulationRechargeInfos Total(HttpRequestCumulationRechargeInfos request) =>
        new() { recharge = Paid, hadReceive = [.. Tiers.Where(IsTaken)] };

    public HttpResponseCumulationRechargeReceive Receive(HttpRequestCumulationRechargeReceive request)
    {
        if (!Tiers.Contains(request.index)) throw new Refusal(Problem.Unreadable);
        if (!IsReached(request.index)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{request.index}");
        return new() { item = Me.Grant(Awards(request.index)) };
    }

    public override IEnumerable<ModuleState> States()
    {
        // Looked at also when the event is over: awards that still wait then go out by letter.
        EventRun run = Run;
        if (World.Calendar.Runs(c_Window)) run.counts[c_Seen] = 1;
        return [new(ModuleType.CUMULATION_RECHARGE, Tiers.Any(tier => IsReached(tier) && !IsTaken(tier)) ? 1 : 0)];
    }

    static IEnumerable<int> Tiers => Enumerable.Range(1, LocalResources.CumulationRecharge.Count);

    EventRun Run => Me.Run(nameof(RechargeTrack), last =>
    {
        decimal paid = last.Count(c_Seen) == 0 ? 0 : Me.YuanPaid(last.begin, until: last.begin + Schedule.DaysAWeek * UtcTimeStamp.DAYSECOND);
        ItemInfo[] left = [.. Tiers.Where(tier => paid >= Amount(tier) && last.Count($"{tier}") == 0).SelectMany(Awards)];
        if (left.Length > 0) Me.Write("累计充值奖励", "累计充值活动已经结束，这是你还没有领取的奖励。", left);
    });

    int Paid => World.Calendar.Runs(c_Window) ? (int)Me.YuanPaid(World.Calendar.Window(c_Window).beginDate) : 0;

    static decimal Amount(int tier) => LocalResources.CumulationRecharge[tier - 1].RechargeAmount;
    static ItemInfo[] Awards(int tier) =>
        Luck.Items(LocalResources.CumulationRecharge[tier - 1].AwardItemList, LocalResources.CumulationRecharge[tier - 1].AwardCountList);

    bool IsReached(int tier) => Paid >= Amount(tier);
    bool IsTaken(int tier) => Run.Count($"{tier}") > 0;
}

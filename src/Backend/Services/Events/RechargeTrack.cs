using Game;
using GameMessages;

namespace Backend;

/// <summary>Presents for what was paid in total while the event runs.</summary>
sealed class RechargeTrack : Service
{
    const string c_Window = nameof(HttpResponseSettings.cumulationRechargeTime);

    public HttpResponseCumulationRechargeInfos Total(HttpRequestCumulationRechargeInfos request) =>
        new() { recharge = Paid, hadReceive = [.. Tiers.Where(IsTaken)] };

    public HttpResponseCumulationRechargeReceive Receive(HttpRequestCumulationRechargeReceive request)
    {
        if (!Tiers.Contains(request.index)) throw new Refusal(Problem.Unreadable);
        if (!IsReached(request.index)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{request.index}");
        CumulationRechargeInfo tier = LocalResources.CumulationRecharge[request.index - 1];
        return new() { item = Me.Grant(Luck.Items(tier.AwardItemList, tier.AwardCountList)) };
    }

    public override IEnumerable<ModuleState> States() => [new(ModuleType.CUMULATION_RECHARGE, Tiers.Any(tier => IsReached(tier) && !IsTaken(tier)) ? 1 : 0)];

    static IEnumerable<int> Tiers => Enumerable.Range(1, LocalResources.CumulationRecharge.Count);

    EventRun Run => Me.Run(nameof(RechargeTrack));
    int Paid => World.Calendar.Runs(c_Window) ? (int)Me.YuanPaidSince(World.Calendar.Window(c_Window).beginDate) : 0;

    bool IsReached(int tier) => Paid >= LocalResources.CumulationRecharge[tier - 1].RechargeAmount;
    bool IsTaken(int tier) => Run.Count($"{tier}") > 0;
}

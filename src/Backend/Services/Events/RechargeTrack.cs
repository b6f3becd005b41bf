/*
 * Gives one present for each tier of the CumulationRecharge table that the yuan paid since the
 * window opened have reached. A tier's number counts from 1 and serves as the client's index and
 * as the key of its mark in Run, while its table row is one lower. CollectRest sends each open
 * tier through Receive, so both ways share the checks.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Presents for what was paid in total while the event runs.</summary>
sealed class RechargeTrack : WeeklyEvent
{
    const string c_Window = nameof(HttpResponseSettings.cumulationRechargeTime);

    public HttpResponseCumulationRechargeInfos Total(HttpRequestCumulationRechargeInfos request) =>
        new() { recharge = Paid, hadReceive = [.. Tiers.Where(IsTaken)] };

    public HttpResponseCumulationRechargeReceive Receive(HttpRequestCumulationRechargeReceive request)
    {
        // Comes first because IsReached looks up the tier's row, which exists only for known
        // tiers.
        if (!Tiers.Contains(request.index)) throw new Refusal(Problem.Unreadable);
        if (!IsReached(request.index)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{request.index}");
        return new() { item = Me.Grant(Awards(request.index)) };
    }

    public override IEnumerable<ModuleState> States() => [new(ModuleType.CUMULATION_RECHARGE, Tiers.Any(tier => IsReached(tier) && !IsTaken(tier)) ? 1 : 0)];

    public override string CollectRest()
    {
        foreach (int tier in Tiers.Where(tier => IsReached(tier) && !IsTaken(tier))) Receive(new() { index = tier });
        return "累计充值";
    }

    static IEnumerable<int> Tiers => Enumerable.Range(1, LocalResources.CumulationRecharge.Count);

    /// <summary>
    /// The cast drops fractions: 29.9 yuan count as 29 and miss a tier of 30. Outside the window
    /// the total is 0.
    /// </summary>
    int Paid => World.Calendar.Runs(c_Window) ? (int)Me.YuanPaid(World.Calendar.Window(c_Window).beginDate) : 0;

    static decimal Amount(int tier) => LocalResources.CumulationRecharge[tier - 1].RechargeAmount;
    static ItemInfo[] Awards(int tier) =>
        Luck.Items(LocalResources.CumulationRecharge[tier - 1].AwardItemList, LocalResources.CumulationRecharge[tier - 1].AwardCountList);

    bool IsReached(int tier) => Paid >= Amount(tier);
    bool IsTaken(int tier) => Run.Count($"{tier}") > 0;
}

using Game;
using GameMessages;

namespace Backend;

/// <summary>A tree that drops coins when it is shaken; the first time each day for nothing.</summary>
sealed class GoldTree : Service
{
    const int c_ADay = 20, c_MoreWithCard = 10, c_AtOnce = 10, c_Price = 10;
    /// <summary>In the column Prize of the odds.</summary>
    const int c_Lucky = 1;

    int ADay => c_ADay + (Me.monthCardEnd > UtcTimeStamp.LocalNow() ? c_MoreWithCard : 0);

    public override IEnumerable<ModuleState> States() => Me.Today(nameof(GoldTree)) == 0 ? [new(ModuleType.GOLD_TREE, 1)] : [];

    public HttpResponseGoldTreeActivityInfos Info(HttpRequestGoldTreeActivityInfos request)
    {
        int shaken = Me.Today(nameof(GoldTree)), left = Math.Max(0, ADay - shaken), atOnce = left == 0 ? c_AtOnce : Math.Min(c_AtOnce, left);
        return new()
        {
            oncePrice = shaken == 0 ? 0 : c_Price, multiplePrice = atOnce * c_Price, multipleTimes = atOnce, residueTimes = left, totalTimes = ADay,
        };
    }

    public HttpResponseRockGoldTree Shake(HttpRequestRockGoldTree request)
    {
        int shaken = Me.Today(nameof(GoldTree));
        if (request.count < 1 || request.count > ADay - shaken) throw new Refusal(Problem.NotOnSale, "今天的次数用完了");
        Me.Spend(Account.Diamonds, shaken == 0 && request.count == 1 ? 0 : request.count * c_Price);
        Me.CountToday(nameof(GoldTree), request.count);
        DrawOddsInfo[] drops = [.. Enumerable.Range(0, request.count).Select(static _ => Luck.Draw(nameof(GoldTree)))];
        return new()
        {
            items = [Me.Grant(Account.Gold, drops.Sum(static drop => drop.ItemCount))],
            critTimes = drops.Count(static drop => drop.Prize == c_Lucky)
        };
    }
}

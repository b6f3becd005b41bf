using Game;
using GameMessages;

namespace Backend;

/// <summary>A tree that drops coins when it is shaken; the first time each day for nothing.</summary>
sealed class GoldTree : Service
{
    const int c_ADay = 20, c_MoreWithCard = 10, c_AtOnce = 10, c_Price = 2;
    const string c_Free = "free shake";

    /// <summary>In the column Prize of the odds.</summary>
    const int c_Lucky = 1;

    int ADay => c_ADay + (Me.monthCardEnd > UtcTimeStamp.LocalNow() ? c_MoreWithCard : 0);
    int Left => Math.Max(0, ADay - Me.Today(nameof(GoldTree)));

    /// <summary>Several shakes at once don't use it up, and leave room for it.</summary>
    bool HasFree => Left > 0 && Me.Today(c_Free) == 0;

    public override IEnumerable<ModuleState> States() => HasFree ? [new(ModuleType.GOLD_TREE, 1)] : [];

    public HttpResponseGoldTreeActivityInfos Info(HttpRequestGoldTreeActivityInfos request)
    {
        int oncePrice = HasFree ? 0 : c_Price, atOnce = Left == 0 ? c_AtOnce : Math.Clamp(HasFree ? Left - 1 : Left, 1, c_AtOnce);
        return new()
        {
            oncePrice = oncePrice, multiplePrice = atOnce == 1 ? oncePrice : atOnce * c_Price, multipleTimes = atOnce,
            residueTimes = Left, totalTimes = ADay,
        };
    }

    public HttpResponseRockGoldTree Shake(HttpRequestRockGoldTree request)
    {
        if (request.count < 1 || request.count > Left) throw new Refusal("今天的次数用完了");
        if (request.count == 1 && HasFree) Me.CountToday(c_Free);
        else Me.Spend(Account.Diamonds, request.count * c_Price);
        Me.CountToday(nameof(GoldTree), request.count);
        DrawOddsInfo[] drops = [.. Enumerable.Range(0, request.count).Select(static _ => Luck.Draw(nameof(GoldTree)))];
        return new()
        {
            items = [Me.Grant(Account.Gold, drops.Sum(static drop => drop.ItemCount))],
            critTimes = drops.Count(static drop => drop.Prize == c_Lucky),
        };
    }
}

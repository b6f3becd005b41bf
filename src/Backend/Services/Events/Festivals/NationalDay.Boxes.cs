/*
 * Serves five star boxes and a separate one-time gift that belongs to c_GirlsDay. BoxState works
 * out each box afresh from the star totals and the claims in Run, so Boxes, OpenBox and BoxWaits
 * agree on what can be opened. States reads BoxWaits to announce a box, and CollectRest opens
 * ready boxes through OpenBox.
 */
using GameMessages;

namespace Backend;

// A box opens when both all players together and the player alone have enough stars.
sealed partial class NationalDay
{
    const string c_GirlsDay = nameof(HttpResponseSettings.girldsDayActivityTime), c_Box = "box";
    const int c_EarlyStars = 5600, c_SecondsAStar = 30;

    /// <summary>
    /// The position of a tier is both the index in requests and part of its claim key in Run, so
    /// reordering would shift claims already made.
    /// </summary>
    static readonly (int All, int Mine)[] s_Tiers = [(2000, 5), (5000, 15), (9000, 30), (14000, 45), (20000, 60)];
    static readonly ItemInfo[] s_GirlsGift = [Luck.Item(410065), Luck.Item(Account.Gold, 380)];

    public HttpResponseNationalDayGift Boxes(HttpRequestNationalDayGift request) => new()
    {
        myScore = Stars, total = AllStars, girlsDayGift = World.Calendar.Runs(c_GirlsDay) ? s_GirlsGift : [], girlsDayGiftSt = Run.Count(c_GirlsDay),
        items = [.. s_Tiers.Select((tier, i) => new NationalDayGift { totalNum = tier.All, singleNum = tier.Mine, items = Inside(i), state = BoxState(i) })],
    };

    public HttpResponseNationalDayReceiveGift OpenBox(HttpRequestNationalDayReceiveGift request)
    {
        World.Calendar.MustRun(c_Holidays, c_GirlsDay, c_Anniversary);
        // The range test comes first because BoxState indexes s_Tiers. A received box passes here
        // and is left to Run.Once.
        if (request.index < 0 || request.index >= s_Tiers.Length || BoxState(request.index) == c_Waiting) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{c_Box} {request.index}");
        return new() { items = Me.Grant(Inside(request.index)) };
    }

    public HttpResponseReceiveGirlsDayGift ReceiveGirlsGift(HttpRequestReceiveGirlsDayGift request)
    {
        World.Calendar.MustRun(c_GirlsDay);
        if (Me.info.publicInfo.sex == 0) throw new Refusal(Problem.NotAllowed);
        Run.Once(c_GirlsDay);
        return new() { items = Me.Grant(s_GirlsGift) };
    }

    /// <summary>
    /// The total starts above zero and grows with the clock: 3000 seconds into the week it is 5600
    /// + 100 before any player's stars are added.
    /// </summary>
    int AllStars => World.Together(nameof(GradeStars), GradeStars.Stars) + World.Together(nameof(NationalDay), nameof(Stars))
        + c_EarlyStars + World.Calendar.SecondsOfWeek / c_SecondsAStar;
    bool BoxWaits => Enumerable.Range(0, s_Tiers.Length).Any(tier => BoxState(tier) == c_Ready);

    static ItemInfo[] Inside(int tier) =>
        [Luck.Item(Account.Gold, 300 * (tier + 1)), Luck.Item(Account.UniversalPieces, 2 * (tier + 1)), Luck.Item(Account.Diamonds, 5 * (tier + 1))];

    /// <summary>
    /// A claim outranks the thresholds. With 9500 stars in all and 20 of one's own, tier 1 (5000,
    /// 15) is ready, while tier 2 (9000, 30) waits.
    /// </summary>
    int BoxState(int tier) => Run.Count($"{c_Box} {tier}") > 0 ? c_Received : AllStars >= s_Tiers[tier].All && Stars >= s_Tiers[tier].Mine
        ? c_Ready : c_Waiting;
}

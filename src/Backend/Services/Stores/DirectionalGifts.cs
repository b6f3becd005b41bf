using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Offers that follow what a player has just done: each kind at most once in seven days, and one at a time, since the lobby has one place for
/// them. That place is the gift bag's until it is collected, so until then the only offer is the bag itself, once.
/// </summary>
sealed class DirectionalGifts : Service
{
    const int c_Seconds = 3 * UtcTimeStamp.HOURSECOND, c_BagSeconds = 2 * UtcTimeStamp.DAYSECOND, c_BagGrade = 8, c_Rest = Schedule.WeekSeconds;
    const string c_End = "end", c_Bought = "bought";

    /// <param name="Grade">From which on its contents are of use. A new skin may come before skins can evolve.</param>
    sealed record Pack(DirectionalGiftEnum Kind, int Goods, int OldPrice, int[] Items, int[] Counts, int Grade = 0);

    static readonly Pack[] s_Packs =
    [
        new(DirectionalGiftEnum.LuckyToy, 810001, 20, [10, Account.Diamonds, Account.Gold], [5, 60, 1000]),
        new(DirectionalGiftEnum.RandomStore, 810002, 15, [Account.UniversalPieces, Account.Diamonds, Account.Gold], [10, 60, 1000]),
        new(DirectionalGiftEnum.Evolution, 810003, 30, [Account.UniversalPieces, Account.Diamonds, Account.Gold], [20, 100, 4000], Gates.Evolution),
        new(DirectionalGiftEnum.FirstRecharge, 810004, 6, [Account.Diamonds], [30]),
    ];

    static Pack Bag => s_Packs[^1];

    public HttpResponseDirectionalGift Offer(HttpRequestDirectionalGift request)
    {
        if (s_Packs.ElementAtOrDefault(request.type) is not { } pack) return new();
        if (pack != Bag && Me.info.firstChargeStatus == Account.FirstAwardTaken && Me.info.bestGrade >= pack.Grade
            && !s_Packs.Any(IsOpen) && UtcTimeStamp.LocalNow() >= NextOffer(pack)) Begin(pack, c_Seconds);
        return new() { gift = Tell(pack) };
    }

    public HttpResponseDirectionalGifts AtLogin(HttpRequestDirectionalGiftForLogin request)
    {
        if (Me.info is { firstChargeStatus: 0, bestGrade: >= c_BagGrade } && Run(Bag).Count(c_End) == 0) Begin(Bag, c_BagSeconds);
        return new() { luckyToyGift = Tell(s_Packs[0]), randomStoreGift = Tell(s_Packs[1]), evolutionGift = Tell(s_Packs[2]), firstRechargeGift = Tell(Bag) };
    }

    /// <summary>The offer of the bag is long over.</summary>
    public override void AddSampleData() => Run(Bag).counts[c_End] = 1;

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_DIRECTIONAL_GIFT;

    public override void CheckOrder(Order order)
    {
        if (!Array.Exists(s_Packs, pack => pack.Goods == order.goodsID && IsOpen(pack))) throw new Refusal("这个礼包已经结束或买过了");
    }

    public override int Deliver(Order order)
    {
        Pack pack = s_Packs.First(pack => pack.Goods == order.goodsID);
        Run(pack).Add(c_Bought);
        Me.Grant(Luck.Items(pack.Items, pack.Counts));
        return pack.Goods;
    }

    EventRun Run(Pack pack) => Me.Always($"{nameof(DirectionalGifts)} {pack.Kind}");

    int NextOffer(Pack pack) => Run(pack).Count(c_End) is > 0 and int end ? end + c_Rest : 0;

    void Begin(Pack pack, int seconds) => (Run(pack).counts[c_End], Run(pack).counts[c_Bought]) = (UtcTimeStamp.LocalNow() + seconds, 0);

    bool IsOpen(Pack pack) =>
        Run(pack).Count(c_End) > UtcTimeStamp.LocalNow() && Run(pack).Count(c_Bought) == 0 && (pack != Bag || Me.info.firstChargeStatus == 0);

    DirectionalGift Tell(Pack pack)
    {
        DirectionalGift gift = new() { type = (int)pack.Kind, refreshTimeStamp = NextOffer(pack) };
        if (!IsOpen(pack)) return gift;
        int price = (int)LocalResources.GoodsTable.Get(pack.Goods).Yuan;
        (gift.giftId, gift.goodsId, gift.expiredTimeStamp) = (pack.Goods, pack.Goods, Run(pack).Count(c_End));
        (gift.price, gift.oldPrice, gift.rebate) = (price, pack.OldPrice, (uint)(100 * price / pack.OldPrice));
        (gift.items, gift.counts) = (pack.Items, pack.Counts);
        return gift;
    }
}

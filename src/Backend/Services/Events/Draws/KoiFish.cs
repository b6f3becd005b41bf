/*
 * Sells three bags in a fixed order and pays out what each one holds. The stage of a bag is not
 * stored as such: State works it out from the bag's own event run and from purchases not yet used.
 * Current picks the first bag that is not done, and CheckOrder, Receive and OpenNext act on that
 * bag alone. A bag must therefore be bought, received and closed by OpenNext before the next one
 * can be ordered.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Three bags with more diamonds than they cost, one after the other.</summary>
sealed class KoiFish : Service
{
    const int c_Bags = 3, c_FirstGoods = KoiFishActivityUI.FirstGoods, c_ToBuy = 0, c_Bought = 1, c_Received = 2, c_Done = 3;
    const string c_Window = nameof(HttpResponseSettings.koiFishGiftActivityTime);

    public override IEnumerable<ModuleState> States() =>
        World.Calendar.Runs(c_Window) && State(Current) == c_Bought ? [new(ModuleType.KOI_FISH_ACTIVITY, 1)] : [];

    public override bool Sells(GoodsInfo goods) => goods.Id - c_FirstGoods is >= 0 and < c_Bags;

    public override void CheckOrder(Order order)
    {
        if (!World.Calendar.Runs(c_Window)) throw new Refusal("活动已经结束了");
        if (order.Goods.Id != c_FirstGoods + Current || State(Current) != c_ToBuy) throw new Refusal("福袋要一个一个开哦");
    }

    /// <summary>A bag's count is what it held, or before it is opened the most that it can hold.</summary>
    public HttpResponseKoiFishActivityInfo Info(HttpRequestKoiFishActivityInfo request) => new()
    {
        info = [.. Enumerable.Range(0, c_Bags).Select(bag => new KoiFishActivityInfo
        {
            buyState = State(bag), count = Run(bag).prizes is [var held, ..] ? held.itemCount
                : LocalResources.GetDrawOdds(Name(bag)).Max(static row => row.ItemCount),
        })],
    };

    public HttpResponseKoiFishActivityReceiveAward Receive(HttpRequestKoiFishActivityReceiveAward request)
    {
        int bag = Current;
        if (State(bag) != c_Bought) throw new Refusal(Problem.NotYetClaimable);
        Me.Use(c_FirstGoods + bag);
        return new() { items = Me.Win(Run(bag), Unclaimed(c_FirstGoods + bag)) };
    }

    /// <summary>
    /// Makes a new draw at each call, so Receive calls it once and hands that result to Me.Win.
    /// </summary>
    public override ItemInfo[] Unclaimed(int goodsID) => [Luck.Item(Luck.Draw(Name(goodsID - c_FirstGoods)))];

    public void OpenNext(HttpRequestOpenNextKoiFish request)
    {
        // The last bag is refused here and so never reaches c_Done. Current relies on this, as its
        // First would throw if all the bags were done.
        if (Current == c_Bags - 1 || State(Current) != c_Received) throw new Refusal(Problem.NotYetClaimable);
        Run(Current).Once(nameof(OpenNext));
    }

    public HttpResponseKoiFishAwardList Winners(HttpRequestKoiFishAwardList request)
    {
        // An index out of range goes to the nearest bag: -1 gives bag 0 and 7 gives bag 2.
        int bag = Math.Clamp(request.index, 0, c_Bags - 1);
        return new()
        {
            awardInfos = [.. Luck.Winners(World, Name(bag)).Concat(Me.Wins(Run(bag)))
                .Select(static win => new KoiFishAwardInfo { playerName = win.roleName, diamond = win.itemCount, time = win.time, roleID = (int)win.roleID })],
        };
    }

    int Current => Enumerable.Range(0, c_Bags).First(bag => State(bag) != c_Done);

    static string Name(int bag) => $"{nameof(KoiFish)}{bag}";
    EventRun Run(int bag) => Me.Run(Name(bag));

    int State(int bag)
    {
        // The latest stage is tested first because the marks of earlier ones stay: a bag that is
        // done still has its prizes.
        if (Run(bag).Count(nameof(OpenNext)) > 0) return c_Done;
        if (Run(bag).prizes.Count > 0) return c_Received;
        return Me.Unused(c_FirstGoods + bag) > 0 ? c_Bought : c_ToBuy;
    }
}

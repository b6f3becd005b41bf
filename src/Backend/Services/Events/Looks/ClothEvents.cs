/*
 * Serves the clothing event: star awards, a paid bundle, and a vote with a present. Info shows all
 * three parts under one time window, and the methods that vote or claim check that same window
 * before they count anything in Run. Award states come from the stars of the player's clothes, and
 * the vote totals mix the player's own votes with a number that grows with the week. CollectRest
 * claims what is left through the same methods that serve the requests.
 */
using Game;
using GameMessages;
using static Game.ClothActivityUpUI;
using Kind = Game.ClothActivityType;

namespace Backend;

/// <summary>The event around clothes: awards for summoned ones, a bundle, and a vote that ends in a present for all.</summary>
sealed class ClothEvents : WeeklyEvent
{
    const int c_CanGet = 0, c_CanNotGet = 1, c_Got = 2, c_PresentWaits = 1;
    const string c_Votes = "votes", c_Present = "present", c_Window = nameof(HttpResponseSettings.clothActivityTime);

    public HttpResponseClothActivityInfo Info(HttpRequestClothActivityInfo request)
    {
        ActivityTime time = World.Calendar.Window(c_Window);
        HttpResponseClothActivitySelect votes = Votes;
        return new()
        {
            ClothTypeID = ClothType,
            specialAwardInfo = new ClothActivitySpecialAwardInfo { receiveStatus = [.. Rows(Kind.SpecialAward).Select(State)], time = time },
            discountGiftInfo = new ClothActivityDiscountGiftInfo { goodsID = Goods, isBuy = Me.PaidThisWeek(Goods) > 0, time = time },
            freeAwardInfo = new ClothActivityFreeAwardInfo
            {
                aSelectCount = votes.aSelectCount, bSelectCount = votes.bSelectCount,
                receiveStatus = Run.Count(c_Present) > 0 ? c_Got : c_PresentWaits, time = time,
            },
        };
    }

    public HttpResponseClothActivitySelect Vote(HttpRequestClothActivitySelect request)
    {
        World.Calendar.MustRun(c_Window);
        // The count comes from the client, so it is held to 1 to 1000 a call before it is added to
        // the tally.
        if (request.select is not (1 or 2) || request.count is < 1 or > 1000) throw new Refusal(Problem.Unreadable);
        Run.Add($"{c_Votes} {request.select}", request.count);
        return Votes;
    }

    public HttpResponseClothActivitySpecialAwardReceive Receive(HttpRequestClothActivitySpecialAwardReceive request)
    {
        // Awards are asked for by cloth and not by row id, so the first condition must be unique
        // among the special awards for each to be reachable.
        ClothActivityInfo row = Rows(Kind.SpecialAward).FirstOrDefault(row => row.Conditions.FirstOrDefault() == request.clothID)
            ?? throw new Refusal(Problem.Unreadable);
        World.Calendar.MustRun(c_Window);
        if (State(row) != c_CanGet) throw new Refusal(State(row) == c_Got ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        Run.Once($"{row.Id}");
        // Only the first item of the row is granted, even if the row lists more.
        return new() { items = Me.Grant(Luck.Items(row.Awards, row.Counts).Take(1)) };
    }

    public HttpResponseClothActivityFreeGiftReceive ReceivePresent(HttpRequestClothActivityFreeGiftReceive request)
    {
        // Votes come in batches, so the first may still be on its way.
        World.Calendar.MustRun(c_Window);
        Run.Once(c_Present);
        return new() { items = Rows(Kind.FreeAward).FirstOrDefault() is { } row ? Me.Grant(Luck.Items(row.Awards, row.Counts)) : [] };
    }

    public override string CollectRest()
    {
        if (!World.Calendar.Runs(c_Window)) return "";
        foreach (ClothActivityInfo row in Rows(Kind.SpecialAward).Where(row => State(row) == c_CanGet)) Receive(new() { clothID = row.Conditions[0] });
        // Unlike ReceivePresent itself, this asks for at least one counted vote, so players who
        // took no part get no present here.
        if (Run.Count($"{c_Votes} 1") + Run.Count($"{c_Votes} 2") > 0 && Run.Count(c_Present) == 0) ReceivePresent(new());
        return "云装登场";
    }

    public override bool Sells(GoodsInfo goods) => goods.ModuleType == ModuleType.RECHARGE_CLOTH_UP_ACTIVITY;

    public override void CheckOrder(Order order)
    {
        // The order must be for the bundle offered at the player's present star. When the star
        // rises, Goods moves to another row, and an order for the former bundle is refused.
        if (order.goodsID != Goods || Me.PaidThisWeek(Goods) > 0 || !World.Calendar.Runs(c_Window)) throw new Refusal("这个礼包已经结束或买过了");
    }

    static int ClothType => Rows(Kind.SpecialAward).FirstOrDefault()?.ClothTypeID ?? 0;

    /// <summary>A player who has begun to summon the cloth is offered the bundle for its next star.</summary>
    int Goods => int.TryParse(Rows(Kind.DiscountGift).ElementAtOrDefault(Me.ClothStar(ClothType * 10) % ClothManager.MaxStar)?.Param1, out int id) ? id : 0;

    HttpResponseClothActivitySelect Votes
    {
        get
        {
            // One vote per 30 seconds, split 55 to 45: after a day 2880 votes make 1584 for the
            // first choice and 1296 for the second, before one's own are added.
            int others = World.Calendar.SecondsOfWeek / 30;
            return new() { aSelectCount = others * 11 / 20 + Run.Count($"{c_Votes} 1"), bSelectCount = others * 9 / 20 + Run.Count($"{c_Votes} 2") };
        }
    }

    /// <summary>
    /// The last digit of the condition is the star that is needed: one ending in 3 asks for three
    /// stars. The row must have a condition, since its first is read without a check.
    /// </summary>
    int State(ClothActivityInfo row) =>
        Run.Count($"{row.Id}") > 0 ? c_Got : Me.ClothStar(row.Conditions[0]) >= row.Conditions[0] % 10 ? c_CanGet : c_CanNotGet;
}

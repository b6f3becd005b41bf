using Game;
using GameMessages;

namespace Backend;

/// <summary>The event around clothes: awards for summoned ones, a bundle, and a vote that ends in a present for all.</summary>
sealed class ClothEvents : Service
{
    const int c_Special = 1, c_Bundle = 2, c_Vote = 3, c_CanGet = 0, c_CanNotGet = 1, c_Got = 2;
    const string c_Votes = "votes", c_Present = "present";

    public HttpResponseClothActivityInfo Info(HttpRequestClothActivityInfo request)
    {
        ActivityTime time = World.Calendar.Window(nameof(HttpResponseSettings.clothActivityTime));
        HttpResponseClothActivitySelect votes = Votes;
        int goods = int.TryParse(Rows(c_Bundle).FirstOrDefault()?.Param1, out int id) ? id : 0;
        return new()
        {
            ClothTypeID = Rows(c_Special).FirstOrDefault()?.ClothTypeID ?? 0,
            specialAwardInfo = new ClothActivitySpecialAwardInfo { receiveStatus = [.. Rows(c_Special).Select(State)], time = time },
            discountGiftInfo = new ClothActivityDiscountGiftInfo { goodsID = goods, isBuy = Me.Unused(goods) > 0, time = time },
            // The state counts from 1.
            freeAwardInfo = new ClothActivityFreeAwardInfo
            {
                aSelectCount = votes.aSelectCount, bSelectCount = votes.bSelectCount, receiveStatus = 1 + PresentState, time = time,
            },
        };
    }

    public HttpResponseClothActivitySelect Vote(HttpRequestClothActivitySelect request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.clothActivityTime));
        if (request.select is not (1 or 2) || request.count is < 1 or > 1000) throw new Refusal(Problem.Unreadable);
        Run.Add($"{c_Votes} {request.select}", request.count);
        return Votes;
    }

    public HttpResponseClothActivitySpecialAwardReceive Receive(HttpRequestClothActivitySpecialAwardReceive request)
    {
        ClothActivityInfo row = Rows(c_Special).FirstOrDefault(row => row.Conditions.FirstOrDefault() == request.clothID)
            ?? throw new Refusal(Problem.Unreadable);
        if (State(row) != c_CanGet) throw new Refusal(State(row) == c_Got ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        Run.Once($"{row.Id}");
        return new() { items = Me.Grant(Luck.Items(row.Awards, row.Counts).Take(1)) };
    }

    public HttpResponseClothActivityFreeGiftReceive ReceivePresent(HttpRequestClothActivityFreeGiftReceive request)
    {
        if (PresentState == c_CanNotGet) throw new Refusal(Problem.NotYetClaimable);
        Run.Once(c_Present);
        return new() { items = Rows(c_Vote).FirstOrDefault() is { } row ? Me.Grant(Luck.Items(row.Awards, row.Counts)) : [] };
    }

    EventRun Run => Me.Run(nameof(ClothEvents));
    static IEnumerable<ClothActivityInfo> Rows(int type) => LocalResources.ClothActivityTable.Where(row => row.Type == type);

    HttpResponseClothActivitySelect Votes
    {
        get
        {
            int others = (UtcTimeStamp.LocalNow() - Calendar.Week.beginDate) / 30;
            return new() { aSelectCount = others * 11 / 20 + Run.Count($"{c_Votes} 1"), bSelectCount = others * 9 / 20 + Run.Count($"{c_Votes} 2") };
        }
    }

    int PresentState => Run.Count(c_Present) > 0 ? c_Got : Run.Count($"{c_Votes} 1") + Run.Count($"{c_Votes} 2") > 0 ? c_CanGet : c_CanNotGet;

    int State(ClothActivityInfo row) =>
        Run.Count($"{row.Id}") > 0 ? c_Got
            : Array.Exists(Me.info.clothOwned, cloth => cloth.clothID / 10 == row.ClothTypeID && cloth.clothID >= row.Conditions.FirstOrDefault())
                ? c_CanGet : c_CanNotGet;
}

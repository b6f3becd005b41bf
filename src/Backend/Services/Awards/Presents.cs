using GameMessages;

namespace Backend;

/// <summary>Single presents: for new players, for codes and for sharing.</summary>
sealed class Presents : Service
{
    const int c_Skin = 1, c_Pendant = 2, c_FirstSkin = 101014, c_FirstPendant = 300015, c_SharesADay = 3;
    const int c_SkinGrade = 2, c_PendantGrade = 5;

    static readonly Dictionary<string, ItemInfo[]> s_Codes = new(StringComparer.OrdinalIgnoreCase)
    {
        ["CANDY666"] = [Luck.Item(Account.Gold, 666), Luck.Item(Account.Diamonds, 66)], ["XIAOSHE"] = [Luck.Item(Account.UniversalPieces, 10)],
        ["HAPPY"] = [Luck.Item(10, 2), Luck.Item(Account.Gold, 300)],
        // The tutorial redeems it at its end.
        ["NOVICE"] = [Luck.Item(Account.Gold, 500), Luck.Item(Account.Diamonds, 30)],
    };

    /// <summary>The skin comes in the tutorial, or else at its grade.</summary>
    public HttpResponseNewPlayerReward DueFirst(HttpRequestNewPlayerReward request) => new()
    {
        rewardTypeId = Me.info.bestGrade switch
        {
            >= c_PendantGrade => Run.Count($"first {c_Pendant}") == 0 ? c_Pendant : 0,
            >= c_SkinGrade => Run.Count($"first {c_Skin}") == 0 ? c_Skin : 0,
            _ => 0,
        },
    };

    public HttpResponseReceiveNewPlayerReward ReceiveFirst(HttpRequestReceiveNewPlayerReward request)
    {
        if (request.rewardTypeId is not (c_Skin or c_Pendant)) throw new Refusal(Problem.Unreadable);
        if (request.rewardTypeId == c_Pendant && Me.info.bestGrade < c_PendantGrade) throw new Refusal(Problem.GradeTooLow);
        Run.Once($"first {request.rewardTypeId}");
        return new() { items = [Me.Grant(request.rewardTypeId == c_Skin ? c_FirstSkin : c_FirstPendant)] };
    }

    public HttpResponseExchangeRewards Redeem(HttpRequestExchangeRewards request)
    {
        string code = (request.exchangeCode ?? "").Trim();
        if (!s_Codes.TryGetValue(code, out ItemInfo[]? items)) throw new Refusal(Problem.WrongCode);
        Run.Once($"code {code.ToUpperInvariant()}");
        return new() { rewards = Me.Grant(items) };
    }

    public HttpResponseShareInfo Shared(HttpRequestShareInfo request) =>
        new() { todayGetShareReward = Me.Today("share"), allCanGetShareReward = c_SharesADay, allGetShareReward = Run.Count("share") * 10, newDiamonds = 0 };

    public HttpResponseRewardShareInfo Share(HttpRequestRewardShareInfo request)
    {
        if (Me.Today("share") >= c_SharesADay) return new();
        Me.CountToday("share");
        Run.Add("share");
        Me.Grant(Account.Diamonds, 10);
        return new() { isReward = true, rewardShareTimes = c_SharesADay - Me.Today("share") };
    }

    EventRun Run => Me.Always(nameof(Presents));
}

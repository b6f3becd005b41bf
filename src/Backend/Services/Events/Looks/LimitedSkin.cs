/*
 * Trades gathered pieces for a skin and sells items for diamonds, once a day in a limited offer or
 * in fixed multiples. Exchange and Buy work only in the event's window. The stock of pieces is
 * read from the player's account, so there is no progress of its own to keep in step.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A skin for those who gather all its pieces in time. Whoever has it from elsewhere has nothing left to exchange.</summary>
sealed class LimitedSkin : Service
{
    const int c_Limited = 0, c_CanExchange = 1, c_Exchanged = 2;

    public HttpResponseVARizaLimitSkinActivity Info(HttpRequestVARizaLimitSkinActivity request) => new()
    {
        collectPices = Pieces, limitBuySt = Me.Today(nameof(LimitedSkin)),
        exchangeSt = Me.Owns(Row.skinId) ? c_Exchanged : Pieces >= Row.total ? c_CanExchange : 0,
    };

    public HttpResponseVARizaLimitSkinExchange Exchange(HttpRequestVARizaLimitSkinExchange request)
    {
        if (Me.Owns(Row.skinId)) throw new Refusal(Problem.AlreadyOwned);
        World.Calendar.MustRun(nameof(HttpResponseSettings.qqLimitSkinTime));
        Me.Spend(Row.pieceId, Row.total);
        return new() { item = [Me.Grant(Row.skinId)] };
    }

    public HttpResponseVARizaLimitSkinBuy Buy(HttpRequestVARizaLimitSkinBuy request)
    {
        World.Calendar.MustRun(nameof(HttpResponseSettings.qqLimitSkinTime));
        if (request.type == c_Limited)
        {
            if (Me.Today(nameof(LimitedSkin)) > 0) throw new Refusal(Problem.NoMoreToday);
            Me.CountToday(nameof(LimitedSkin));
            Me.Spend(Account.Diamonds, Row.limitBuyCost);
            return new() { items = Me.Grant(Row.limitItems) };
        }
        // The count multiplies both cost and items, so only the listed ones pass. A count of 10
        // costs ten times multiBuyCost and grants ten times each item.
        if (!Row.buyCounts.Contains(request.count)) throw new Refusal(Problem.Unreadable);
        Me.Spend(Account.Diamonds, Row.multiBuyCost * request.count);
        return new() { items = Me.Grant(Row.multiBuyItems.Select(item => Luck.Item(item.itemID, item.itemCount * request.count))) };
    }

    public override string CollectRest()
    {
        // These are the conditions of Exchange, tested beforehand so that collecting does not end
        // in a Refusal.
        if (World.Calendar.Runs(nameof(HttpResponseSettings.qqLimitSkinTime)) && !Me.Owns(Row.skinId) && Pieces >= Row.total) Exchange(new());
        return "限量皮肤";
    }

    static VARizaLimitSkinActivityInfo Row => LocalResources.VARizaLimitSkinActivityTable[0];
    int Pieces => Me.Amount(Row.pieceId);
}

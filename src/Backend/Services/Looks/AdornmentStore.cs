using Game;
using GameMessages;

namespace Backend;

/// <summary>Sells what skins wear, and renews pendants.</summary>
sealed class AdornmentStore : Service
{
    const int c_MostPeriods = 99;

    /// <summary>A pendant stays for a week.</summary>
    public void Buy(HttpRequestBuyAdornment request)
    {
        Adornment look = Adornment.Find((AdornmentType)request.itemType, request.itemID) ?? throw new Refusal(Problem.Unreadable);
        // A price's currency is the item that pays it; what is not for sale has none.
        if (look.PriceType is not (Account.Gold or Account.Diamonds) || look.OpenTime > UtcTimeStamp.LocalNow()) throw new Refusal(Problem.NotAllowed);
        Me.CheckForSale(look.Item.Id);
        Me.Spend(look.PriceType, look.Price);
        Me.Grant(look.Item.Id);
    }

    /// <summary>All pendants of the offer's quality stay longer; those that have run out begin anew.</summary>
    public void Renew(HttpRequestRenewPendant request)
    {
        if (LocalResources.m_HangWidgetStoreTable.Find(request.HangWidgetStoreID) is not { Renew: not 0 } offer
            || request.count is < 1 or > c_MostPeriods || request.ticketCount < 0 || request.ticketCount > request.count) throw new Refusal(Problem.Unreadable);
        int quality = LocalResources.HangWidgetTable.Get(offer.HangWidgetID).Quality, paid = request.count - request.ticketCount;
        if (!Me.RenewPendants(quality, checked(offer.expiredTime * request.count))) throw new Refusal("这种挂件没有需要续费的");
        if (request.ticketCount > 0) Me.Spend(RenewTickets.ItemOf(quality, offer.expiredTime / UtcTimeStamp.DAYSECOND), request.ticketCount);
        Me.Spend(Account.Gold, offer.costCoin * paid);
        Me.Spend(Account.Diamonds, offer.costDiamond * paid);
    }

    /// <summary>A pendant of each quality, a frame and a bubble that stay for a time.</summary>
    public override void AddSampleData()
    {
        foreach (int item in (int[])[300023, 300084, 300146, 410025, 450025]) Me.Grant(item);
    }
}

using static Game.LocalDataCenter;

namespace Game;

/// <summary>Pendants of three qualities have tickets, each for a week or a month.</summary>
public static class RenewTickets
{
    public const int Green = 1, Purple = 3, Orange = 4;

    /// <summary>How a renewal is paid: by its price, with tickets, or with all tickets and the price of the rest.</summary>
    public const int ByPrice = 1, ByTickets = 2, ByBoth = 3;

    /// <summary>0 where there is none.</summary>
    public static int ItemOf(int quality, int days) => quality switch
    {
        Green => days == 7 ? RENEW_TICKET_GREEN_7_ID : RENEW_TICKET_GREEN_30_ID,
        Purple => days == 7 ? RENEW_TICKET_PURPLE_7_ID : RENEW_TICKET_PURPLE_30_ID,
        Orange => days == 7 ? RENEW_TICKET_ORANGE_7_ID : RENEW_TICKET_ORANGE_30_ID,
        _ => 0,
    };

    public static int GetTicketCount(int quality, int day) =>
        LocalPlayerDatabase.PlayerInfo?.renewTicketOwned?.LastOrDefault(ticket => ticket.itemID == ItemOf(quality, day))?.itemCount ?? 0;

    /// <summary>Whether the player has a pendant that the ticket renews: one of its quality, and not for good.</summary>
    public static bool IsOfUse(int ticket) => Array.Exists(LocalPlayerDatabase.PlayerInfo?.pendants ?? [], pendant => pendant.expiredTimeStamp >= 0
        && LocalResources.HangWidgetTable.Find(pendant.pendantID) is { CanRenew: not 0 } row
        && (ticket == ItemOf(row.Quality, 7) || ticket == ItemOf(row.Quality, 30)));

    public static string NameOf(int quality) => quality switch
    {
        Green => Localization.GreenQuality,
        Purple => Localization.PurpleQuality,
        Orange => Localization.OrangeQuality,
        _ => "",
    };

    /// <summary>Sends once however often it is called, and says when the player can't pay.</summary>
    public static void Renew(UIScope scope, HangWidgetStoreInfo offer, int periods, int tickets, VoidCallback onSuccess)
    {
        int rest = periods - tickets, costType = tickets == 0 ? ByPrice : rest == 0 ? ByTickets : ByBoth;
        if (LocalPlayerDatabase.PlayerInfo is not { } player) return;
        if (ConfirmCtrl.IsDiamondEnough(player.diamonds, offer.costDiamond * rest) && ConfirmCtrl.IsGoldEnough(player.gold, offer.costCoin * rest))
            scope.Claim(give => LocalPlayerDatabase.RenewPendant(offer.Id, costType, tickets, () => give([]), periods), onSuccess);
    }
}

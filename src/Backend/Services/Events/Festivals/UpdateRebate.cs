/*
 * Pays once for the skins a player owns, in diamonds for the higher qualities and in gold for the
 * rest. Info works out the amounts, Receive pays exactly those, and the c_Paid mark ends both.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>A present for coming back, once: some diamonds or coins for each skin that the player owns for good.</summary>
sealed class UpdateRebate : Service
{
    const int c_DiamondQuality = 2, c_DiamondsASkin = 5, c_GoldASkin = 100;
    const string c_Paid = "paid";

    /// <summary>
    /// Asks for daysAway besides IsDue, so a rebate that is due only through the calendar isn't
    /// announced.
    /// </summary>
    public override IEnumerable<ModuleState> States() => Me.daysAway > 0 && IsDue ? [new(ModuleType.UPDATE_REBATE, 1)] : [];

    public HttpResponseUpdateRebateInfo Info(HttpRequestGetUpdateRebateInfo request)
    {
        if (!IsDue) return new();
        // A negative expiry marks a skin owned for good; the others don't count.
        Game.SkinInfo[] skins = [.. Me.info.skinsOwned.Where(static skin => skin.expiredTimeStamp < 0)
            .Select(static skin => LocalResources.SkinTable.Get(skin.skinID))];
        // Three skins of quality 2 or more and four below it give 15 diamonds and 400 gold.
        int dear = skins.Count(static skin => skin.Quality >= c_DiamondQuality), plain = skins.Length - dear;
        return new() { diamondsSkinNum = dear, rebateDiamondsNum = dear * c_DiamondsASkin, goldSkinNum = plain, rebateGoldNum = plain * c_GoldASkin };
    }

    public void Receive(HttpRequestReceiveUpdateRebate request)
    {
        if (!IsDue) throw new Refusal(Problem.AlreadyClaimed);
        // Must be read before the payment is marked, because Info returns nothing once IsDue is
        // false.
        HttpResponseUpdateRebateInfo due = Info(new());
        Me.Always(nameof(UpdateRebate)).Once(c_Paid);
        if (due.rebateDiamondsNum > 0) Me.Grant(Account.Diamonds, due.rebateDiamondsNum);
        if (due.rebateGoldNum > 0) Me.Grant(Account.Gold, due.rebateGoldNum);
    }

    bool IsDue => (Me.daysAway > 0 || World.Calendar.IsTurnedTo(nameof(UpdateRebate))) && Me.Always(nameof(UpdateRebate)).Count(c_Paid) == 0;
}

using Game;
using GameMessages;

namespace Backend;

/// <summary>A great gift leaves a box in its receiver's space for a day. The first few who open it get a share each.</summary>
sealed class GiftBoxes : Service
{
    const int c_NoBox = -1, c_Nothing = -1, c_GreatEffect = 4, c_OpensAfter = 30, c_Shares = 5;

    public HttpResponseSnatchGiftInfo Box(HttpRequestSnatchGiftInfo request) => Boxes(request.requestRoleID).LastOrDefault() is { } gift
        ? new() { id = gift.time, time = gift.time + c_OpensAfter, quality = gift.Row.Quality, sendername = World.Info(gift.giver).publicInfo.name }
        : new() { time = c_NoBox };

    public HttpResponseSnatchGift Snatch(HttpRequestSnatchGift request)
    {
        ReceivedGift? gift = Boxes(request.requestRoleID).FirstOrDefault(gift => gift.time == request.id);
        // A client's clock may be a moment ahead.
        if (gift == null || UtcTimeStamp.LocalNow() + 1 < gift.time + c_OpensAfter) return new() { received = c_Nothing };
        if (IsInvented(request.requestRoleID, gift)) Me.CountToday(Opened(request.requestRoleID));
        else gift.snatchers.Add(Me.roleID);
        return new() { items = [Me.Grant(Account.Gold, gift.Row.CharmValue + Chance.Source.Next(gift.Row.CharmValue))] };
    }

    /// <summary>Those that the player can still have a share of, newest first.</summary>
    IEnumerable<ReceivedGift> Boxes(uint host) =>
        GiftWall.Of(World, host).TakeWhile(static gift => UtcTimeStamp.LocalNow() - gift.time < UtcTimeStamp.DAYSECOND)
        .Where(gift => gift.Row.EffectLevel >= c_GreatEffect && World.Knows(gift.giver) && (IsInvented(host, gift)
            ? Me.Today(Opened(host)) == 0 && People.Trait(host, $"box {Calendar.Today}", 4) == 0
            : gift.snatchers.Count < c_Shares && !gift.snatchers.Contains(Me.roleID)));

    /// <summary>Such a gift isn't kept, so its box is there on some days, and once a day for each player.</summary>
    static bool IsInvented(uint host, ReceivedGift gift) => People.Has(host) && People.Has(gift.giver);

    static string Opened(uint host) => $"box {host}";
}

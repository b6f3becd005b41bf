using GameMessages;

namespace Backend;

/// <summary>Who gave what to whom, and the boxes that visitors of a space may open after a good gift.</summary>
sealed class GiftNews : Service
{
    const int c_NoBox = -1, c_Nothing = -1, c_NotableValue = 10;

    public HttpResponseGiftRankDetail Givers(HttpRequestGiftRankDetail request) => new()
    {
        playerInfo = [.. Ranks.Slice([.. World.State.GiftsTo(request.requestRoleID).GroupBy(static gift => gift.giverInfo.roleID)
            .Select(static giver => new GiftRecord
            {
                giverInfo = giver.First().giverInfo, receiverName = giver.First().receiverName, giftID = giver.First().giftID,
                giftNum = giver.Sum(Gifts.Worth), time = giver.Max(static gift => gift.time),
            })
            .OrderByDescending(static giver => giver.giftNum)], request.start, request.end)],
    };

    public HttpResponseAboveGiftNews Notable(HttpRequestAboveGiftNews request) => new()
    {
        aboveGiftNews = [.. World.State.GiftsTo(request.requestRoleID).Where(static gift => Gifts.Worth(gift) >= c_NotableValue).Take(10)],
    };

    public HttpResponseMyGiftHistoryList History(HttpRequestMyGiftHistoryList request)
    {
        GiftRecord[] gifts =
        [
            .. Ranks.Slice([.. World.State.GiftsTo(request.requestRoleID).Where(gift => gift.giftID == request.giftID)], request.start, request.end),
        ];
        return new()
        {
            giftHisList = gifts, areaList = Array.ConvertAll(gifts, gift => World.Info(gift.giverInfo.roleID).publicInfo.area),
            ageList = Array.ConvertAll(gifts, gift => World.Info(gift.giverInfo.roleID).publicInfo.age),
            giverCreateValue = Array.ConvertAll(gifts, Gifts.Worth),
        };
    }

    public void Thank(HttpRequestThankForGift request)
    {
        GiftBroadcastInfo gift = World.State.GiftsTo(Me.roleID).FirstOrDefault(gift => gift.giftID == request.giftID && gift.time == request.time)
            ?? throw new Refusal(Problem.Unreadable);
        if (gift.thanks != 0) throw new Refusal(Problem.AlreadyClaimed);
        gift.thanks = 1;
        World.Befriend(gift.giverInfo.roleID, Kindness.Thanks, 2);
    }

    /// <summary>On some days somebody gave something great, and left a box for the guests.</summary>
    public HttpResponseSnatchGiftInfo Box(HttpRequestSnatchGiftInfo request)
    {
        int day = Calendar.Midnight;
        bool isThere = People.Has(request.requestRoleID) && People.Trait(request.requestRoleID, $"box {day}", 6) == 0
            && Me.Today($"box {request.requestRoleID}") == 0;
        return new()
        {
            time = isThere ? day : c_NoBox, id = day, quality = 1,
            sendername = World.Info(People.RoleID(People.Trait(request.requestRoleID, $"sender {day}", People.Count))).publicInfo.name,
        };
    }

    public HttpResponseSnatchGift Snatch(HttpRequestSnatchGift request)
    {
        if (Box(new() { requestRoleID = request.requestRoleID }).time == c_NoBox) return new() { received = c_Nothing };
        Me.CountToday($"box {request.requestRoleID}");
        return new() { items = [Me.Grant(Account.Gold, 100 + Chance.Source.Next(200))] };
    }
}

/*
 * Turns the gifts on a player's wall into the lists and totals that the client shows. Nearly
 * everything starts from Wall, which drops gifts whose givers are no longer known; Givers then
 * sums them by giver, while Page slices them and builds the reply. Only Value changes anything: it
 * clears the player's own mark for new gifts.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Who gave what to a player.</summary>
sealed class GiftNews : Service
{
    const int c_NotableCharm = 10, c_MostNotable = 10, c_TopGivers = 3, c_ForTheTab = 1;

    public HttpResponseGiftValue Value(HttpRequestGiftValue request)
    {
        uint host = request.requestRoleID;
        // The mark goes only when players look at their own gifts with this request type; looking
        // at someone else's wall leaves it alone.
        if (host == Me.roleID && request.type == c_ForTheTab) Me.See(ref Me.space.newGifts);
        HttpResponsePlayerInfo info = World.Info(host);
        GiftRecord[] week = Givers(host, thisWeek: true);
        // The overall values come from the totals stored with the player, but the weekly ones and
        // the numbers of givers are counted from the wall. The two sources needn't add up to each
        // other.
        return new()
        {
            playerInfo = [.. week.Take(c_TopGivers).Select(static giver => giver.giverInfo)], giveGiftValue = info.totalGiftValue,
            charmValue = info.totalReceiveGiftValue, totalReceiveGiftValue = info.totalReceiveGiftValue, totalGiftGiver = Givers(host, thisWeek: false).Length,
            weekReceiveGiftValue = week.Sum(static giver => giver.giftNum), weekGiftGiver = week.Length, myGiftScore = Me.giftScore,
        };
    }

    public HttpResponseGiftRankDetail Rank(HttpRequestGiftRankDetail request) => new()
    {
        playerInfo = [.. Ranks.Slice(Givers(request.requestRoleID, request.type == (int)MySpaceGiftTotalRankUI.GiftRankType.Week), request.start, request.end)],
    };

    public HttpResponseGiftNews News(HttpRequestGiftNews request) => Page(Wall(request.requestRoleID), request.start, request.end);

    public HttpResponseGiftAniList Animated(HttpRequestGiftAniList request) =>
        new() { giftNewsAni = Page(Wall(request.requestRoleID), request.start, request.end).giftNews };

    /// <summary>
    /// Takes the first ten that qualify in the order of the wall; they are not sorted by charm.
    /// </summary>
    public HttpResponseAboveGiftNews Notable(HttpRequestAboveGiftNews request) =>
        new() { aboveGiftNews = [.. Wall(request.requestRoleID).Where(static gift => gift.Charm >= c_NotableCharm).Take(c_MostNotable).Select(Record)] };

    public HttpResponseMyGiftHistoryList History(HttpRequestMyGiftHistoryList request)
    {
        // Filtering comes before paging, so start and end are positions among the gifts of this
        // one kind.
        HttpResponseGiftNews page = Page(Wall(request.requestRoleID).Where(gift => gift.giftID == request.giftID), request.start, request.end);
        return new() { giftHisList = page.giftNews, areaList = page.areaList, ageList = page.ageList, giverCreateValue = page.giverCreateValue };
    }

    /// <summary>The dearest first.</summary>
    public HttpResponseMyGiftDeoptList Depot(HttpRequestMyGiftDeoptList request)
    {
        // One entry for each kind, ordered by gift id from the highest down. Gifts of 2 and 3 of
        // the same kind become one entry of 5. This reads GiftWall directly, so gifts from givers
        // who are gone still count.
        GiftRecord[] kinds = [.. GiftWall.Of(World, request.requestRoleID).GroupBy(static gift => gift.giftID).OrderByDescending(static kind => kind.Key)
            .Select(static kind => new GiftRecord { giftID = kind.Key, giftNum = kind.Sum(static gift => gift.count) })];
        return new() { giftDeoptList = [.. Ranks.Slice(kinds, request.start, request.end)] };
    }

    /// <summary>Without the gifts of players who are gone.</summary>
    IEnumerable<ReceivedGift> Wall(uint host) => GiftWall.Of(World, host).Where(gift => World.Knows(gift.giver));

    /// <summary>
    /// Here giftNum holds the summed charm, not a number of gifts: two gifts with a charm of 10 and
    /// 5 from one giver make 15, and that sum decides the rank.
    /// </summary>
    GiftRecord[] Givers(uint host, bool thisWeek) =>
    [
        .. Wall(host).Where(gift => !thisWeek || gift.time >= Calendar.Week.beginDate).GroupBy(static gift => gift.giver)
            .Select(giver => new GiftRecord { giverInfo = World.Head(giver.Key), giftNum = giver.Sum(static gift => gift.Charm) })
            .OrderByDescending(static giver => giver.giftNum),
    ];

    HttpResponseGiftNews Page(IEnumerable<ReceivedGift> all, int start, int end)
    {
        // The slice is fixed in an array first because the four lists below are matched by index:
        // entry i of each must describe the same gift.
        ReceivedGift[] gifts = [.. Ranks.Slice([.. all], start, end)];
        return new()
        {
            giftNews = Array.ConvertAll(gifts, Record), giverCreateValue = Array.ConvertAll(gifts, static gift => gift.Charm),
            areaList = Array.ConvertAll(gifts, gift => World.Info(gift.giver).publicInfo.area),
            ageList = Array.ConvertAll(gifts, gift => World.Info(gift.giver).publicInfo.age),
        };
    }

    /// <summary>
    /// Unlike in Givers, giftNum is the number of pieces given here.
    /// </summary>
    GiftRecord Record(ReceivedGift gift) =>
        new() { giverInfo = World.Head(gift.giver), giftID = gift.giftID, giftNum = gift.count, time = gift.time, thanks = gift.thanked ? 1 : 0 };
}

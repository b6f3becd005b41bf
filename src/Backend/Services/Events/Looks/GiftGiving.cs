/*
 * Gives a frame to whoever sends the event's gift and a box for each one received this week. Info
 * and CollectRest first call ReturnGifts, so that presents from invented people are already
 * counted when the boxes are. Open serves both awards, and Run remembers the boxes opened and the
 * presents returned.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Who gives the event's gift gets a frame for the portrait, and each one received is a box to open.</summary>
sealed class GiftGiving : WeeklyEvent
{
    const int c_GiverAward = 0, c_GiftBox = 1, c_MostReturned = 3;
    const string c_Window = nameof(HttpResponseSettings.ggActivityTime), c_Opened = "opened", c_Returned = "returned";

    public HttpResponseGGAwards Info(HttpRequestGGAwards request)
    {
        ReturnGifts();
        return new()
        {
            activityType = Row.Id, buySt = Me.PaidThisWeek(Row.goods_id), hasAwards = Frame.State, allCrystals = (uint)Received,
            hasGifts = (uint)Math.Max(0, Received - Run.Count(c_Opened)),
        };
    }

    public HttpResponseChristmasGiftAwards Open(HttpRequestOpenGiftAwards request)
    {
        if (request.type == c_GiverAward) return new() { awardList = [Frame.Take()] };
        if (Received <= Run.Count(c_Opened)) throw new Refusal(Problem.NotYetClaimable);
        Run.Add(c_Opened);
        return new() { awardList = Me.Grant([Luck.Item(Account.Gold, 500), Luck.Item(Account.UniversalPieces, 3)]) };
    }

    public override string CollectRest()
    {
        if (!World.Calendar.Runs(c_Window)) return "";
        ReturnGifts();
        // The frame goes only if it is ready, as Open would otherwise refuse. Each pass of the
        // loop below raises the opened count by one, which is what ends it.
        if (Frame.IsReady) Open(new() { type = c_GiverAward });
        while (Received > Run.Count(c_Opened)) Open(new() { type = c_GiftBox });
        return "友情礼盒";
    }

    public override bool Sells(GoodsInfo goods) => goods.Id == Row.goods_id;

    public override void CheckOrder(Order order)
    {
        // The limit is on purchases within the week, and orders are taken only while the window
        // runs.
        if (Me.PaidThisWeek(Row.goods_id) >= GiftGivingAwardActivityUI.MaxBuyCount || !World.Calendar.Runs(c_Window))
            throw new Refusal("这个礼包已经结束或买完了");
    }

    static GiftGivingAwardInfo Row => LocalResources.GiftGivingAwardInfoTable[0];

    IEnumerable<GiftBroadcastInfo> Given =>
        World.State.gifts.Where(gift => gift.giftID == Row.gift_id && gift.time >= Calendar.Week.beginDate && gift.giverInfo.roleID == Me.roleID);
    int Received => GiftWall.Of(World, Me.roleID).Where(static gift => gift.giftID == Row.gift_id && gift.time >= Calendar.Week.beginDate)
        .Sum(static gift => gift.count);

    /// <summary>
    /// Built anew at each use, so it sees a gift given a moment ago.
    /// </summary>
    EarnedFrame Frame => new(Me, Run, "frame", Given.Any(), Row.head_box_id);

    /// <summary>The first few invented people who are given one give one back.</summary>
    void ReturnGifts()
    {
        if (!World.Calendar.Runs(c_Window)) return;
        // Earlier friends must keep their places in this list, because the next line skips by
        // number alone: with A, B, C and one present returned, A is passed over and B gives next.
        // Distinct keeps someone given two gifts from taking two of the three places.
        uint[] friends = [.. Given.Select(static gift => gift.receiverID).Where(People.Has).Reverse().Distinct().Take(c_MostReturned)];
        foreach (uint friend in friends.Skip(Run.Count(c_Returned)))
        {
            // Counted with each present, so repeated calls to Info do not bring the same one
            // again.
            Run.Add(c_Returned);
            GiftWall.Give(World, friend, Me.roleID, LocalResources.GiftTable.Get(Row.gift_id), 1);
        }
    }
}

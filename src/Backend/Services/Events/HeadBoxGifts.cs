/*
 * Rewards both sides of one gift, the one named in the first row of the gift table. Friends
 * reports the state and Open hands out: the giver's frame once, and gold with pieces for each gift
 * received. What was sent and received is read from the world's gift list, while Run keeps only
 * what has been claimed.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Gifts for two: whoever gives and whoever receives gets a frame for the portrait.</summary>
sealed class HeadBoxGifts : Service
{
    const int c_NotYet = 0, c_Ready = 1, c_Taken = 2, c_GiverAward = 0;

    public HttpResponseGGAwards Friends(HttpRequestGGAwards request)
    {
        GiftGivingAwardInfo row = LocalResources.GiftGivingAwardInfoTable[0];
        return new()
        {
            activityType = row.Id, buySt = Me.paid.GetValueOrDefault(row.goods_id), hasAwards = State(c_GiverAward, Sent(row.gift_id)),
            allCrystals = (uint)Received(row.gift_id),
            hasGifts = (uint)Math.Max(0, Received(row.gift_id) - Run.Count("opened")),
        };
    }

    public HttpResponseChristmasGiftAwards Open(HttpRequestOpenGiftAwards request)
    {
        GiftGivingAwardInfo row = LocalResources.GiftGivingAwardInfoTable[0];
        if (request.type == c_GiverAward)
        {
            if (State(c_GiverAward, Sent(row.gift_id)) != c_Ready) throw new Refusal(Problem.NotYetClaimable);
            Run.Once($"{c_GiverAward}");
            return new() { awardList = [Me.Grant(row.head_box_id)] };
        }
        // Any type other than c_GiverAward opens a box. Gifts received are compared with boxes
        // opened, so 3 received and 2 opened leave one.
        if (Received(row.gift_id) <= Run.Count("opened")) throw new Refusal(Problem.NotYetClaimable);
        Run.Add("opened");
        return new() { awardList = Me.Grant([Luck.Item(Account.Gold, 500), Luck.Item(Account.UniversalPieces, 3)]) };
    }

    EventRun Run => Me.Always(nameof(HeadBoxGifts));
    /// <summary>
    /// A claim outranks the condition, so a frame already taken stays c_Taken whatever the gift
    /// list says.
    /// </summary>
    int State(int kind, bool isDone) => Run.Count($"{kind}") > 0 ? c_Taken : isDone ? c_Ready : c_NotYet;
    bool Sent(int gift) => World.State.gifts.Exists(given => given.giftID == gift && given.giverInfo.roleID == Me.roleID);
    int Received(int gift) => World.State.GiftsTo(Me.roleID).Where(given => given.giftID == gift).Sum(static given => given.giftNum);
}

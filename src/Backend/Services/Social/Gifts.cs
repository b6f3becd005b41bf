using Game;
using GameMessages;

namespace Backend;

/// <summary>Gifts between players: what one has is given first, the rest is bought. Now and then somebody gives one back.</summary>
sealed class Gifts : Service
{
    const int c_MostAtOnce = 99, c_MostKept = 1000, c_Giving = 1;

    public HttpResponseMyOwnedGifts Owned(HttpRequestMyOwnedGifts request) => new()
    {
        ownedGifts = [.. Me.gifts.Where(static gift => gift.Value > 0).Select(gift => new GiftRecord
        {
            giftID = gift.Key, giftNum = gift.Value, giverInfo = World.Head(Me.roleID),
        })],
    };

    public HttpResponseSendGift Send(HttpRequestSendGift request)
    {
        GiftTableInfo gift = LocalResources.GiftTable.Find(request.giftID) ?? throw new Refusal(Problem.Unreadable);
        if (!World.Knows(request.requestRoleID) || request.requestRoleID == Me.roleID) throw new Refusal(Problem.NoSuchPlayer);
        int count = Math.Clamp(request.num, 1, c_MostAtOnce), owned = Math.Min(count, Me.gifts.GetValueOrDefault(gift.Id));
        Me.Spend(Account.Diamonds, (count - owned) * gift.Price);
        if (owned > 0) Me.gifts[gift.Id] -= owned;
        int value = gift.GiveGiftValue * count;
        Me.info.totalGiftValue += value;
        Me.info.weekGiftValue += value;
        Me.giftScore += gift.GiftScore * count;
        Me.Did(Deed.Gift, count);
        World.Befriend(request.requestRoleID, Kindness.Gift, value, count);
        Record(Me.roleID, request.requestRoleID, gift.Id, count);
        if (People.Has(request.requestRoleID) && value >= 10) Answer(request.requestRoleID, gift);
        return new() { myCreateGiftValue = value };
    }

    public HttpResponseGiftValue Value(HttpRequestGiftValue request)
    {
        HttpResponsePlayerInfo info = World.Info(request.requestRoleID);
        return new()
        {
            playerInfo = [.. World.State.GiftsTo(request.requestRoleID).Select(static gift => gift.giverInfo).DistinctBy(static head => head.roleID).Take(3)],
            giveGiftValue = info.totalGiftValue,
            charmValue = info.charmValue, totalReceiveGiftValue = info.totalReceiveGiftValue, totalGiftGiver = info.totalGiftGiver,
            weekReceiveGiftValue = info.weekReceiveGiftValue, weekGiftGiver = info.weekGiftGiver, myGiftScore = Me.giftScore,
        };
    }

    public HttpResponseGiftNews News(HttpRequestGiftNews request)
    {
        GiftRecord[] news = [.. Ranks.Slice([.. World.State.GiftsTo(request.requestRoleID)], request.start, request.end)];
        return new()
        {
            giftNews = news, areaList = Array.ConvertAll(news, gift => World.Info(gift.giverInfo.roleID).publicInfo.area),
            ageList = Array.ConvertAll(news, gift => World.Info(gift.giverInfo.roleID).publicInfo.age),
            giverCreateValue = Array.ConvertAll(news, Worth),
        };
    }

    public HttpResponseGiftAniList Animated(HttpRequestGiftAniList request) =>
        new() { giftNewsAni = [.. Ranks.Slice([.. World.State.GiftsTo(request.requestRoleID)], request.start, request.end)] };

    public HttpResponseMyGiftDeoptList Depot(HttpRequestMyGiftDeoptList request) => new()
    {
        giftDeoptList =
        [
            .. World.State.GiftsTo(request.requestRoleID).GroupBy(static gift => gift.giftID).OrderBy(static kind => kind.Key)
                .Select(static kind => new GiftRecord
                {
                    giftID = kind.Key, giftNum = kind.Sum(static gift => gift.giftNum), giverInfo = kind.First().giverInfo,
                }),
        ],
    };

    public HttpResponseGiftAwardPage AwardPage(HttpRequestGiftAwardPage request)
    {
        GiftAwardTableInfo[] open = [.. LocalResources.GiftAwardTable.Where(row => row.Type == request.type && !Me.giftAwards.Contains(row.Id))];
        return new() { totalValue = Given(request.type), area = Me.info.publicInfo.area, awardID = open.FirstOrDefault()?.Id ?? 0 };
    }

    public HttpResponseReceiveGiftAward Receive(HttpRequestReceiveGiftAward request)
    {
        GiftAwardTableInfo award = LocalResources.GiftAwardTable.Find(request.awardID) ?? throw new Refusal(Problem.Unreadable);
        if (Me.giftAwards.Contains(award.Id)) throw new Refusal(Problem.AlreadyClaimed);
        if (Given(award.Type) < award.NeedParam) throw new Refusal(Problem.NotYetClaimable);
        Me.giftAwards.Add(award.Id);
        return new() { items = Me.Grant(award.Awards) };
    }

    int Given(int type) => type == c_Giving ? Me.info.totalGiftValue : Me.info.totalReceiveGiftValue;

    internal static int Worth(GiftRecord gift) => LocalResources.GiftTable.Get(gift.giftID).GiveGiftValue * gift.giftNum;

    void Record(uint giver, uint receiver, int giftID, int count) => World.State.gifts.AddNewest(new GiftBroadcastInfo
    {
        giverInfo = World.Head(giver), receiverID = receiver, receiverName = World.Info(receiver).publicInfo.name, giftID = giftID, giftNum = count,
        time = UtcTimeStamp.LocalNow(),
    }, c_MostKept);

    void Answer(uint giver, GiftTableInfo gift)
    {
        Record(giver, Me.roleID, 1, 1);
        Me.gifts[1] = Me.gifts.GetValueOrDefault(1) + 1;
        Me.info.totalReceiveGiftValue += LocalResources.GiftTable.Get(1).GiveGiftValue;
        Me.info.totalReceiveGiftCount++;
        Me.Write("谢谢你的礼物", $"{gift.ThankWords}\n—— {World.Info(giver).publicInfo.name}");
    }
}

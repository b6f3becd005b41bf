/*
 * Lets players send gifts, thank for them and collect awards for the value given or received. Send
 * validates, pays, updates the giver's totals and then passes the gift to GiftWall and to a
 * running match. Those totals feed Value, from which Due finds the next award; States, AwardPage
 * and Receive all rely on Due, so the badge, the page and the claim agree.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Gifts between players: what one has is given first, the rest is bought. Giving and receiving both bring awards.</summary>
sealed class Gifts : Service
{
    const int c_MostAtOnce = 99, c_WorthReturning = 10, c_ReturnedAfter = 30, c_SeasonedCharm = 460;
    const int c_Rose = 1, c_Bouquet = 7;

    public override IEnumerable<ModuleState> States()
    {
        // The awards are reported as 1 or 0, and the filter below drops every state that has
        // nothing to tell.
        ModuleState[] news =
        [
            new(ModuleType.NEW_GIFTS, Me.space.newGifts),
            new(ModuleType.SEND_GIFT_NEW_HEAD_BOX, Due(GiftValueType.GiveGift) == null ? 0 : 1),
            new(ModuleType.RECEIVE_GIFT_NEW_HEAD_BOX, Due(GiftValueType.Charm) == null ? 0 : 1),
        ];
        return news.Where(static state => state.Status > 0);
    }

    /// <summary>A few gifts to give, and a wall of received ones whose latest still wait for thanks.</summary>
    public override void AddSampleData()
    {
        Me.gifts = new() { [1] = 12, [2] = 3, [3] = 2, [5] = 1 };
        Me.space.gifts = [.. GiftWall.Invent(Me.roleID, c_SeasonedCharm)];
        // Clearing the flag on the first two lets Thank accept them; it refuses gifts already
        // thanked.
        foreach (ReceivedGift gift in Me.space.gifts.Take(2)) gift.thanked = false;
        GiftWall.Count(Me.info, Me.space.gifts);
    }

    public HttpResponseMyOwnedGifts Owned(HttpRequestMyOwnedGifts request) => new()
    {
        ownedGifts = [.. Me.gifts.Where(static gift => gift.Value > 0).Select(static gift => new GiftRecord { giftID = gift.Key, giftNum = gift.Value })],
    };

    public HttpResponseSendGift Send(HttpRequestSendGift request)
    {
        (uint receiver, int count, int now) = (request.requestRoleID, request.num, UtcTimeStamp.LocalNow());
        // Refuses an unknown gift, one whose sale hasn't started, and counts outside 1 to 99. The
        // lower bound matters, since a negative count would turn the price and the values below
        // negative.
        if (LocalResources.GiftTable.Find(request.giftID) is not { } gift || gift.StartTimestamp > now || count is < 1 or > c_MostAtOnce)
            throw new Refusal(Problem.Unreadable);
        if (!World.Knows(receiver) || receiver == Me.roleID) throw new Refusal(Problem.NoSuchPlayer);
        // Stock is used before money: for 10 wanted with 4 owned, 4 come from the stock and 6 are
        // paid for. The value counts all 10, however they were obtained.
        int owned = Math.Min(count, Me.gifts.GetValueOrDefault(gift.Id)), value = gift.GiveGiftValue * count;
        // Paying comes before every change to stock and totals, so a payment that throws leaves
        // them untouched.
        Me.Spend(Account.Diamonds, (count - owned) * gift.Price);
        if (owned > 0) Me.gifts[gift.Id] -= owned;
        Me.info.totalGiftValue += value;
        int week = Calendar.Week.beginDate;
        Me.givenByWeek[week] = Me.givenByWeek.GetValueOrDefault(week) + value;
        Me.giftScore += gift.GiftScore * count;
        Me.Did(Deed.Gift, count);
        if (gift.Id is c_Rose or c_Bouquet) Me.Did(Deed.Flower, count);
        // Only invented people return a gift, and only for a value of 10 or more. TryAdd keeps an
        // earlier due time, so sending more meanwhile neither delays the return nor adds a second
        // one. Company.Keep delivers it.
        if (People.Has(receiver) && value >= c_WorthReturning) Me.giftsBackAt.TryAdd(receiver, now + c_ReturnedAfter);
        GiftWall.Give(World, Me.roleID, receiver, gift, count);
        World.MatchServer.AudienceWith(Me.roleID)?.ShowGift(Me.roleID, receiver, gift.Id, count);
        return new() { myCreateGiftValue = value };
    }

    /// <summary>A real giver finds the note in the mail.</summary>
    public void Thank(HttpRequestThankForGift request)
    {
        // A gift has no id of its own here, so kind and time together pick it out.
        ReceivedGift gift = Me.space.gifts.Find(gift => gift.giftID == request.giftID && gift.time == request.time) ?? throw new Refusal(Problem.Unreadable);
        if (gift.thanked) throw new Refusal(Problem.AlreadyClaimed);
        gift.thanked = true;
        World.Befriend(gift.giver, Kindness.Thanks, 2);
        // A blank note falls back to the gift's own words of thanks; a written one passes through
        // Profiles.Clean first.
        string note = string.IsNullOrWhiteSpace(request.note) ? gift.Row.ThankWords : Profiles.Clean(request.note);
        World.Account(gift.giver)?.Write($"谢谢你的{gift.Row.Name}", StringUtility.AsText($"{note}\n—— {Me.info.publicInfo.name}"));
    }

    public HttpResponseGiftAwardPage AwardPage(HttpRequestGiftAwardPage request)
    {
        var type = (GiftValueType)request.type;
        int value = Value(Me.info, type);
        string area = Me.info.publicInfo.area;
        // Only players with a strictly higher value are ahead, so equals share a rank: with two
        // ahead, the rank is 3. A value of 0 gets rank 0 instead, meaning none.
        HttpResponsePlayerInfo[] ahead = [.. World.Everybody.Select(World.Info).Where(other => Value(other, type) > value)];
        return new()
        {
            totalValue = value, area = area, awardID = Due(type)?.Id ?? 0,
            globalRank = value == 0 ? 0 : 1 + ahead.Length, areaRank = value == 0 ? 0 : 1 + ahead.Count(other => other.publicInfo.area == area),
        };
    }

    public HttpResponseReceiveGiftAward Receive(HttpRequestReceiveGiftAward request)
    {
        if (Me.giftAwards.Contains(request.awardID)) throw new Refusal(Problem.AlreadyClaimed);
        // The claimed id must be the very award that is due, so a later one can't be taken before
        // those ahead of it.
        if (Due((GiftValueType)request.type) is not { } award || award.Id != request.awardID) throw new Refusal(Problem.NotYetClaimable);
        Me.giftAwards.Add(award.Id);
        return new() { items = Me.Grant(award.Awards) };
    }

    /// <summary>Awards are taken in their order.</summary>
    GiftAwardTableInfo? Due(GiftValueType type)
    {
        int level = GiftLevels.CaculateLevel(type, Value(Me.info, type));
        // Find returns the first match, so the order of rows in the table is the order of
        // claiming. Null means that nothing is due at this level.
        return LocalResources.GiftAwardTable.Find(row => row.Type == (int)type && row.NeedLevel <= level && !Me.giftAwards.Contains(row.Id));
    }

    /// <summary>
    /// The type is cast straight from the request by the callers, so unknown numbers end in the
    /// refusal.
    /// </summary>
    static int Value(HttpResponsePlayerInfo player, GiftValueType type) => type switch
    {
        GiftValueType.GiveGift => player.totalGiftValue,
        GiftValueType.Charm => player.totalReceiveGiftValue,
        _ => throw new Refusal(Problem.Unreadable),
    };
}

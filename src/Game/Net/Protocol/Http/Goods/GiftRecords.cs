/*
 * Carries the messages for gifts between players, for snatching gifts, for red packets and for two
 * award requests numbered 3096x. Gift requests name a player by requestRoleID and often ask for a
 * slice by start and end; their lists share the GiftRecord type. Red packets are keyed by a string
 * id, which is passed from the list to the state, open and record requests. The types hold data,
 * but one request fills in the local player's id as it is built.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30640)]
public class HttpRequestGiftValue : HttpRequestCommon<HttpResponseGiftValue>
{
    /// <summary>
    /// Stays 0 unless the caller sets it; the local player is not filled in here, unlike in
    /// HttpRequestGiftRankDetail.
    /// </summary>
    public uint requestRoleID;
    public int type;
}

public class HttpResponseGiftValue : HttpResponseBase
{
    public HeadInfo[] playerInfo;
    public int giveGiftValue, charmValue, totalReceiveGiftValue, totalGiftGiver, weekReceiveGiftValue, weekGiftGiver,
        myGiftScore;
}

[MessageID(30641)]
public class HttpRequestGiftAwardPage : HttpRequestCommon<HttpResponseGiftAwardPage>
{
    public int type;
}

public class HttpResponseGiftAwardPage : HttpResponseBase
{
    public int totalValue;
    public string area;
    public int areaRank, globalRank, awardID;
}

[MessageID(30642)]
public class HttpRequestReceiveGiftAward : HttpRequestCommon<HttpResponseReceiveGiftAward>
{
    /// <summary>
    /// Sends back the type that was used to ask for the award page, together with the awardID that
    /// page returned.
    /// </summary>
    public int type, awardID;
}

public class HttpResponseReceiveGiftAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30643)]
public class HttpRequestGiftNews : HttpRequestCommon<HttpResponseGiftNews>
{
    public uint requestRoleID;
    public int start, end;
}

public class HttpResponseGiftNews : HttpResponseBase
{
    public GiftRecord[] giftNews;
    /// <summary>
    /// The area, age and value lists stand beside giftNews, not inside its records. Nothing in this
    /// class keeps their lengths equal, so check the length before using an index from giftNews on
    /// them.
    /// </summary>
    public string[] areaList;
    public int[] ageList, giverCreateValue;
}

[MessageID(30644)]
public class HttpRequestGiftAniList : HttpRequestCommon<HttpResponseGiftAniList>
{
    public uint requestRoleID;
    public int start, end;
}

public class HttpResponseGiftAniList : HttpResponseBase
{
    public GiftRecord[] giftNewsAni;
}

[MessageID(30645)]
public class HttpRequestGiftRankDetail : HttpRequestCommon<HttpResponseGiftRankDetail>
{
    /// <summary>
    /// Read when the object is built, so a request kept across a change of the local role still
    /// holds the old id. A value given in an object initializer is assigned afterwards and wins.
    /// </summary>
    public uint requestRoleID = LocalDataCenter.MyRoleID;
    public int start, end, type;
}

public class HttpResponseGiftRankDetail : HttpResponseBase
{
    public GiftRecord[] playerInfo;
}

[MessageID(30646)]
public class HttpRequestAboveGiftNews : HttpRequestCommon<HttpResponseAboveGiftNews>
{
    public uint requestRoleID;
}

public class HttpResponseAboveGiftNews : HttpResponseBase
{
    public GiftRecord[] aboveGiftNews;
}

[MessageID(30647)]
public class HttpRequestMyGiftDeoptList : HttpRequestCommon<HttpResponseMyGiftDeoptList>
{
    public uint requestRoleID;
    public int start, end;
}

public class HttpResponseMyGiftDeoptList : HttpResponseBase
{
    public GiftRecord[] giftDeoptList;
}

[MessageID(30648)]
public class HttpRequestMyGiftHistoryList : HttpRequestCommon<HttpResponseMyGiftHistoryList>
{
    public uint requestRoleID;
    public int giftID, start, end;
}

public class HttpResponseMyGiftHistoryList : HttpResponseBase
{
    /// <summary>
    /// Has the same side lists as HttpResponseGiftNews, with the same need to check lengths, but
    /// the records are under giftHisList.
    /// </summary>
    public GiftRecord[] giftHisList;
    public string[] areaList;
    public int[] ageList, giverCreateValue;
}

[MessageID(30649)]
public class HttpRequestThankForGift : HttpRequestCommon<HttpResponseThankForGift>
{
    public int giftID, time;
    public string note;
}

/// <summary>
/// Adds nothing to the base, yet gives this reply a type of its own, so handlers can tell it from
/// other bare replies.
/// </summary>
public class HttpResponseThankForGift : HttpResponseBase;

[MessageID(30650)]
public class HttpRequestSendGift : HttpRequestCommon<HttpResponseSendGift>
{
    public uint requestRoleID;
    public int giftID, num;
}

public class HttpResponseSendGift : HttpResponseBase
{
    public int myCreateGiftValue;
}

[MessageID(30651)]
public class HttpRequestSnatchGiftInfo : HttpRequestCommon<HttpResponseSnatchGiftInfo>
{
    public uint requestRoleID;
}

public class HttpResponseSnatchGiftInfo : HttpResponseBase
{
    /// <summary>
    /// The id here is what HttpRequestSnatchGift sends back, so keep it from this reply until the
    /// player acts.
    /// </summary>
    public int time, quality, id;
    public string sendername;
}

[MessageID(30652)]
public class HttpRequestSnatchGift : HttpRequestCommon<HttpResponseSnatchGift>
{
    public uint requestRoleID;
    public int id;
}

public class HttpResponseSnatchGift : HttpResponseBase
{
    /// <summary>
    /// An int reported apart from the items, so read it as well as the array, which may be null.
    /// </summary>
    public int received;
    public ItemInfo[] items;
}

[MessageID(30653)]
public class HttpRequestMyOwnedGifts : HttpRequestCommon<HttpResponseMyOwnedGifts>;

public class HttpResponseMyOwnedGifts : HttpResponseBase
{
    public GiftRecord[] ownedGifts;
}

[MessageID(30660)]
public class HttpRequestSendRedPacket : HttpRequestCommon<HttpResponseSendRedPacket>
{
    /// <summary>
    /// A string, unlike the numeric giftID of the gift messages, so the two kinds of id can't be
    /// mixed by accident.
    /// </summary>
    public string id;
}

public class HttpResponseSendRedPacket : HttpResponseBase;

[MessageID(30661)]
public class HttpRequestUsableRedPackets : HttpRequestCommon<HttpResponseUsableRedPackets>;

public class HttpResponseUsableRedPackets : HttpResponseBase
{
    public RedPacket[] redPackets;
}

[MessageID(30662)]
public class HttpRequestRedPacketState : HttpRequestCommon<HttpResponseRedPacketState>
{
    public string id;
}

public class HttpResponseRedPacketState : HttpResponseBase
{
    public RedPacketState state;
    public int diamond;
}

/// <summary>
/// Shares its reply type with 30662, so opening a packet and asking for its state can run through
/// one handler that reads state and diamond.
/// </summary>
[MessageID(30663)]
public class HttpRequestOpenRedPacket : HttpRequestCommon<HttpResponseRedPacketState>
{
    public string id, password;
}

[MessageID(30664)]
public class HttpRequestRedPacketRecords : HttpRequestCommon<HttpResponseRedPacketRecords>
{
    public string id;
}

public class HttpResponseRedPacketRecords : HttpResponseBase
{
    /// <summary>
    /// Totals over the packet come with the records, so the caller need not sum the diamond values
    /// of the array.
    /// </summary>
    public int allReceivedNum, allReceivedDiamond;
    public RedPacketRecord[] records;
}

[MessageID(30961)]
public class HttpRequestGGAwards : HttpRequestCommon<HttpResponseGGAwards>;

public class HttpResponseGGAwards : HttpResponseBase
{
    /// <summary>
    /// Numbers and not bools, in spite of names such as hasAwards; compare them with a value. In
    /// the next line hasGifts is unsigned, so mixing the two kinds needs care.
    /// </summary>
    public int activityType, buySt, hasAwards;
    public uint allCrystals, hasGifts;
}

/// <summary>
/// The request and its reply don't share a name stem; the type argument is what links them.
/// </summary>
[MessageID(30962)]
public class HttpRequestOpenGiftAwards : HttpRequestCommon<HttpResponseChristmasGiftAwards>
{
    public int type;
}

public class HttpResponseChristmasGiftAwards : HttpResponseBase
{
    public ItemInfo[] awardList;
}

public class RedPacketRecord
{
    public int diamond;
    public HeadInfo head;
    public bool isBest;
}

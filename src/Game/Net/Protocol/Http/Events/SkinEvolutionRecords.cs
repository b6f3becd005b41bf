/*
 * Carries the messages 30910 to 30914 of the skin evolution event. The info reply bundles one
 * nested object for each section of the event, and the other requests claim or buy from a section
 * and return the items gained. Those replies hold items and no new section state, so a kept info
 * object goes stale after a claim until it is fetched again or changed by the caller.
 */
using LightNet;

namespace GameMessages;

[MessageID(30910)]
public class HttpRequestSkinEvolutionActivityInfo : HttpRequestCommon<HttpResponseSkinEvolutionActivityInfo>;

public class HttpResponseSkinEvolutionActivityInfo : HttpResponseBase
{
    public SkinEvolutinActivityMyAwardInfo myAwardInfo;
    public SkinEvolutinActivityServerAwardInfo serverAwardInfo;
    public SkinEvolutinActivityDiamondGiftInfo diamondGift;
    public SkinEvolutinActivityRMBGiftInfo rmbGift;
    public SkinEvolutinActivityRMBDrawInfo drawInfo;
    /// <summary>
    /// An ActivityTime like the time fields of the sections, but with no section object around it:
    /// a window is what this reply gives for it.
    /// </summary>
    public ActivityTime luckyToryInfo;
}

[MessageID(30911)]
public class HttpRequestSkinEvolutinActivityReceiveMyAward : HttpRequestCommon<HttpResponseSkinEvolutinActivityReceiveMyAward>
{
    /// <summary>
    /// One id to claim, whereas receivedID in SkinEvolutinActivityMyAwardInfo is an array of ids.
    /// </summary>
    public int receivedID;
}

public class HttpResponseSkinEvolutinActivityReceiveMyAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30912)]
public class HttpRequestSkinEvolutinActivityReceiveServerAward : HttpRequestCommon<HttpResponseSkinEvolutinActivityReceiveServerAward>
{
    public int receivedID;
}

public class HttpResponseSkinEvolutinActivityReceiveServerAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30913)]
public class HttpRequestSkinEvolutinActivityBuyDiamondGift : HttpRequestCommon<HttpResponseSkinEvolutinActivityBuyDiamondGift>;

public class HttpResponseSkinEvolutinActivityBuyDiamondGift : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30914)]
public class HttpRequestSkinEvolutinActivityReceiveRMBGift : HttpRequestCommon<HttpResponseSkinEvolutinActivityReceiveRMBGift>
{
    public int type;
}

public class HttpResponseSkinEvolutinActivityReceiveRMBGift : HttpResponseBase
{
    public ItemInfo[] items;
}

public class SkinEvolutinActivityDiamondGiftInfo
{
    public int cost;
    public bool isBuy;
    public ActivityTime time;
    public int limit, limitMax;
}

public class SkinEvolutinActivityMyAwardInfo
{
    public int[] receivedID;
    public ActivityTime time;
}

public class SkinEvolutinActivityRMBDrawInfo
{
    public uint[] draw6_SkinIDAry;
    public int draw6_SkinID;
    public ActivityTime time;
}

/// <summary>
/// Describes two gifts in one object: buyState, limit and limitMax belong to the first, the members
/// ending in 2 to the second. The time window is shared, so both open and close together.
/// </summary>
public class SkinEvolutinActivityRMBGiftInfo
{
    public ActivityTime time;
    public BuyButtonStateType buyState;
    public int limit, limitMax;
    public BuyButtonStateType buyState2;
    public int limit2, limitMax2;
}

public class SkinEvolutinActivityServerAwardInfo
{
    public int[] receivedID;
    public int serverEvolutonLevel;
    public ActivityTime time;
}

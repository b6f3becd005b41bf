/*
 * Carries the messages 31110 to 31119 of the skin resale event: voting, two kinds of draw, a
 * reward for a full collection and a point store. The info reply gives a window and a state object
 * for each of the four main sections, while the point store and the award lists are fetched by
 * requests of their own. Actions answer with their result, and the caller merges that into the
 * state it keeps.
 */
using LightNet;

namespace GameMessages;

[MessageID(31110)]
public class HttpRequestSkinResaleActivityInfo : HttpRequestCommon<HttpResponseSkinResaleActivityInfo>;

public class HttpResponseSkinResaleActivityInfo : HttpResponseBase
{
    public int residenceID;
    /// <summary>
    /// The windows are kept apart from the state objects below, so a section needs both its time
    /// and its info to be shown.
    /// </summary>
    public ActivityTime voteTime, rmbDrawTime, diamondDrawTime, allCollectedTime;
    public SkinResaleVoteInfo voteInfo;
    public SkinResaleRmbDrawInfo rmbDrawInfo;
    public SkinResaleDiamondDrawInfo diamondDrawInfo;
    public SkinResaleAllCollectedInfo allCollectedInfo;
}

[MessageID(31111)]
public class HttpRequestSkinResalePublicAwards : HttpRequestCommon<HttpResponseSkinResalePublicAwards>;

public class HttpResponseSkinResalePublicAwards : HttpResponseBase
{
    public SkinResaleAwardInfo[] awards;
}

[MessageID(31112)]
public class HttpRequestSkinResaleMyAwards : HttpRequestCommon<HttpResponseSkinResaleMyAwards>
{
    /// <summary>
    /// Marks where the wanted part of the list begins. The request has no count or end, so the
    /// caller must go by the length of the returned array to find the next start.
    /// </summary>
    public int startIndex;
}

public class HttpResponseSkinResaleMyAwards : HttpResponseBase
{
    public SkinResaleAwardInfo[] awards;
}

[MessageID(31113)]
public class HttpRequestSkinResaleVote : HttpRequestCommon<HttpResponseSkinResaleVote>
{
    public int select, count;
}

public class HttpResponseSkinResaleVote : HttpResponseBase
{
    /// <summary>
    /// The same type as voteInfo in the info reply, so the caller can replace the old object whole
    /// instead of adding up votes.
    /// </summary>
    public SkinResaleVoteInfo info;
}

[MessageID(31114)]
public class HttpRequestSkinResaleRMBDraw : HttpRequestCommon<HttpResponseSkinResaleRMBDraw>;

public class HttpResponseSkinResaleRMBDraw : HttpResponseBase
{
    public int skinID, count;
}

[MessageID(31115)]
public class HttpRequestSkinResaleDiamondDraw : HttpRequestCommon<HttpResponseSkinResaleDiamondDraw>
{
    public int drawType;
}

public class HttpResponseSkinResaleDiamondDraw : HttpResponseBase
{
    /// <summary>
    /// An array because one request can stand for several draws. An entry in turn holds an item
    /// array, so showing the result takes two nested loops.
    /// </summary>
    public SkinResaleDiamondDrawAwardInfo[] awards;
}

[MessageID(31116)]
public class HttpRequestSkinResaleAllCollectedReceiveAward : HttpRequestCommon<HttpResponseSkinResaleAllCollectedReceiveAward>;

public class HttpResponseSkinResaleAllCollectedReceiveAward : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31117)]
public class HttpRequestSkinResalePointStoreInfo : HttpRequestCommon<HttpResponseSkinResalePointStore>;

public class HttpResponseSkinResalePointStore : HttpResponseBase
{
    public SkinResalePointStoreItemInfo[] items;
}

[MessageID(31118)]
public class HttpRequestSkinResalePlayChangeAnimation : HttpRequestCommon<HttpResponseBase>;

[MessageID(31119)]
public class HttpRequestSkinResalePointStoreBuy : HttpRequestCommon<HttpResponseSkinResalePointStoreBuy>
{
    public int buyID;
}

public class HttpResponseSkinResalePointStoreBuy : HttpResponseBase
{
    public ItemInfo[] items;
}

public class SkinResaleAllCollectedInfo
{
    public int receiveStatus;
}

public class SkinResaleDiamondDrawInfo
{
    public int freeCount, onceDrawCost, tenDrawCost, drawPoint, luckyPoint, luckyPointMax;
}

public class SkinResaleRmbDrawInfo
{
    public int skinID, buyStatus;
}

public class SkinResaleVoteInfo
{
    public int residenc1Votes, residenc2Votes, awardCount, voteToday;
}

public class SkinResaleAwardInfo
{
    public uint roleID;
    public string roleName;
    public int drawID, time;

    /// <summary>
    /// Gives one line for logs, for example "roleID=7 , roleName=Ann , drawID=2 , time=0". A null
    /// roleName prints as nothing and does not throw.
    /// </summary>
    public override string ToString() => $"roleID={roleID} , roleName={roleName} , drawID={drawID} , time={time}";
}

public class SkinResaleDiamondDrawAwardInfo
{
    public int awardID;
    public ItemInfo[] item;
}

public class SkinResalePointStoreItemInfo
{
    public int id;
    public ItemInfo item;
    public int cost, state, priority;
}

/*
 * Carries the data of the login rewards, the seven-day sign-in and the novice key event. Each of
 * them has a query for current state and separate requests that act on it. The choice and key push
 * requests return only HttpResponseBase, so a caller reads the new state through
 * HttpRequestNoviceImprovesBasicsData. NoviceExtraAward is shared by the key data and the clock
 * reply.
 */
using LightNet;

namespace GameMessages;

/// <summary>
/// Despite its name this only returns the login count and the received flag; the claim is made with
/// HttpRequestReceiveLoginAward.
/// </summary>
[MessageID(30181)]
public class HttpRequestGetLoginAward : HttpRequestCommon<HttpResponseLoginAwardInfo>;

public class HttpResponseLoginAwardInfo : HttpResponseBase
{
    public int loginCount;
    public bool isReceive;
}

[MessageID(30182)]
public class HttpRequestReceiveLoginAward : HttpRequestCommon<HttpResponseBase>;

[MessageID(31010)]
public class HttpRequest7DayLoginAwardInfo : HttpRequestCommon<HttpResponse7DayLoginAwardInfo>;

public class HttpResponse7DayLoginAwardInfo : HttpResponseBase
{
    public int[] status;
    public int signDay, weekendStatus, cost, weekendStore, weekendAdd, weekendTotal;
    public string dateMsg;
    public ItemInfo[] items;
}

[MessageID(31011)]
public class HttpRequestSign7DayLogin : HttpRequestCommon<HttpResponseSign7DayLogin>
{
    public int type, day;
}

public class HttpResponseSign7DayLogin : HttpResponseBase
{
    /// <summary>
    /// Also present in HttpResponse7DayLoginAwardInfo, so a sign-in delivers this figure without a
    /// second query.
    /// </summary>
    public int weekendStore;
    public ItemInfo[] awards;
}

[MessageID(31012)]
public class HttpRequestReceive7DayWeekend : HttpRequestCommon<HttpResponseReceive7DayWeekend>;

public class HttpResponseReceive7DayWeekend : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31560)]
public class HttpRequestNoviceImprovesBasicsData : HttpRequestCommon<HttpResponseNoviceImprovesBasicsData>;

public class HttpResponseNoviceImprovesBasicsData : HttpResponseBase
{
    public int optedRid;
    public int[] rids;
    public NoviceSkinCollectNote[] notes;
    /// <summary>
    /// Magic keys and rebate keys each have a current amount, a next time and a maximum; keep the
    /// two sets apart, since their names differ only slightly.
    /// </summary>
    public int pushMax, cur, ownKey, curMagicKey, nextMagicKeyTs, maxMagicKey, curRebateKey, nextRebateTs, maxRebateKey,
        skillTs;
}

[MessageID(31561)]
public class HttpRequestNoviceChoiceRid : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// The same name appears in HttpResponseNoviceImprovesBasicsData, which is where the current
    /// choice can be read back.
    /// </summary>
    public int optedRid;
}

[MessageID(31562)]
public class HttpRequestPushKey : HttpRequestCommon<HttpResponseBase>;

[MessageID(31563)]
public class HttpRequestNoviceReceiveKeyData : HttpRequestCommon<HttpResponseNoviceReceiveKeyData>;

public class HttpResponseNoviceReceiveKeyData : HttpResponseBase
{
    public NoviceExtraAward[] loginTask;
    public int lastKeys, award1, award2;
}

[MessageID(31564)]
public class HttpRequestNoviceReceive : HttpRequestCommon<HttpResponseNoviceReceive>
{
    public int index, type;
}

public class HttpResponseNoviceReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31565)]
public class HttpRequestNoviceClockInfo : HttpRequestCommon<HttpResponseNoviceClockInfo>;

public class HttpResponseNoviceClockInfo : HttpResponseBase
{
    public NoviceExtraAward[] items;
    public int currentDay, cost;
}

public class NoviceSkinCollectNote
{
    public int index, value, type, state, award;
}

public class NoviceExtraAward
{
    /// <summary>
    /// A plain int, not an ItemInfo, so it cannot be passed to code that expects an item.
    /// </summary>
    public int index, state, award;
}

/*
 * Carries the data of three unrelated features: the gold tree, the advertisement award and the
 * VARiza player and skin events. A request names its reply class through HttpRequestCommon, and
 * the classes hold fields without any logic. The gold tree IDs 30685 and 30686 sit directly
 * between the group buy messages and the exchange task messages, so look at those before assigning
 * a neighbouring number.
 */
using LightNet;

namespace GameMessages;

[MessageID(30685)]
public class HttpRequestGoldTreeActivityInfos : HttpRequestCommon<HttpResponseGoldTreeActivityInfos>;

public class HttpResponseGoldTreeActivityInfos : HttpResponseBase
{
    public int oncePrice, multiplePrice, multipleTimes, residueTimes, totalTimes;
}

[MessageID(30686)]
public class HttpRequestRockGoldTree : HttpRequestCommon<HttpResponseRockGoldTree>
{
    public int count;
}

public class HttpResponseRockGoldTree : HttpResponseBase
{
    public ItemInfo[] items;
    /// <summary>
    /// Reported as one total for the whole request, so it cannot tell which entry of items came
    /// from a critical result.
    /// </summary>
    public int critTimes;
}

[MessageID(30904)]
public class HttpRequestAdAward : HttpRequestCommon<HttpResponseAdAwardData>
{
    public int adType, dlgCloseType;
}

public class HttpResponseAdAwardData : HttpResponseBase
{
    public ItemInfo[] awardItems;
}

[MessageID(31120)]
public class HttpRequestVARizaPlayerActivity : HttpRequestCommon<HttpResponseVARizaPlayerActivity>;

public class HttpResponseVARizaPlayerActivity : HttpResponseBase
{
    public string jump, submitedQQ;
    public int startTime, endTime;
}

[MessageID(31121)]
public class HttpRequestVARizaPlayerSubmitQQ : HttpRequestCommon<HttpResponseVARizaPlayerSubmitQQ>
{
    public string qq;
}

public class HttpResponseVARizaPlayerSubmitQQ : HttpResponseBase
{
    public int result;
}

[MessageID(31122)]
public class HttpRequestVARizaLimitSkinActivity : HttpRequestCommon<HttpResponseVARizaLimitSkinActivity>;

public class HttpResponseVARizaLimitSkinActivity : HttpResponseBase
{
    /// <summary>
    /// The two state values are ints rather than bools, so they can hold more than two states;
    /// compare them with explicit numbers.
    /// </summary>
    public int collectPices, limitBuySt, exchangeSt;
}

[MessageID(31123)]
public class HttpRequestVARizaLimitSkinExchange : HttpRequestCommon<HttpResponseVARizaLimitSkinExchange>;

public class HttpResponseVARizaLimitSkinExchange : HttpResponseBase
{
    /// <summary>
    /// An array despite the singular name.
    /// </summary>
    public ItemInfo[] item;
}

[MessageID(31124)]
public class HttpRequestVARizaLimitSkinBuy : HttpRequestCommon<HttpResponseVARizaLimitSkinBuy>
{
    public int type, count;
}

public class HttpResponseVARizaLimitSkinBuy : HttpResponseBase
{
    public ItemInfo[] items;
}

/*
 * Carries the messages 30830 to 30836 of a return event: award lists, claims, tasks with activity
 * points, and a skin choice. A request is sent as its own type and names its reply through the
 * type argument of HttpRequestCommon, so the two must be changed as a pair. The types hold data
 * and no logic, and arrays stay null until something assigns them.
 */
using LightNet;

namespace GameMessages;

[MessageID(30830)]
public class HttpRequestReturnAwards : HttpRequestCommon<HttpResponseReturnAwards>;

public class HttpResponseReturnAwards : HttpResponseBase
{
    public ActivityTime time;
    public bool got;
    public ItemInfo[] awards;
}

[MessageID(30831)]
public class HttpRequestReceiveReturnAwards : HttpRequestCommon<HttpResponseReceiveReturnAwards>;

public class HttpResponseReceiveReturnAwards : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30832)]
public class HttpRequestReturn7DayAwards : HttpRequestCommon<HttpResponseReturn7DayAwards>;

public class HttpResponseReturn7DayAwards : HttpResponseBase
{
    public ActivityTime time;
    public int skinItemID;
}

[MessageID(30833)]
public class HttpRequestReturnTasksInfo : HttpRequestCommon<HttpResponseReturnTasksInfo>;

public class HttpResponseReturnTasksInfo : HttpResponseBase
{
    public ActivityTime time;
    public ReturnTaskProInfo[] progressInfos;
    public int curActivePoint;
}

[MessageID(30834)]
public class HttpRequestReceiveTaskProAward : HttpRequestCommon<HttpReponseReceiveTaskProAward>
{
    public int progress;
}

public class HttpReponseReceiveTaskProAward : HttpResponseBase
{
    public ItemInfo[] info;
}

[MessageID(30835)]
public class HttpRequestReturnLucky : HttpRequestCommon<HttpResponseReturnLucky>;

public class HttpResponseReturnLucky : HttpResponseBase
{
    public ActivityTime time;
    public int[] skinItemIDs;
    public int skinItemIDPurchased;
}

/// <summary>
/// Names plain HttpResponseBase as its reply, so the caller must remember the skinItemID it sent.
/// </summary>
[MessageID(30836)]
public class HttpRequestReturnSelectSkin : HttpRequestCommon<HttpResponseBase>
{
    public int skinItemID;
}

/// <summary>
/// Extends ItemInfo, so an entry of progressInfos can be passed wherever an item is expected, with
/// its threshold and claimed flag alongside.
/// </summary>
public class ReturnTaskProInfo : ItemInfo
{
    public int needActivePoint;
    public bool isGot;
}

/*
 * Carries two parallel kinds of event task, exchange tasks and time-limited tasks, using message
 * IDs 30687 to 30694. Each kind has a list query, a receive request and a text query, and tasks
 * are addressed by moduleID plus taskID. The lists return ExchangeTaskInfo or TimeLimitedTaskInfo
 * entries, whose taskID goes back in the receive request. Exchange tasks also have a remind
 * setting.
 */
using LightNet;

namespace GameMessages;

[MessageID(30687)]
public class HttpRequestExchangeTaskActivityInfos : HttpRequestCommon<HttpResponseExchangeTaskActivityInfos>
{
    public int moduleID;
}

public class HttpResponseExchangeTaskActivityInfos : HttpResponseBase
{
    public ExchangeTaskInfo[] infoList;
}

[MessageID(30688)]
public class HttpRequestExchangeTaskActivityReceive : HttpRequestCommon<HttpResponseExchangeTaskActivityReceive>
{
    /// <summary>
    /// The count exists only for exchange tasks; the time-limited receive request has none. Left
    /// unset, it goes out as 0.
    /// </summary>
    public int moduleID, taskID, count;
}

public class HttpResponseExchangeTaskActivityReceive : HttpResponseBase
{
    public int success;
    public ItemInfo[] items;
}

[MessageID(30689)]
public class HttpRequestTimeLimitedTaskActivityInfos : HttpRequestCommon<HttpResponseTimeLimitedTaskActivityInfos>
{
    public int moduleID;
    public int[] taskIDs;
}

public class HttpResponseTimeLimitedTaskActivityInfos : HttpResponseBase
{
    public TimeLimitedTaskInfo[] infoList;
}

[MessageID(30690)]
public class HttpRequestTimeLimitedTaskActivityReceive : HttpRequestCommon<HttpResponseTimeLimitedTaskActivityReceive>
{
    public int moduleID, taskID;
}

public class HttpResponseTimeLimitedTaskActivityReceive : HttpResponseBase
{
    public int success;
    public ItemInfo[] items;
}

[MessageID(30691)]
public class HttpRequestExchangeTaskActivityTextMessage : HttpRequestCommon<HttpResponseExchangeTaskActivityTextMessage>;

public class HttpResponseExchangeTaskActivityTextMessage : HttpResponseBase
{
    /// <summary>
    /// The texts carry no key of their own, so only the array position can tie them to a module:
    /// the text at index 2 belongs with moduleID at index 2.
    /// </summary>
    public int[] moduleID;
    public string[] descriptionText, helpTitleText, helpText;
}

[MessageID(30692)]
public class HttpRequestTimeLimitedTaskActivityTextMessage : HttpRequestCommon<HttpResponseTimeLimitedTaskActivityTextMessage>;

public class HttpResponseTimeLimitedTaskActivityTextMessage : HttpResponseBase
{
    public int[] moduleID;
    public string[] descriptionText, helpTitleText, helpText;
}

[MessageID(30693)]
public class HttpRequestExchangeTaskRemindStatus : HttpRequestCommon<HttpResponseExchangeTaskRemindStatus>
{
    public int moduleID, taskID, remindStatus;
}

public class HttpResponseExchangeTaskRemindStatus : HttpResponseBase
{
    /// <summary>
    /// The new remindStatus is not echoed, so an ExchangeTaskInfo already held by the caller keeps
    /// its old value until it is updated or reloaded.
    /// </summary>
    public int result;
}

[MessageID(30694)]
public class HttpRequestMainTaskModule : HttpRequestCommon<HttpResponseMainTaskModule>;

public class HttpResponseMainTaskModule : HttpResponseBase
{
    public ActivityTime[] mainTasksTime;
}

public class ExchangeTaskInfo
{
    public int taskID;
    public ItemInfo[] questItems;
    public int[] itemRequestCount;
    public ItemInfo awardItem;
    public int receivedTimes, totalTimes, receiveStatus, index, remindStatus;
}

/// <summary>
/// Also returned by HttpResponseDivinationTask, so a change here reaches the divination event as
/// well.
/// </summary>
public class TimeLimitedTaskInfo
{
    public int taskID, taskType;
    public ItemInfo[] awardItems;
    public int completedTimes, targetTimes, receiveStatus, index;
}

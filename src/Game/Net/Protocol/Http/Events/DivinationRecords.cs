/*
 * Carries the divination card event as plain data, using message IDs 31330 to 31340. The entrance
 * and room queries both return a DivinationState, and opening a card returns
 * DivinationCardItemInfo entries. Start, revive and give up answer with the bare HttpResponseBase,
 * so a caller that needs fresh room values has to query them again. The task and ticket requests
 * form a second group and send a type value along.
 */
using LightNet;

namespace GameMessages;

[MessageID(31330)]
public class HttpRequestDivinationActivityEntranceInfo : HttpRequestCommon<HttpResponseDivinationActivityEntranceInfo>;

public class HttpResponseDivinationActivityEntranceInfo : HttpResponseBase
{
    public bool free;
    public int ticketCount, sessionNumber, revivedCardCount;
    public ItemInfo[] awards;
    public DivinationState state;
}

[MessageID(31331)]
public class HttpRequestDivinationActivityRoomInfo : HttpRequestCommon<HttpResponseDivinationActivityRoomInfo>;

public class HttpResponseDivinationActivityRoomInfo : HttpResponseBase
{
    public int curLevel, maxLevel, bestLevel;
    public int[] starLevel;
    public int revivedCount, revivedCost;
    public int[] tipIDs;
    public int cardOpenID;
    public DivinationBuff[] buffs;
    public ItemInfo[] awards;
    public DivinationState state;
}

[MessageID(31332)]
public class HttpRequestDivinationActivityOpenCard : HttpRequestCommon<HttpResponseDivinationActivityOpenCard>
{
    public int cardID;
}

public class HttpResponseDivinationActivityOpenCard : HttpResponseBase
{
    /// <summary>
    /// One cardID goes out but an array comes back, so a reader has to loop and cannot assume
    /// exactly one entry.
    /// </summary>
    public DivinationCardItemInfo[] cardItem;
}

/// <summary>
/// The reply has no fields for revivedCount or revivedCost; those come from
/// HttpResponseDivinationActivityRoomInfo.
/// </summary>
[MessageID(31333)]
public class HttpRequestDivinationActivityRevive : HttpRequestCommon<HttpResponseBase>;

[MessageID(31334)]
public class HttpRequestDivinationActivityGiveUp : HttpRequestCommon<HttpResponseBase>;

[MessageID(31335)]
public class HttpRequestDivinationActivityReceive : HttpRequestCommon<HttpResponseDivinationActivityReceive>;

public class HttpResponseDivinationActivityReceive : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31336)]
public class HttpRequestDivinationActivityResultList : HttpRequestCommon<HttpResponseDivinationActivityResultList>;

public class HttpResponseDivinationActivityResultList : HttpResponseBase
{
    public DivinationActivityResultInfo[] results;
}

[MessageID(31337)]
public class HttpRequestDivinationActivityStart : HttpRequestCommon<HttpResponseBase>;

[MessageID(31338)]
public class HttpRequestDivinationTask : HttpRequestCommon<HttpResponseDivinationTask>
{
    public int type;
}

public class HttpResponseDivinationTask : HttpResponseBase
{
    /// <summary>
    /// The element class is shared with HttpResponseTimeLimitedTaskActivityInfos, so changing its
    /// fields affects both messages.
    /// </summary>
    public TimeLimitedTaskInfo[] taskInfos;
    public int ticketPrice, currentTicket, maxTicket;
}

[MessageID(31339)]
public class HttpRequestDivinationTaskGet : HttpRequestCommon<HttpResponseDivinationTaskGet>
{
    public int taskID, type;
}

public class HttpResponseDivinationTaskGet : HttpResponseBase
{
    public ItemInfo[] items;
}

/// <summary>
/// The ticketPrice, currentTicket and maxTicket figures to weigh a purchase against arrive in
/// HttpResponseDivinationTask, not in this reply.
/// </summary>
[MessageID(31340)]
public class HttpRequestDivinationTicketBuy : HttpRequestCommon<HttpResponseDivinationTicketBuy>
{
    public int ticketCount, type;
}

public class HttpResponseDivinationTicketBuy : HttpResponseBase
{
    public ItemInfo[] items;
}

public class DivinationBuff
{
    public DivinationBuffType type;
    public float value;
}

public class DivinationCardItemInfo
{
    public int type;
    public DivinationBuff buff;
    /// <summary>
    /// A single ItemInfo despite the plural name; the awards members of the response classes here
    /// are arrays.
    /// </summary>
    public ItemInfo awards;
}

public class DivinationActivityResultInfo
{
    public string name;
    public int level, result;
}

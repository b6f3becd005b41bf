/*
 * Declares the messages for fate suggestions, subscriptions, CP ties, pinned friends and the
 * history of friendship changes. Requests that only trigger an action expect HttpResponseBase,
 * while the queries name a response with arrays. FriendshipAction is the common entry of the two
 * history answers and also appears in the search and fan answers.
 */
using LightNet;

namespace GameMessages;

[MessageID(30507)]
public class HttpRequestFateDetails : HttpRequestCommon<HttpResponseFateDetails>
{
    public int fateType, filterType;
}

/// <summary>
/// Spreads the players over separate arrays and offers no joined list, so a reader must check each
/// array for null before indexing it.
/// </summary>
public class HttpResponseFateDetails : HttpResponseBase
{
    public uint[] roleIDs;
    public RecommendType[] types;
    public PlayerPublicInfo[] players;
    public string[] fullPhotos;
    public int[] praisedTimes;
    public bool[] isPraised;
    public int[] photoId;
}

[MessageID(30921)]
public class HttpRequestSubscribe : HttpRequestCommon<HttpResponseBase>
{
    public uint targetID;
}

[MessageID(30922)]
public class HttpRequestCancelSubscribe : HttpRequestCommon<HttpResponseBase>
{
    public uint targetID;
}

[MessageID(30923)]
public class HttpRequestCP : HttpRequestCommon<HttpResponseBase>
{
    public uint targetID;
}

[MessageID(30924)]
public class HttpRequestCancelCP : HttpRequestCommon<HttpResponseBase>
{
    public uint targetID;
}

[MessageID(30925)]
public class HttpRequestFriendshipChangeList : HttpRequestCommon<HttpResponseFriendshipChangeList>
{
    public uint targetID;
    public int start, end;
}

public class HttpResponseFriendshipChangeList : HttpResponseBase
{
    public FriendshipAction[] actions;
}

/// <summary>
/// Asks about several players at once. Each entry in the answer has its own targetID, so results
/// can be matched by id instead of by position.
/// </summary>
[MessageID(30926)]
public class HttpRequestFriendshipChange : HttpRequestCommon<HttpResponseFriendshipChange>
{
    public uint[] targetID;
}

public class HttpResponseFriendshipChange : HttpResponseBase
{
    public FriendshipChangeInfo[] changeInfos;
}

[MessageID(31250)]
public class HttpRequestSocialTopFriend : HttpRequestCommon<HttpResponseBase>
{
    public uint targetID;
    public int listType, setType;
}

[MessageID(31251)]
public class HttpRequestInteractiveList : HttpRequestCommon<HttpResponseInteractiveList>
{
    public uint targetID;
    public int start, end;
}

public class HttpResponseInteractiveList : HttpResponseBase
{
    public FriendshipAction[] actions;
}

/// <summary>
/// Stores playerID as int while roleID and targetID are uint, so comparing or assigning them may
/// need a cast.
/// </summary>
public class FriendshipAction
{
    public int id, playerID, count, value, timeStamp;
}

public class FriendshipChangeInfo
{
    public uint targetID;
    public int value;
}

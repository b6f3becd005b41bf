/*
 * Declares the messages for follows, fans, flowers, visitors, witnesses and friend suggestions,
 * and the data types used with them. Follow and fan details arrive as parallel arrays in which
 * index i describes the player at roleID[i]. m_FollowData and m_FansData join those arrays into
 * lists of objects on first read and keep the result. The arrays must therefore be filled before
 * either property is read.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30013)]
public class HttpRequestFollowList : HttpRequestCommon<HttpResponseFollowList>;

public class HttpResponseFollowList : HttpResponseBase
{
    /// <summary>
    /// Start as empty arrays, so a list missing from the answer can be looped over without a null
    /// check, as long as nothing assigns null.
    /// </summary>
    public uint[] followIDs = [], friendIDs = [], followTopIDs = [], friendTopIDs = [], subscribeIDs = [];
    public uint CPID;
}

[MessageID(30014)]
public class HttpRequestFollowDetails : HttpRequestCommon<HttpResponseFollowDetails>
{
    public int followType, startID, endID;
    public bool onlineFirst;
}

public class HttpResponseFollowDetails : HttpResponseBase
{
    public uint[] roleID;
    public SpaceStatus[] spaceStatus;
    public string[] statusDesc;
    public int[] status, gameMode;
    public string[] labels;
    public PlayerPublicInfo[] publicInfos;
    public int[] subMode, isTop;

    /// <summary>
    /// Holds the joined list; null means that it has not been built or has been cleared through the
    /// setter.
    /// </summary>
    List<FollowData>? m_Cache;

    /// <summary>The arrays as one list, made once; null without player ids.</summary>
    public List<FollowData>? m_FollowData
    {
        get
        {
            // A missing roleID gives null even if a list was set. Otherwise the kept list is
            // returned while it has at least as many entries as roleID: with 3 ids, a list of 3 is
            // reused and a list of 2 is built again. A null cache fails the comparison and so also
            // leads to a build, while an empty roleID gives an empty list, not null.
            if (roleID == null || m_Cache?.Count >= roleID.Length) return roleID == null ? null : m_Cache;
            // roleID sets the number of entries and the other arrays are looked up by the same
            // index. Texts that come back null become empty strings. FollowData.actions is not
            // set, because this response has no such array.
            return m_Cache = [.. roleID.Select((id, i) => new FollowData
            {
                roleID = id,
                spaceStatus = spaceStatus.At(i),
                statusDesc = statusDesc.At(i) ?? "",
                status = status.At(i),
                gameMode = gameMode.At(i),
                labels = labels.At(i) ?? "",
                publicInfos = publicInfos.At(i),
                subMode = subMode.At(i),
                isTop = isTop.At(i),
            })];
        }
        // Assigning null makes the next read build the list from the arrays again. A list shorter
        // than roleID is also replaced on the next read.
        set => m_Cache = value;
    }
}

[MessageID(30015)]
public class HttpRequestFollow : HttpRequestCommon<HttpResponseFollow>
{
    public uint followRoleID;
}

public class HttpResponseFollow : HttpResponseBase
{
    public bool friend;
}

[MessageID(30016)]
public class HttpRequestCancelFollow : HttpRequestCommon<HttpResponseBase>
{
    public uint followRoleID;
}

[MessageID(30017)]
public class HttpRequestSearchAccount : HttpRequestCommon<HttpResponseSearchAccount>
{
    public string searchAccountName;
}

/// <summary>
/// Also answers HttpRequestRecommendFriend. There is no joined list here, so a reader has to
/// combine the arrays itself.
/// </summary>
public class HttpResponseSearchAccount : HttpResponseBase
{
    public uint[] roleID;
    public int[] status, lastestStatus, gameMode;
    public PlayerPublicInfo[] publicInfos;
    public FriendshipAction[] actions;
}

[MessageID(30032)]
public class HttpRequestBatchFollow : HttpRequestCommon<HttpResponseBatchFollow>
{
    public uint[] followRoleID;
}

public class HttpResponseBatchFollow : HttpResponseBase
{
    public uint[] followRoleID;
}

[MessageID(30042)]
public class HttpRequestSendFlower : HttpRequestCommon<HttpResponseBase>
{
    public uint receiverRoleID;
    public byte free;
    public int count;
}

[MessageID(30043)]
public class HttpRequestFlowerDetails : HttpRequestCommon<HttpResponseFlowerDetails>
{
    /// <summary>
    /// Defaults to the local player, read when the request object is created. Set it to ask about
    /// someone else, and create a new request if the local id may have changed.
    /// </summary>
    public uint requestRoleID = LocalDataCenter.MyRoleID;
    public int startID, endID, type;
}

public class HttpResponseFlowerDetails : HttpResponseBase
{
    public PlayerPublicInfo[] publicInfo;
    public uint[] roleID;
    public int[] flowerNum;
}

[MessageID(30074)]
public class HttpRequestWitnessList : HttpRequestCommon<HttpResponseWitnessList>;

public class HttpResponseWitnessList : HttpResponseBase
{
    public WitnessItemInfo[] witnessList;
}

/// <summary>
/// Gets the witness list back as its answer, the same type that HttpRequestWitnessList receives.
/// </summary>
[MessageID(30075)]
public class HttpRequestSendCustomWords : HttpRequestCommon<HttpResponseWitnessList>;

[MessageID(30506)]
public class HttpRequestFansDetails : HttpRequestCommon<HttpResponseFansDetails>
{
    public int followType, startID, endID;
}

public class HttpResponseFansDetails : HttpResponseBase
{
    public uint[] roleID, newState;
    public int[] flowers;
    public string[] status;
    public int[] gameMode;
    public PlayerPublicInfo[] publicInfos;
    public FriendshipAction[] actions;
    public SpaceStatus[] spaceStatus;

    List<FansData>? m_Cache;

    /// <summary>The arrays as one list, made once; null without player ids.</summary>
    public List<FansData>? m_FansData
    {
        get
        {
            // Follows the same rule as m_FollowData: null without ids, the kept list while it
            // covers all the ids, and a new build otherwise.
            if (roleID == null || m_Cache?.Count >= roleID.Length) return roleID == null ? null : m_Cache;
            // Unlike the follow list, this one fills actions and turns only a null status into an
            // empty string; publicInfos, actions and spaceStatus may be null in an entry.
            return m_Cache = [.. roleID.Select((id, i) => new FansData
            {
                roleID = id,
                newState = newState.At(i),
                flowers = flowers.At(i),
                status = status.At(i) ?? "",
                gameMode = gameMode.At(i),
                publicInfos = publicInfos.At(i),
                actions = actions.At(i),
                spaceStatus = spaceStatus.At(i),
            })];
        }
        // Replaces the kept list without touching the arrays, so a later rebuild starts from the
        // arrays and drops what was assigned here.
        set => m_Cache = value;
    }
}

[MessageID(30920)]
public class HttpRequestMyVisitorList : HttpRequestCommon<HttpResponseMyVisitorList>
{
    public int start, end;
}

public class HttpResponseMyVisitorList : HttpResponseBase
{
    public MyVisitorListInfo[] visitors;
}

[MessageID(31253)]
public class HttpRequestRecommendFriend : HttpRequestCommon<HttpResponseSearchAccount>
{
    /// <summary>The player has seen those of the last answer.</summary>
    public bool others;
}

public class FollowData
{
    public uint roleID;
    public SpaceStatus spaceStatus;
    public string statusDesc;
    public int status, gameMode;
    public string labels;
    public PlayerPublicInfo publicInfos;
    public int subMode;
    public FriendshipAction actions;
    public int isTop;
}

public class GiftRecord
{
    public HeadInfo giverInfo;
    public string receiverName;
    public int giftID, giftNum, thanks, time;
}

public class RedPacket : RedPacketPayParam
{
    public string id;
    public RedPacketState state;
    public int expireTimestamp;

    /// <summary>
    /// Makes a shallow copy, including the fields inherited from RedPacketPayParam. Changing state
    /// on the copy leaves the source alone, but an object held in a reference field is shared by
    /// both.
    /// </summary>
    public RedPacket Copy() => (RedPacket)MemberwiseClone();
}

public class SpaceStatus
{
    public int key;
    public AudioUploadInfo info;
    public string newMood;
    /// <summary>
    /// Starts at 1 instead of the default zero, so a SpaceStatus that nobody filled already reports
    /// 1.
    /// </summary>
    public int newStatus = 1;
}

public class FansData
{
    public uint roleID, newState;
    public int flowers;
    public string status;
    public int gameMode;
    public PlayerPublicInfo publicInfos;
    public FriendshipAction actions;
    public SpaceStatus spaceStatus;
}

/// <summary>
/// Adds the receiver's id to the gift data, since GiftRecord itself knows the receiver only by
/// name.
/// </summary>
public class GiftBroadcastInfo : GiftRecord
{
    public uint receiverID;
}

public class PlayerRoleInfo
{
    public uint roleID;
    public PlayerPublicInfo publicInfo;
}

public class RedPacketBroadcastInfo
{
    public string message;
    public RedPacket redPacket;
    public string blessings;
    public int sendTimestamp;
    public bool RedPacketsBroadcastRun, RedPacketsChatBroadcastRun;
}

public class WitnessItemInfo
{
    public uint roleID;
    public PlayerPublicInfo publicInfo;
    public int witnessCount, isAnchor;
    public GamePlayMode battleType;
    public WitnessRecommendType recommendType;
    public int clothID, skinID, pendantID, specType, score;
    public UnionBaseInfo unionBaseInfo;
    public int unionGrade;
    public int[] unionData;
}

public class MyVisitorListInfo
{
    public uint roleID;
    public int timeStamp;
    public PlayerPublicInfo publicInfo;
}

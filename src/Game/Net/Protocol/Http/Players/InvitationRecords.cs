/*
 * Defines the messages for inviting friends, polling for invitations and accepting one, with the
 * records that describe inviters and unions. HttpRequestBeInvitedStatus is the broad one: its
 * reply brings invitations together with gifts, marquee IDs, union data and red packets, so a
 * change to it touches several features.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30080)]
public class HttpRequestInviteFriends : HttpRequestCommon<HttpResponseBase>
{
    public int teamID;
    public uint[] roleIDs;
}

[MessageID(30081)]
public class HttpRequestBeInvitedStatus : HttpRequestCommon<HttpResponseBeInvitedStatus>, ICanWait
{
    public int lastBroadcastGiftTime, lastMyGiftTime, lastRedPacksTS;
}

public class HttpResponseBeInvitedStatus : HttpResponseBase
{
    public InviterInfo[] inviters;
    public int selfRoomGradeId;
    /// <summary>
    /// Sent by the server as a float, so a caller that stores it in an int loses the fraction.
    /// </summary>
    public float pollingInterval;
    public int[] marqueeIDs;
    public GiftBroadcastInfo[] gifts;
    public GiftRecord[] myGifts;
    public int specialID;
    public PlayerRoleInfo[] jackpotSugarBeanGiver;
    public InviteUnionInfo[] unionInviteInfo;
    public JoinUnionInfo unionInfoType;
    public UnionMatchInviter unionMatchInviter, unionMatchDesigner;
    public UnionMatchType promotionType;
    public RedPacketBroadcastInfo[] myRedPacks;
    public bool isUnionPatriarch;
}

[MessageID(30082)]
public class HttpRequestInvitationAccept : HttpRequestCommon<HttpResponseBase>
{
    public uint invitorID;
}

public class InviteUnionInfo
{
    public string playerName, unionIcon, unionName;
    public int unionGrade, unionID;
}

public class InviterInfo
{
    /// <summary>
    /// The same type as invitorID in HttpRequestInvitationAccept, which is a uint, unlike the int
    /// teamID beside it.
    /// </summary>
    public uint roleID;
    public int roomGradeId, teamID;
    public string teamServerIP;
    public int teamServerPort;
    public string roomAuthKey;
    public int time;
    public PlayerPublicInfo publicInfo;
    public int specType;
}

public class JoinUnionInfo
{
    public int type;
    public string param;
}

public class UnionMatchInviter
{
    public HeadInfo head;
    public int unionID;
}

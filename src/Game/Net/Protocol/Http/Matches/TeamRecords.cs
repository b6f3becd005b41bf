/*
 * Declares the messages for team rooms, team matches, replays with the same team and the TB wheel.
 * Replays come in two parallel sets, a plain one and a BR one that adds specType to its requests;
 * both have a request to start, to add, to ask for status and to cancel. Each request ties itself
 * to its response through the type argument of HttpRequestCommon, and status answers hold one
 * entry type per set for the members.
 */
using LightNet;

namespace GameMessages;

[MessageID(30091)]
public class HttpRequestTeamRoomServer : HttpRequestCommon<HttpResponseTeamRoomServer>;

public class HttpResponseTeamRoomServer : HttpResponseBase
{
    public string ip;
    public int port, teamID, time;
    public string roomAuthKey;
    public bool existGame;
}

/// <summary>
/// Expects only HttpResponseBase back. kickRoleID is an int while the member entries hold roleID as
/// uint, so copying one to the other needs an explicit cast.
/// </summary>
[MessageID(30092)]
public class HttpRequestTeamKickRole : HttpRequestCommon<HttpResponseBase>
{
    public int kickRoleID;
}

[MessageID(30093)]
public class HttpRequestTeamLottery : HttpRequestCommon<HttpResponseTeamLottery>;

public class HttpResponseTeamLottery : HttpResponseBase
{
    public ItemInfo itemInfo;
}

[MessageID(30094)]
public class HttpRequestTeamMatchServer : HttpRequestCommon<HttpResponseTeamMatchServer>
{
    public int areaID;
}

public class HttpResponseTeamMatchServer : HttpResponseBase
{
    public string ip;
    public int port, grade, score;
    public string authKey;
    public int areaID;
}

/// <summary>
/// Carries two keys, key and originKey, while the add, status and cancel requests of this set carry
/// key alone.
/// </summary>
[MessageID(30095)]
public class HttpRequestTeamReplay : HttpRequestCommon<HttpResponseTeamReplay>
{
    public string key, originKey;
}

public class HttpResponseTeamReplay : HttpResponseBase
{
    public int replayTime;
}

/// <summary>
/// The answer has a key field too, so a caller can take the key from the response instead of
/// assuming that the one it sent still applies.
/// </summary>
[MessageID(30096)]
public class HttpRequestAddTeamReplay : HttpRequestCommon<HttpResponseAddTeamReplay>
{
    public string key;
}

public class HttpResponseAddTeamReplay : HttpResponseBase
{
    public string key;
}

[MessageID(30097)]
public class HttpRequestTeamReplayStatus : HttpRequestCommon<HttpResponseTeamReplayStatus>
{
    public string key;
}

public class HttpResponseTeamReplayStatus : HttpResponseBase
{
    public int interval, teamID, teamMemberNum, roomSt;
    public TeamReplayStatus[] memberSt;
}

[MessageID(30098)]
public class HttpRequestCancelTeamReplay : HttpRequestCommon<HttpResponseBase>
{
    public string key;
}

[MessageID(31041)]
public class HttpRequestTBWheelTurn : HttpRequestCommon<HttpResponseTBWheelTurn>
{
    public int type;
}

public class HttpResponseTBWheelTurn : HttpResponseBase
{
    public int gridID;
    public ItemInfo[] rewardInfo;
}

[MessageID(31042)]
public class HttpRequestTBWheelRewardPublic : HttpRequestCommon<HttpResponseTBWheelRewardPublic>;

public class HttpResponseTBWheelRewardPublic : HttpResponseBase
{
    public TBWheelRewardInfo[] awards;
}

[MessageID(31043)]
public class HttpRequestTBWheelMyRewards : HttpRequestCommon<HttpResponseTBWheelMyRewards>
{
    public int startIndex;
}

public class HttpResponseTBWheelMyRewards : HttpResponseBase
{
    public TBWheelRewardInfo[] awards;
}

/// <summary>
/// Begins the BR set of replay messages. Its classes mirror the plain team set under other numbers,
/// so a change to the shared fields has to be made in both sets.
/// </summary>
[MessageID(31480)]
public class HttpRequestBRTeamReplay : HttpRequestCommon<HttpResponseBRTeamReplay>
{
    public string key, originKey;
    public int specType;
}

public class HttpResponseBRTeamReplay : HttpResponseBase
{
    public int replayTime;
}

[MessageID(31481)]
public class HttpRequestAddBRTeamReplay : HttpRequestCommon<HttpResponseAddBRTeamReplay>
{
    public string key;
    public int specType;
}

public class HttpResponseAddBRTeamReplay : HttpResponseBase
{
    public string key;
}

[MessageID(31482)]
public class HttpRequestBRTeamReplayStatus : HttpRequestCommon<HttpResponseBRTeamReplayStatus>
{
    public string key;
    public int specType;
}

public class HttpResponseBRTeamReplayStatus : HttpResponseBase
{
    public int interval, teamID, teamMemberNum, roomSt;
    public BRTeamReplayStatus[] memberSt;
}

[MessageID(31483)]
public class HttpRequestCancelBRTeamReplay : HttpRequestCommon<HttpResponseBase>
{
    public string key;
    public int specType;
}

public class TeamReplayStatus
{
    public uint roleID;
    public PlayerPublicInfo publicInfo;
    public int status;
}

/// <summary>
/// Serves as the entry type for both the public list and the player's own list of wheel rewards.
/// </summary>
public class TBWheelRewardInfo
{
    public uint roleID;
    public string roleName;
    public ItemInfo[] info;
    public int time;
    public bool isSuperReward;

    /// <summary>
    /// Prints the number of items, not the items themselves. A null info counts as 0, so an entry
    /// that is only partly filled can still be logged; with two items the text contains items=2.
    /// </summary>
    public override string ToString() =>
        $"roleID={roleID} , roleName={roleName} , items={info?.Length ?? 0} , time={time} , isSuper={isSuperReward}";
}

/// <summary>
/// Has the same fields as TeamReplayStatus but no common base with it, so code that handles members
/// of both replay sets needs a path for each type.
/// </summary>
public class BRTeamReplayStatus
{
    public uint roleID;
    public PlayerPublicInfo publicInfo;
    public int status;
}

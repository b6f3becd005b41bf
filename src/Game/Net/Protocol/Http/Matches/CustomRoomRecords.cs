/*
 * Declares the requests and answers for custom rooms, from listing, creating and inviting to
 * changing places, starting and leaving. After creation, requests point to a room by an int
 * roomID, which the caller has to keep and send each time. CustomRoomInfo describes a room and is
 * used in both directions: the creator sends one and receives one, and a listing returns an array
 * of them. Several requests are answered by HttpResponseBase alone, so errorCode is all they
 * report.
 */
using LightNet;

namespace GameMessages;

[MessageID(30887)]
public class HttpRequestCustomRoomHeartbeat : HttpRequestCommon<HttpResponseCustomRoomHeartbeat>
{
    public int roomID;
}

public class HttpResponseCustomRoomHeartbeat : HttpResponseBase
{
    public int interval, expiredTime;
}

[MessageID(30888)]
public class HttpRequestCustomRoomInviteInfo : HttpRequestCommon<HttpResponseCustomRoomInviteInfo>
{
    public int roomID;
}

public class HttpResponseCustomRoomInviteInfo : HttpResponseBase
{
    public int posID, tag;
}

[MessageID(30889)]
public class HttpRequestCustomRoomInvite : HttpRequestCommon<HttpResponseBase>
{
    public int roomID;
    public uint[] roleIDs;
    /// <summary>
    /// Separate arrays beside roleIDs. The record does not tie their lengths together, so whoever
    /// fills them has to keep them in step.
    /// </summary>
    public int[] posIDs, tags;
}

[MessageID(30890)]
public class HttpRequestCustomRoomCreate : HttpRequestCommon<HttpResponseCustomRoomCreate>
{
    public string pwd;
    public CustomRoomInfo info;
}

public class HttpResponseCustomRoomCreate : HttpResponseBase
{
    /// <summary>
    /// Another object than the info that was sent, so values set by the answering side, such as a
    /// roomID, must be read from here.
    /// </summary>
    public CustomRoomInfo info;
}

[MessageID(30891)]
public class HttpRequestGetCustomRoomLists : HttpRequestCommon<HttpResponseGetCustomRoomLists>
{
    public int roomType;
    public string search;
    public int start, end;
}

public class HttpResponseGetCustomRoomLists : HttpResponseBase
{
    public CustomRoomInfo[] infos;
}

[MessageID(30892)]
public class HttpRequestCheckRoomPwd : HttpRequestCommon<HttpResponseCheckRoomPwd>
{
    public int roomID;
    public string pwd;
}

public class HttpResponseCheckRoomPwd : HttpResponseBase
{
    public int result;
}

[MessageID(30893)]
public class HttpRequestCustomRoomServer : HttpRequestCommon<HttpResponseCustomRoomServer>
{
    public int roomID;
}

public class HttpResponseCustomRoomServer : HttpResponseBase
{
    public string ip;
    public int port, time;
    public string roomAuthKey;
}

[MessageID(30894)]
public class HttpRequestCustomRoomWitness : HttpRequestCommon<HttpResponseCustomRoomWitness>
{
    public int roomID;
}

public class HttpResponseCustomRoomWitness : HttpResponseBase
{
    public uint roleID;
    public bool isNoBattler;
}

[MessageID(30895)]
public class HttpRequestCustomRoomExit : HttpRequestCommon<HttpResponseBase>
{
    public int roomID;
}

[MessageID(30896)]
public class HttpRequestCustomRoomChangeOwner : HttpRequestCommon<HttpResponseBase>
{
    public int roomID;
    public uint newRoleID;
}

[MessageID(30897)]
public class HttpRequestCustomRoomChangePos : HttpRequestCommon<HttpResponseBase>
{
    public int roomID, posType;
}

[MessageID(30898)]
public class HttpRequestCustomRoomStartGame : HttpRequestCommon<HttpResponseBase>
{
    public int roomID;
}

public class CustomRoomInfo
{
    public string roomName;
    public int roomID, roomType;
    public HeadInfo owner;
    public int ownerGrade, participants, witnessNum, maxPlayers, roomFlag, pwdFlag, roomStatus;
    public CustomRoomInfoExtras extras;
    /// <summary>
    /// A new object starts with minPlayers at 6 and battleTime at 0; the 6 holds until something
    /// assigns another value.
    /// </summary>
    public int battleTime, minPlayers = 6;
}

public class CustomRoomInfoExtras
{
    public int[] enableKeys;
    public float[] values;
}

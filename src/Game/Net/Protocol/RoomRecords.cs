/*
 * Defines the talk between client and room servers about team rooms, custom rooms and the search
 * for a team match. Cmd types go to the server and Rpc types come back. A client enters with its
 * role, public information and key, sends heartbeats, and receives the full member list in a sync
 * message; a start message then brings the key for the game. Twice the server asks and the client
 * answers: RpcTeamRequireNewID with CmdTeamSubmitNewID, and RpcRequestPhpData with CmdPhpData.
 */
using LightNet;

namespace GameMessages;

[MessageID(6001), Protocal(ProtocalKind.Binary)]
public class CmdTeamEnter : CmdOrRpc
{
    public int teamID;
    public uint roleID;
    public PlayerPublicInfo info;
    public string authKey;
    public int time;
    public uint invitorRoleID, leaderRoleID;
    /// <summary>
    /// Sent on first entry only; CmdTeamReEnter repeats the other fields without it.
    /// </summary>
    public int unionID;
}

[MessageID(6002), Protocal(ProtocalKind.Binary)]
public class CmdTeamKick : CmdOrRpc
{
    /// <summary>
    /// Names the member to remove but no room, so the server has to know the room from the
    /// connection.
    /// </summary>
    public uint roleID;
}

/// <summary>
/// Empty: who asks, and for which team, can only come from the connection it arrives on.
/// </summary>
[MessageID(6004), Protocal(ProtocalKind.Binary)]
public class CmdTeamStartGame : CmdOrRpc;

[MessageID(6005), Protocal(ProtocalKind.Binary)]
public class CmdTeamForward : CmdOrRpc
{
    /// <summary>
    /// True unless the sender clears it, so a forward that should not come back to its own sender
    /// has to set false.
    /// </summary>
    public bool includeSelf = true;
    public string buff;
    public int bubbleID;
}

[MessageID(6006), Protocal(ProtocalKind.Binary)]
public class CmdTeamHeartbeat : CmdOrRpc;

/// <summary>Re-enters team room teamID after a match summary.</summary>
[MessageID(6007), Protocal(ProtocalKind.Binary)]
public class CmdTeamReEnter : CmdOrRpc
{
    public int teamID;
    public uint roleID;
    public PlayerPublicInfo info;
    public string authKey;
    public int time;
    public uint invitorRoleID, leaderRoleID;
}

/// <summary>Answer to RpcTeamRequireNewID.</summary>
[MessageID(6008), Protocal(ProtocalKind.Binary)]
public class CmdTeamSubmitNewID : CmdOrRpc
{
    /// <summary>
    /// Both ids go back so that the server can tell which room is meant: asked about prevTeamID 12,
    /// the client might answer teamID 15 with prevTeamID 12.
    /// </summary>
    public int teamID, prevTeamID;
}

/// <summary>Tells the room server the member's state after a match.</summary>
[MessageID(6009), Protocal(ProtocalKind.Binary)]
public class CmdTeamSubmitSummarizingState : CmdOrRpc
{
    public int State;
}

[MessageID(6010), Protocal(ProtocalKind.Binary)]
public class CmdTeamExit : CmdOrRpc
{
    public int teamID;
    public uint roleID;
}

/// <summary>Answer to RpcRequestPhpData.</summary>
[MessageID(6011), Protocal(ProtocalKind.Binary)]
public class CmdPhpData : CmdOrRpc
{
    /// <summary>
    /// Neither this nor RpcRequestPhpData carries a number, so with several requests under way only
    /// their order tells which answer belongs to which. CmdTcpHttpUrl has msgIndex for that.
    /// </summary>
    public string data;
}

[MessageID(6101), Protocal(ProtocalKind.Binary)]
public class CmdCustomRoomEnter : CmdOrRpc
{
    public int roomID;
    public uint roleID;
    public PlayerPublicInfo info;
    public string authKey;
    public int time;
    public uint invitorRoleID, leaderRoleID;
    public int posID, tag;
}

[MessageID(6102), Protocal(ProtocalKind.Binary)]
public class CmdCustomRoomKick : CmdOrRpc
{
    public uint roleID;
}

[MessageID(6104), Protocal(ProtocalKind.Binary)]
public class CmdCustomRoomStartGame : CmdOrRpc;

[MessageID(6106), Protocal(ProtocalKind.Binary)]
public class CmdCustomRoomHeartbeat : CmdOrRpc;

/// <summary>The member's new state, seat and tag in the custom room.</summary>
[MessageID(6109), Protocal(ProtocalKind.Binary)]
public class CmdCustomRoomSubmitState : CmdOrRpc
{
    /// <summary>
    /// The three always travel together. To move from seat 2 to seat 5, send posID 5 along with the
    /// present State and tag; one left unset goes out as 0.
    /// </summary>
    public int State, posID, tag;
}

[MessageID(6110), Protocal(ProtocalKind.Binary)]
public class CmdCustomRoomExit : CmdOrRpc
{
    public int roomID;
    public uint roleID;
}

[MessageID(6600), Protocal(ProtocalKind.Binary)]
public class CmdTeamMatchStart : CmdOrRpc
{
    public uint roleID;
    public int teamID, teamMemberNum, grade, score;
    public string authKey;
    public int areaID;
}

/// <summary>
/// Carries no team or role, so it can only mean the search started over the same connection.
/// </summary>
[MessageID(6601), Protocal(ProtocalKind.Binary)]
public class CmdTeamMatchCancel : CmdOrRpc;

[MessageID(6602), Protocal(ProtocalKind.Binary)]
public class CmdTeamMatchHeartbeat : CmdOrRpc;

/// <summary>The members of a room, each at the same place of the arrays.</summary>
[MessageID(7001), Protocal(ProtocalKind.Binary)]
public class RpcTeamMemberSync : CmdOrRpc
{
    public int teamID;
    public uint leaderRoleID;
    /// <summary>
    /// The name matters: Records.GoesWithPlayers looks for a uint[] field with roleID in its name
    /// and as many entries as the list of records. With three ids and info holding A, null, C, the
    /// null stays. Under another name the list would shrink to A, C, and C would be taken for the
    /// second player.
    /// </summary>
    public uint[] roleID;
    public PlayerPublicInfo[] info;
    /// <summary>
    /// If the list did not come, Records.CloseGaps makes it empty, so check its length before
    /// reading it at a member's place.
    /// </summary>
    public int[] SummarizingState;
    public uint teamOwnerRoleID;
}

[MessageID(7002), Protocal(ProtocalKind.Binary)]
public class RpcTeamStartGame : CmdOrRpc
{
    public int teamID, teamNum;
    public string authKey;
    public int time;
}

[MessageID(7003), Protocal(ProtocalKind.Binary)]
public class RpcTeamError : CmdOrRpc
{
    public int errorState;
}

[MessageID(7004), Protocal(ProtocalKind.Binary)]
public class RpcTeamForward : CmdOrRpc
{
    /// <summary>
    /// CmdTeamForward does not name its sender, so the server adds it here.
    /// </summary>
    public uint fromRoleID;
    public string buff;
    public int bubbleID;
}

/// <summary>The room server asks for a new room id in place of prevTeamID.</summary>
[MessageID(7005), Protocal(ProtocalKind.Binary)]
public class RpcTeamRequireNewID : CmdOrRpc
{
    public int prevTeamID;
}

[MessageID(7006), Protocal(ProtocalKind.Binary)]
public class RpcTeamRoomState : CmdOrRpc
{
    public int state;
}

/// <summary>The room server wants a web request made, and its answer in a CmdPhpData.</summary>
[MessageID(7007), Protocal(ProtocalKind.Binary)]
public class RpcRequestPhpData : CmdOrRpc
{
    public string request;
}

/// <summary>The members of a room, each at the same place of the arrays.</summary>
[MessageID(7101), Protocal(ProtocalKind.Binary)]
public class RpcCustomRoomMemberSync : CmdOrRpc
{
    public int roomID;
    public uint leaderRoleID;
    /// <summary>
    /// Keeps nulls in info at their places, by the same rule of name and length as in
    /// RpcTeamMemberSync.
    /// </summary>
    public uint[] roleID;
    public PlayerPublicInfo[] info;
    public int[] State, posIDs, tags;
    /// <summary>
    /// Its name also contains roleID, so Records.GoesWithPlayers counts it as a list of players
    /// too: a list of records as long as this one keeps its nulls.
    /// </summary>
    public uint[] eventRoleIDs;
    public int[] eventIDs;
}

[MessageID(7102), Protocal(ProtocalKind.Binary)]
public class RpcCustomRoomStartGame : CmdOrRpc
{
    public int roomID;
    public string authKey;
    public int time;
}

[MessageID(7103), Protocal(ProtocalKind.Binary)]
public class RpcCustomRoomError : CmdOrRpc
{
    public int errorState;
}

[MessageID(7700), Protocal(ProtocalKind.Binary)]
public class RpcTeamMatchStart : CmdOrRpc
{
    public int startMatchTimestamp;
}

[MessageID(7701), Protocal(ProtocalKind.Binary)]
public class RpcTeamMatchResult : CmdOrRpc
{
    public int ret;
    public uint roleID;
}

[MessageID(7702), Protocal(ProtocalKind.Binary)]
public class RpcTeamMatchHeartBeat : CmdOrRpc;

[MessageID(7703), Protocal(ProtocalKind.Binary)]
public class RpcTeamMatchInfo : CmdOrRpc
{
    public int matched, total;
}

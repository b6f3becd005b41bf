/*
 * Defines the messages of the unions: finding, creating, joining and leaving one, reviewing
 * applicants, managing members, donating pieces, news, honours and ranks. A request is numbered by
 * its MessageID attribute and tied to an answer class, usually by the type argument of
 * HttpRequestCommon; the rank request inherits from HttpRequestNewRanks instead. Many commands
 * have an answer class without fields of its own, so a caller learns nothing from it beyond what
 * HttpResponseBase offers. The records at the end are the elements of the lists, and several share
 * HeadInfo to describe a player.
 */
using LightNet;

namespace GameMessages;

[MessageID(30509)]
public class HttpRequestUnionMemberRoleIDs : HttpRequestCommon<HttpResponseUnionMemberRoleIDs>;

public class HttpResponseUnionMemberRoleIDs : HttpResponseBase
{
    /// <summary>
    /// Role ids are unsigned, like the player ids in the other union messages, so keep them as uint
    /// when passing them on to those requests.
    /// </summary>
    public uint[] roleIDs;
}

/// <summary>
/// Also marked with ICanWait, unlike HttpRequestSearchUnion, although both answers hold
/// UnionRecommendInfo entries. Keep the marker when changing the base class.
/// </summary>
[MessageID(30510)]
public class HttpRequestUnionItemList : HttpRequestCommon<HttpResponseUnionItemList>, ICanWait
{
    public int showNeedReview;
}

public class HttpResponseUnionItemList : HttpResponseBase
{
    public UnionRecommendInfo[] unionItemList;
}

[MessageID(30511)]
public class HttpRequestSearchUnion : HttpRequestCommon<HttpResponseSearchUnion>
{
    public string searchUnion;
    public int type;
}

public class HttpResponseSearchUnion : HttpResponseBase
{
    /// <summary>
    /// The same element type as in HttpResponseUnionItemList, so found and recommended unions can
    /// be shown by the same code.
    /// </summary>
    public UnionRecommendInfo[] searchUnionInfo;
}

[MessageID(30512)]
public class HttpRequestCreateUnion : HttpRequestCommon<HttpResponseCreateUnion>
{
    public string name, icon, notice;
}

public class HttpResponseCreateUnion : HttpResponseBase
{
    /// <summary>
    /// The new union's id is the single field here; name, icon and notice are not repeated, and a
    /// full view needs HttpRequestPlayerUnionInfo.
    /// </summary>
    public int unionID;
}

[MessageID(30513)]
public class HttpRequestJionUnion : HttpRequestCommon<HttpResponseJionUnion>
{
    public int unionID;
}

/// <summary>
/// Empty, but still a class of its own: it keeps this answer distinct by type from those of the
/// other union commands, and fields can be added without touching them.
/// </summary>
public class HttpResponseJionUnion : HttpResponseBase;

[MessageID(30514)]
public class HttpRequestChangeUnionIcon : HttpRequestCommon<HttpResponseChangeUnionIcon>
{
    public string unionIcon;
}

public class HttpResponseChangeUnionIcon : HttpResponseBase;

[MessageID(30515)]
public class HttpRequestChangeUnionNotice : HttpRequestCommon<HttpResponseChangeUnionNotice>
{
    public string unionNotice;
}

public class HttpResponseChangeUnionNotice : HttpResponseBase;

[MessageID(30516)]
public class HttpRequestPlayerUnionInfo : HttpRequestCommon<HttpResponsePlayerUnionInfo>
{
    /// <summary>
    /// Names the union to look at, which need not be the one the player belongs to as far as this
    /// class is concerned. Left unset, it is sent as 0.
    /// </summary>
    public int requestUnionID;
}

public class HttpResponsePlayerUnionInfo : HttpResponseBase
{
    /// <summary>
    /// The union's general data is nested here, while the fields beside it are not part of
    /// UnionPublicInfo and so are absent where that record is used alone.
    /// </summary>
    public UnionPublicInfo unionPublicinfo;
    public UnionJob curUnionJob;
    public int perSeasonLiveness, perWeekUnionLiveness, unionLiveness, hadRequestPiece, openBoxGrade, impeach, curUnionRank;
}

[MessageID(30517)]
public class HttpRequestUnionNeedReview : HttpRequestCommon<HttpResponseUnionNeedReview>
{
    /// <summary>
    /// An int, not a bool, as is needReview in UnionPublicInfo, so the values can be copied across
    /// unchanged.
    /// </summary>
    public int needReview;
}

public class HttpResponseUnionNeedReview : HttpResponseBase;

[MessageID(30518)]
public class HttpRequestUnionReviewList : HttpRequestCommon<HttpResponseUnionReviewList>;

public class HttpResponseUnionReviewList : HttpResponseBase
{
    public ReviewPlayerInfo[] reviewList;
}

[MessageID(30519)]
public class HttpRequestUnionReviewStatus : HttpRequestCommon<HttpResponseUnionReviewStatus>
{
    /// <summary>
    /// Can be taken from the HeadInfo of a ReviewPlayerInfo entry; status carries the decision as a
    /// plain number.
    /// </summary>
    public uint playerID;
    public int status;
}

public class HttpResponseUnionReviewStatus : HttpResponseBase;

[MessageID(30520)]
public class HttpRequestUnionNews : HttpRequestCommon<HttpResponseUnionNews>
{
    /// <summary>
    /// There is no length beside the start, so the next request should build on the number of
    /// entries that came back, not on an assumed page size.
    /// </summary>
    public int startIndex;
}

public class HttpResponseUnionNews : HttpResponseBase
{
    public UnionNew[] unionNews;
}

[MessageID(30521)]
public class HttpRequestUnionPieceDonateList : HttpRequestCommon<HttpResponseUnionPieceDonateList>;

public class HttpResponseUnionPieceDonateList : HttpResponseBase
{
    public UnionDonatePieceInfo[] unionDonatePieceList;
    public int coinReachLimitTdy, givenToday;
}

[MessageID(30522)]
public class HttpRequestUnionPieceDonate : HttpRequestCommon<HttpResponseUnionPieceDonate>
{
    /// <summary>
    /// Goes with pieceDonateId in UnionDonatePieceInfo, which is distinct from that record's
    /// pieceID. Both are int, so the compiler will not notice if they are swapped.
    /// </summary>
    public int donatePieceID;
    public uint playerID;
    public int count;
}

public class HttpResponseUnionPieceDonate : HttpResponseBase;

[MessageID(30523)]
public class HttpRequestUnionMembersList : HttpRequestCommon<HttpResponseUnionMembersList>
{
    /// <summary>
    /// All four are int and start at 0, so a forgotten range is not caught when compiling.
    /// </summary>
    public int requestUnionID, num, startID, endID;
}

public class HttpResponseUnionMembersList : HttpResponseBase
{
    public int onlineMembers;
    /// <summary>
    /// Has its own count of members online beside it, so the length of this array should not be
    /// taken for that number.
    /// </summary>
    public UnionMemberInfo[] unionMembersList;
}

[MessageID(30524)]
public class HttpRequestUnionMemberManage : HttpRequestCommon<HttpResponseUnionMemberManage>
{
    public uint player;
    public int operate;
}

public class HttpResponseUnionMemberManage : HttpResponseBase;

[MessageID(30525)]
public class HttpRequestUnionPiece : HttpRequestCommon<HttpResponseUnionPiece>
{
    public int pieceID;
}

public class HttpResponseUnionPiece : HttpResponseBase;

[MessageID(30526)]
public class HttpRequestQuitUnion : HttpRequestCommon<HttpResponseQuitUnion>;

public class HttpResponseQuitUnion : HttpResponseBase;

[MessageID(30527)]
public class HttpRequestInviteJoinUnion : HttpRequestCommon<HttpResponseInviteJoinUnion>
{
    public uint playerID;
}

public class HttpResponseInviteJoinUnion : HttpResponseBase;

[MessageID(30528)]
public class HttpRequestTeamModeInviteUnion : HttpRequestCommon<HttpResponseTeamModeInviteUnion>;

public class HttpResponseTeamModeInviteUnion : HttpResponseBase;

[MessageID(30529)]
public class HttpRequestUnionChatLiveness : HttpRequestCommon<HttpResponseUnionChatLiveness>;

public class HttpResponseUnionChatLiveness : HttpResponseBase;

[MessageID(30530)]
public class HttpRequestUnionPieceReturn : HttpRequestCommon<HttpResponseUnionPieceReturn>;

/// <summary>
/// Uses the same element as HttpResponseUnionPieceRank, but in a field of another name; the meaning
/// of param has to be read from the message it came in.
/// </summary>
public class HttpResponseUnionPieceReturn : HttpResponseBase
{
    public UnionPieceItemInfo[] returnPlayer;
}

[MessageID(30531)]
public class HttpRequestUnionPieceRank : HttpRequestCommon<HttpResponseUnionPieceRank>;

public class HttpResponseUnionPieceRank : HttpResponseBase
{
    public UnionPieceItemInfo[] rankPlayer;
}

[MessageID(30532)]
public class HttpRequestUnionImpeach : HttpRequestCommon<HttpresponseUnionImpeach>;

public class HttpresponseUnionImpeach : HttpResponseBase;

[MessageID(30533)]
public class HttpRequestUnionHonour : HttpRequestCommon<HttpresponseUnionHonour>
{
    public int requestUnionID, start, end;
}

public class HttpresponseUnionHonour : HttpResponseBase
{
    /// <summary>
    /// Two separate arrays. Nothing here ties their lengths together, so check both before reading
    /// them by a common index.
    /// </summary>
    public int[] rank, session;
}

/// <summary>
/// Gets its fields and its answer type from HttpRequestNewRanks; the attribute alone sets it apart,
/// just as with HttpRequestHomeLandRanks.
/// </summary>
[MessageID(30534)]
public class HttpRequestUnionRanks : HttpRequestNewRanks;

public class HttpResponseNewRanks : HttpResponseBase
{
    public RankMsgInfo[] infos;
}

public class ReviewPlayerInfo
{
    public HeadInfo playerInfo;
    public int grade;
}

public class UnionDonatePieceInfo
{
    public int pieceDonateId;
    public HeadInfo player;
    public int pieceID, canDonate, totalPieces, getPieces;
}

/// <summary>
/// A slim member entry for UnionPublicInfo, with id, icon and head box. Job, liveness and status
/// are found in UnionMemberInfo, which HttpRequestUnionMembersList fetches.
/// </summary>
public class UnionMemberBriefInfo
{
    public string icon;
    public int headBox;
    public uint playerID;
}

public class UnionMemberInfo
{
    public HeadInfo player;
    public int grade;
    public UnionJob curUnionJob;
    public int weekPerLiveness, seasonPerLiveness;
    public GamePlayMode gameMode;
    public OnlineStatus status;
}

public class UnionNew
{
    public HeadInfo playerInfo;
    /// <summary>
    /// The two params are untyped numbers whose reading goes with type, so a new kind of news needs
    /// matching handling wherever they are shown.
    /// </summary>
    public int type, time, param1, param2;
    public string voiceUrl;
}

public class UnionPieceItemInfo
{
    public HeadInfo player;
    public int param, time;
}

public class UnionPublicInfo
{
    public int id;
    public string name;
    public int grade, members;
    public string notice, icon;
    /// <summary>
    /// Holds the brief entries, so its length is no substitute for the members field, which carries
    /// a count of its own.
    /// </summary>
    public UnionMemberBriefInfo[] membersInfo;
    public int needReview;
}

public class UnionRecommendInfo
{
    /// <summary>
    /// Wraps the public data so that hadSubmit, which concerns the asking player, stays out of the
    /// record shared with HttpResponsePlayerUnionInfo.
    /// </summary>
    public UnionPublicInfo unionInfo;
    public int hadSubmit;
}

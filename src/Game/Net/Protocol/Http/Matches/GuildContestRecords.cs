/*
 * Declares the requests and answers for matches between unions, in two families: message ids from
 * 30600 cover the preliminary, knockout, gambling, room and team requests, and those from 31410
 * cover basic state, ranks, awards, knockout and buffs. The families have similar names, such as
 * UnionMatchKnockout and UMKnockout, but separate types, so a change to one leaves the other as it
 * was. Each request names its answer as a type argument of HttpRequestCommon and is signed before
 * it is sent. Some answers serve more than one request, and the plain classes at the end are the
 * rows and nested parts of answers.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30600)]
public class HttpRequestUnionMatchPreliminaryRecord : HttpRequestCommon<HttpResponseUnionMatchPreliminaryRecord>;

public class HttpResponseUnionMatchPreliminaryRecord : HttpResponseBase
{
    public UnionMatchPreliminaryRecord[] records;
}

[MessageID(30601)]
public class HttpRequestUnionMatchPreliminaryRank : HttpRequestCommon<HttpResponseUnionMatchPreliminaryRank>
{
    public int startIndex, endIndex;
}

public class HttpResponseUnionMatchPreliminaryRank : HttpResponseBase
{
    public UnionMatchUnionInfo[] unionInfos;
    /// <summary>
    /// A field apart from the array, so the union can be reported even when it lies outside
    /// startIndex to endIndex.
    /// </summary>
    public UnionMatchUnionInfo myUnionInfo;
}

[MessageID(30602)]
public class HttpRequestUnionMatchResult : HttpRequestCommon<HttpResponseUnionMatchResult>;

public class HttpResponseUnionMatchResult : HttpResponseBase
{
    public UnionBaseInfo[] ranks;
}

[MessageID(30603)]
public class HttpRequestUnionMatchKnockout : HttpRequestCommon<HttpResponseUnionMatchKnockout>;

public class HttpResponseUnionMatchKnockout : HttpResponseBase
{
    /// <summary>
    /// By their names, each round keeps a third: 27, 9, 3 and then the one champion. Nothing here
    /// fixes the lengths, so go by the Length of each array, after a null check.
    /// </summary>
    public UnionBaseInfo[] top27, top9, top3;
    public UnionBaseInfo champion;
}

[MessageID(30604)]
public class HttpRequestUnionMatchAwardInfo : HttpRequestCommon<HttpResponseUnionMatchAwardInfo>;

public class HttpResponseUnionMatchAwardInfo : HttpResponseBase
{
    /// <summary>
    /// The preliminary and the knockout have a rank, an award index and a receive flag each. Keep
    /// the two sets apart, as unset ranks and indexes both read 0.
    /// </summary>
    public int preliminaryRank, preliminaryAwardIndex;
    public bool preliminaryReceive;
    public int knockoutRank, knockoutAwardIndex;
    public bool knockoutReceive;
}

[MessageID(30605)]
public class HttpRequestUnionMatchAward : HttpRequestCommon<HttpResponseUnionMatchAward>
{
    public int type;
}

public class HttpResponseUnionMatchAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30606)]
public class HttpRequestUnionMatchKnockoutGroup : HttpRequestCommon<HttpResponseUnionMatchKnockoutGroup>
{
    public int[] unionIds;
    public int matchType;
}

public class HttpResponseUnionMatchKnockoutGroup : HttpResponseBase
{
    public UnionMatchKnockoutDetail[] detail;
}

[MessageID(30607)]
public class HttpRequestUnionMatchGambleRank : HttpRequestCommon<HttpResponseUnionMatchGambleRank>
{
    public int matchType;
}

public class HttpResponseUnionMatchGambleRank : HttpResponseBase
{
    public UnionMatchGambleInfo[] gambleInfos;
}

[MessageID(30608)]
public class HttpRequestUnionMatchGambleInfo : HttpRequestCommon<HttpResponseUnionMatchGambleInfo>
{
    /// <summary>
    /// An array in spite of its singular name, so one request can ask about several unions. In
    /// HttpRequestUnionMatchGamble the field of this name is a single int.
    /// </summary>
    public int[] unionID;
}

public class HttpResponseUnionMatchGambleInfo : HttpResponseBase
{
    /// <summary>
    /// The answer does not repeat the union ids, so the caller has to keep the array it sent to
    /// know which union a figure is about.
    /// </summary>
    public int[] amount;
    public float[] odds;
    public int[] preRanks;
}

[MessageID(30609)]
public class HttpRequestUnionMatchGambleRecord : HttpRequestCommon<HttpResponseUnionMatchGambleRecord>;

public class HttpResponseUnionMatchGambleRecord : HttpResponseBase
{
    public UnionMatchGambleRecord[] records;
    public int totalSupportCount, supportedCount;
}

[MessageID(30610)]
public class HttpRequestUnionMatchGamble : HttpRequestCommon<HttpResponseUnionMatchGamble>
{
    public int unionID, amount;
}

public class HttpResponseUnionMatchGamble : HttpResponseBase
{
    public int res;
}

[MessageID(30611)]
public class HttpRequestUnionMatchBaseInfo : HttpRequestCommon<HttpResponseUnionMatchBaseInfo>;

public class HttpResponseUnionMatchBaseInfo : HttpResponseBase
{
    public ActivityTime time, reMatch;
    public int[] reMatchId;
}

[MessageID(30612)]
public class HttpRequestBuySupportTicket : HttpRequestCommon<HttpResponseBuySupportTicket>
{
    public int amount;
}

/// <summary>
/// Adds no field, so errorCode and errorMsg are the whole result; no new ticket count comes back.
/// </summary>
public class HttpResponseBuySupportTicket : HttpResponseBase;

[MessageID(30613)]
public class HttpRequestUnionMatchPromotion : HttpRequestCommon<HttpResponseUnionMatchPromotion>
{
    public int type;
}

public class HttpResponseUnionMatchPromotion : HttpResponseBase
{
    /// <summary>
    /// A bool, whereas res in HttpResponseUnionMatchGamble is an int, so the two cannot be read in
    /// the same way.
    /// </summary>
    public bool res;
}

[MessageID(30614)]
public class HttpRequestUnionMatchWitness : HttpRequestCommon<HttpResponseUnionMatchWitness>;

public class HttpResponseUnionMatchWitness : HttpResponseBase
{
    public UnionMatchType type;
    public UnionMatchWitnessInfo[] infos;
}

[MessageID(30615)]
public class HttpRequestUnionMatchTryWitness : HttpRequestCommon<HttpResponseUnionMatchTryWitness>
{
    public int unionID;
}

public class HttpResponseUnionMatchTryWitness : HttpResponseBase
{
    /// <summary>
    /// An int, while the role ids in HttpRequestCommon and targetRoleID are uint. Passing it on to
    /// one of those needs a cast, and an unchecked cast turns -1 into 4294967295.
    /// </summary>
    public int roleID;
}

[MessageID(30616)]
public class HttpRequestEnterUnionMatchRoom : HttpRequestCommon<HttpResponseBase>;

[MessageID(30617)]
public class HttpRequestExitUnionMatchRoom : HttpRequestCommon<HttpResponseBase>;

[MessageID(30618)]
public class HttpRequestUnionMatchRoomInfo : HttpRequestCommon<HttpResponseUnionMatchRoomInfo>;

public class HttpResponseUnionMatchRoomInfo : HttpResponseBase
{
    public UnionMatchInfo[] groups;
    public int type, area, startTimestamp, finishTimestamp, nextStartTime, summaryTime, curUnionNums, promoteUnionNums,
        curRound;
    public int[] cups;
    public int needCount, maxRound, addRound, finalRounds, myUnionLevel, myUnionActive;
}

[MessageID(30619)]
public class HttpRequestUnionMatchTeam : HttpRequestCommon<HttpResponseUnionMatchTeam>;

public class HttpResponseUnionMatchTeam : HttpResponseBase
{
    public UnionMatchTeamMember[] members;
}

[MessageID(30620)]
public class HttpRequestUnionMatchApplyBattle : HttpRequestCommon<HttpResponseBase>;

[MessageID(30621)]
public class HttpRequestUnionMatchAgreeBattle : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// The other player. The inherited roleID is always the sender's after Sign, so a request about
    /// someone else needs this second id.
    /// </summary>
    public uint targetRoleID;
    public int type;
}

[MessageID(30622)]
public class HttpRequestUnionMatchInviteForBattle : HttpRequestCommon<HttpResponseBase>
{
    public uint targetRoleID;
}

[MessageID(30623)]
public class HttpRequestUnionMatchKickoutFromTeam : HttpRequestCommon<HttpResponseBase>
{
    public uint targetRoleID;
}

[MessageID(30624)]
public class HttpRequestUnionMatchMemberStatus : HttpRequestCommon<HttpResponseUnionMatchMemberStatus>;

public class HttpResponseUnionMatchMemberStatus : HttpResponseBase
{
    public UnionMemberStatus[] members;
    public int onlineCount, inRoomCount, refreshInterval;
    public UnionJob unionJob;
}

[MessageID(30625)]
public class HttpRequestUnionMatchStatus : HttpRequestCommon<HttpResponseUnionMatchStatus>;

/// <summary>
/// Answers the status question and also HttpRequestUnionMatchCancel and HttpRequestUnionMatchStart,
/// so a caller learns the state after starting or cancelling without asking again. A change here
/// touches all three requests.
/// </summary>
public class HttpResponseUnionMatchStatus : HttpResponseBase
{
    public MatchStatus status;
    public int waitingMS;
}

[MessageID(30626)]
public class HttpRequestUnionMatchCancel : HttpRequestCommon<HttpResponseUnionMatchStatus>;

/// <summary>
/// Has no field for the inviter or the team, so it tells only who accepts.
/// HttpRequestAcceptUnionCaptain differs in this: it carries a targetRoleID.
/// </summary>
[MessageID(30627)]
public class HttpRequestUnionMatchAcceptInvite : HttpRequestCommon<HttpResponseBase>;

[MessageID(30629)]
public class HttpRequestUnionMatchStart : HttpRequestCommon<HttpResponseUnionMatchStatus>;

[MessageID(30630)]
public class HttpRequestUnionAppointCaptain : HttpRequestCommon<HttpResponseBase>
{
    public uint targetRoleID;
}

[MessageID(30631)]
public class HttpRequestAcceptUnionCaptain : HttpRequestCommon<HttpResponseBase>
{
    public uint targetRoleID;
}

[MessageID(31410)]
public class HttpRequestUnionMatchBasicInfos : HttpRequestCommon<HttpResponseUnionMatchBasicInfos>;

public class HttpResponseUnionMatchBasicInfos : HttpResponseBase
{
    public bool mInfoRef, mAwardRef, mRankRef, hasRankResult;
    public int[] finals;
    public bool mKnockoutRef;
    /// <summary>
    /// A new object starts with interval 5 and mRoomCloseTime -1, while status has no initial value
    /// and starts at 0. An unset closing time can thus be told from a time of 0, which an unset
    /// status cannot.
    /// </summary>
    public int interval = 5, mRoomCloseTime = -1, status;
    public bool hasChampion;
}

[MessageID(31411)]
public class HttpRequestUnionMatchInfos : HttpRequestCommon<HttpResponseUnionMatchInfos>;

public class HttpResponseUnionMatchInfos : HttpResponseBase
{
    public int uArea;
    public bool join;
    public int action;
    public UnionBaseInfo union;
    public int rank, score, mCount, interval;
}

[MessageID(31412)]
public class HttpRequestUnionMatchRank : HttpRequestCommon<HttpResponseUnionMatchRank>
{
    public int uArea, start, end;
}

public class HttpResponseUnionMatchRank : HttpResponseBase
{
    public int uArea;
    public UnionMatchRankInfo[] rank;
    /// <summary>
    /// start and end stand in the answer as well as in the request, so the rows can be placed in a
    /// longer list without looking up what was asked.
    /// </summary>
    public int start, end, maxLen, interval;
}

[MessageID(31413)]
public class HttpRequestUnionMatchResultAward : HttpRequestCommon<HttpResponseUnionMatchResultAward>;

/// <summary>
/// Has the same fields as HttpResponseOfficialCompetitionResultAward, but the types are unrelated
/// beyond HttpResponseBase, so shared display code needs a conversion.
/// </summary>
public class HttpResponseUnionMatchResultAward : HttpResponseBase
{
    public int result;
    public ItemInfo[] awards;
    public int rank;
}

/// <summary>
/// The type argument pairs this request with its answer; the names, built in another word order
/// than their neighbours, play no part in it.
/// </summary>
[MessageID(31414)]
public class HttpUnionMatchGameDataRequest : HttpRequestCommon<HttpUnionMatchGameDataResponse>;

public class HttpUnionMatchGameDataResponse : HttpResponseBase
{
    public int totalSession, round;
}

[MessageID(31415)]
public class HttpRequestUMKnockout : HttpRequestCommon<HttpResponseUMKnockout>;

public class HttpResponseUMKnockout : HttpResponseBase
{
    public bool join;
    public int state;
    public UnionBaseInfo[] top81, top27, top9, top3;
    public UnionBaseInfo champion;
    /// <summary>
    /// States exist for the rounds of 27, 9 and 3 and, as a single int, for the champion; top81 has
    /// none. The arrays are separate from the union arrays, so check both lengths before using one
    /// index.
    /// </summary>
    public int[] top27State, top9State, top3State;
    public int top1State;
}

[MessageID(31416)]
public class HttpRequestUMMatchRecord : HttpRequestCommon<HttpResponseUMMatchRecord>;

public class HttpResponseUMMatchRecord : HttpResponseBase
{
    public int uArea, rank, scores;
    public UMMatchRecord[] records;
}

[MessageID(31417)]
public class HttpRequestUMMatchGameResult : HttpRequestCommon<HttpResponseUMMatchGameResult>
{
    public uint targetID;
}

public class HttpResponseUMMatchGameResult : HttpResponseBase
{
    public int point, totalPoint, unionMatchRank, unionMatchPlayedCount, unionMatchMaxCount;
}

[MessageID(31418)]
public class HttpRequestUMMatchBuff : HttpRequestCommon<HttpResponseUMMatchBuff>;

public class HttpResponseUMMatchBuff : HttpResponseBase
{
    public int myEnergy, progress;
    public UMMatchBuffZoom[] zooms;
    public int livenessPerEnergy;
}

/// <summary>
/// Answered by the same type as HttpRequestUMMatchBuff, so the energy, progress and zooms come back
/// with the charge and no second request is needed to show them.
/// </summary>
[MessageID(31419)]
public class HttpRequestUMMatchBuffChargeEnergy : HttpRequestCommon<HttpResponseUMMatchBuff>
{
    public int count;
}

public class UnionMatchGambleInfo
{
    public UnionBaseInfo info;
    public int amount;
}

public class UnionMatchGambleRecord
{
    public int type, unionId;
    public string name;
    public int amount;
    /// <summary>
    /// A float holds whole numbers exactly only up to 16777216, so amount times odds can lose
    /// single units above that; compute in double or decimal where they matter.
    /// </summary>
    public float odds;
    public int result;
}

public class UnionMatchInfo
{
    public UnionBaseInfo unionInfo;
    public int rank, curScore;
}

public class UnionMatchKnockoutDetail
{
    public int winTimes, gambleAmount;
    public int[] rank;
}

public class UnionMatchPreliminaryRecord
{
    public int rank, point, time;
}

public class UnionMatchTeamMember
{
    public HeadInfo head;
    public int grade;
    public bool captain;
    public UnionJob unionJob;
    public TeamMemberStatus status;
}

public class UnionMatchUnionInfo
{
    public UnionBaseInfo baseInfo;
    public int point, time, rank;
}

public class UnionMatchWitnessInfo
{
    public UnionBaseInfo baseInfo;
    public int grade;
    public int[] data;
    public int roleID;
}

public class UnionMemberStatus
{
    public uint roleID;
    public int expiredTs;
    public UnionMatchOnlineStatus status;
    public bool hide;
}

/// <summary>
/// A row in the rank array of HttpResponseUnionMatchRank, yet it extends HttpResponseBase, so each
/// row has an errorCode and errorMsg of its own, 0 and null unless set. The outcome of the request
/// is in the errorCode of the enclosing answer, not in these.
/// </summary>
public class UnionMatchRankInfo : HttpResponseBase
{
    public UnionBaseInfo union;
    public int rank, score;
}

public class UMMatchRecord
{
    public int ID, type, rank;
    /// <summary>
    /// An array, so a record can list several opposing unions; do not assume exactly one entry.
    /// </summary>
    public UnionBaseInfo[] opponents;
    public int point;
}

public class UMMatchBuffZoom
{
    public int zoomPro, respawn, kill, eat, icecream, enter;
}

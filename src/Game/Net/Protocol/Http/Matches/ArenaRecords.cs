/*
 * Declares the requests and answers for three kinds of contest: matches under message ids 30101 to
 * 30104, the single arena under 30720 to 30725, and the official competition under 31300 to 31306.
 * Each request extends HttpRequestCommon and names its answer as the type argument; each answer
 * extends HttpResponseBase and so brings an errorCode, 0 for success. The classes only hold data
 * and check nothing. Sign, inherited from HttpRequestCommon, has to run before a request is sent,
 * because it writes the player's credentials. The plain classes at the end are rows that the
 * answers carry in arrays.
 */
using LightNet;

namespace GameMessages;

/// <summary>
/// Has no fields of its own: the message id says what is asked, and the credentials that Sign
/// writes say for whom.
/// </summary>
[MessageID(30101)]
public class HttpRequestMatchInfo : HttpRequestCommon<HttpResponseMatchInfo>;

public class HttpResponseMatchInfo : HttpResponseBase
{
    public int preStartDate, preEndDate, finalDate, openHour, closeHour, matchTimes, matchTimesTotal, matchLevel;
}

[MessageID(30102)]
public class HttpRequestMatchRankInfo : HttpRequestCommon<HttpResponseMatchRankInfo>;

public class HttpResponseMatchRankInfo : HttpResponseBase
{
    public int beansToday, rankToday, beansTotal, rankTotal, maxRank, maxRankToday;
    /// <summary>
    /// Null until something assigns it, as no initial value is given, so code that loops over it
    /// must allow for an answer that failed.
    /// </summary>
    public MatchTopRankInfo[] topRanks;
}

[MessageID(30103)]
public class HttpRequestMatchAwardInfo : HttpRequestCommon<HttpResponseMatchAwardInfo>;

public class HttpResponseMatchAwardInfo : HttpResponseBase
{
    public MatchAwardItemInfo[] awardInfos;
    /// <summary>
    /// An index that was not set reads 0, just like a real index 0, so errorCode has to be checked
    /// before this is used.
    /// </summary>
    public int myRankIndex, boxId;
    public MatchAwardItemInfo[] finalsAwardInfos;
    public int finalsMyRankIndex, finalsBoxId;
}

[MessageID(30104)]
public class HttpRequestMatchSummary : HttpRequestCommon<HttpResponseMatchSummary>;

public class HttpResponseMatchSummary : HttpResponseBase
{
    public bool statusShow;
    public int status, coinsReward, totalBeans;
}

[MessageID(30720)]
public class HttpRequestSingleArenaInfo : HttpRequestCommon<HttpResponseSingleArenaInfo>;

public class HttpResponseSingleArenaInfo : HttpResponseBase
{
    public int enterArenaStatus, getAwardStatus, matchEndStatus, ticketCount, costDiamonds;
    public SingleArenaAward[] awardList;
    public int startTime, endTime, winCount, lostCount, maxWinCount, maxLostCount;
    public int[] targetCups;
    public bool firstAward;
}

[MessageID(30721)]
public class HttpRequestSingleArenaReceive : HttpRequestCommon<HttpResponseSingleArenaReceive>;

/// <summary>
/// The inherited errorCode and success are independent: errorCode 0 can come with success false,
/// which is also the value of a bool that nobody set. Test both before using items.
/// </summary>
public class HttpResponseSingleArenaReceive : HttpResponseBase
{
    public bool success;
    public ItemInfo[] items;
}

[MessageID(30722)]
public class HttpRequestSingleArenaEnter : HttpRequestCommon<HttpResponseSingleArenaEnter>;

public class HttpResponseSingleArenaEnter : HttpResponseBase
{
    public bool success;
}

[MessageID(30723)]
public class HttpRequestSingleArenaFirstAwardReceive : HttpRequestCommon<HttpResponseSingleArenaFirstAwardReceive>;

public class HttpResponseSingleArenaFirstAwardReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(30724)]
public class HttpRequestSingleArenaBattle : HttpRequestCommon<HttpResponseSingleArenaBattle>
{
    public int areaID;
}

/// <summary>
/// Has the same four fields as HttpResponseBattleRoyale but no common type beyond HttpResponseBase,
/// so a change to one does not reach the other.
/// </summary>
public class HttpResponseSingleArenaBattle : HttpResponseBase
{
    public uint roomId;
    public int waitingMS, waitingCount, totalCount;
}

[MessageID(30725)]
public class HttpRequestSingleArenaBattleCancel : HttpRequestCommon<HttpResponseSingleArenaBattleCancel>
{
    /// <summary>
    /// Nothing links this object to the earlier HttpRequestSingleArenaBattle, so the caller has to
    /// supply the area again.
    /// </summary>
    public int areaID;
}

public class HttpResponseSingleArenaBattleCancel : HttpResponseBase
{
    public uint roomId;
    public bool success;
}

[MessageID(31300)]
public class HttpRequestOfficialCompetitionMyInfo : HttpRequestCommon<HttpResponseOfficialCompetitionMyInfo>;

public class HttpResponseOfficialCompetitionMyInfo : HttpResponseBase
{
    public int score, rank, round, winRate, lastRank, gameOver, gloryPoint;
}

[MessageID(31301)]
public class HttpRequestOfficialCompetitionPublicInfo : HttpRequestCommon<HttpResponseOfficialCompetitionPublicInfo>;

public class HttpResponseOfficialCompetitionPublicInfo : HttpResponseBase
{
    public Awards[] awards;
    public CompetitionData[] gameData;
    public GamePlayMode playMode;
    public int teamMode, sessionNumber;
}

[MessageID(31302)]
public class HttpRequestOfficialCompetitionResultList : HttpRequestCommon<HttpResponseOfficialCompetitionResultList>;

public class HttpResponseOfficialCompetitionResultList : HttpResponseBase
{
    public OfficialCompetitionResult[] result;
}

[MessageID(31303)]
public class HttpRequestOfficialCompetitionQualification : HttpRequestCommon<HttpResponseOfficialCompetitionQualification>
{
    /// <summary>
    /// Kept apart from the inherited roleID, which Sign overwrites with the local player's id.
    /// </summary>
    public uint targetID;
}

public class HttpResponseOfficialCompetitionQualification : HttpResponseBase
{
    /// <summary>
    /// An int, not a bool, so it cannot stand as a condition by itself and has to be compared with
    /// a number.
    /// </summary>
    public int canEnter;
}

[MessageID(31304)]
public class HttpRequestOfficialCompetitionHistoryRecords : HttpRequestCommon<HttpResponseOfficialCompetitionHistoryRecords>
{
    public uint playerID;
    /// <summary>
    /// The record neither orders nor compares the bounds: startID 10 with endID 5 is held as
    /// readily as 5 with 10.
    /// </summary>
    public int startID, endID;
}

public class HttpResponseOfficialCompetitionHistoryRecords : HttpResponseBase
{
    public OfficialCompetitionHistoryRecordInfo[] records;
}

[MessageID(31305)]
public class HttpRequestOfficialCompetitionResultAward : HttpRequestCommon<HttpResponseOfficialCompetitionResultAward>;

public class HttpResponseOfficialCompetitionResultAward : HttpResponseBase
{
    public int result;
    public ItemInfo[] awards;
    public int rank;
}

[MessageID(31306)]
public class HttpRequestOfficialCompetitionGameData : HttpRequestCommon<HttpResponseOfficialCompetitionGameData>;

public class HttpResponseOfficialCompetitionGameData : HttpResponseBase
{
    /// <summary>
    /// Shares its name with a field of HttpResponseOfficialCompetitionPublicInfo but has another
    /// row type: the rows there are CompetitionData with timestamps and a stage, these hold just
    /// the play mode and team mode.
    /// </summary>
    public OfficialCompetitionGameData[] gameData;
}

public class MatchAwardItemInfo
{
    public string numStr;
    /// <summary>
    /// Two separate arrays; nothing here keeps their lengths equal, so check both before reading
    /// them by one index.
    /// </summary>
    public int[] itemIds, itemNums;
}

public class MatchTopRankInfo
{
    public uint roleID;
    public string accountName, iconURL;
    public int currentHeadBox;
}

public class SingleArenaAward
{
    public SingleArenaAwardItemInfo[] items;
    public ItemInfo[] addItems;
    public int boxID;
}

public class SingleArenaAwardItemInfo
{
    public int itemID, itemCount, glow;
}

public class Awards
{
    public ItemInfo[] items;
    public int rankMin, rankMax;
}

public class CompetitionData
{
    public int startTimestamp, endTimestamp, promotionCount;
    public CompetitionGameStage gameStage;
}

public class OfficialCompetitionResult
{
    public int timestamp, score, rank;
}

public class OfficialCompetitionHistoryRecordInfo
{
    public int sessionNumber;
    public GamePlayMode playMode;
    public int rank, score, winRate;
}

public class OfficialCompetitionGameData
{
    public GamePlayMode playMode;
    public int teamMode;
}

/*
 * Defines the messages for grade summaries, quests, medals and grade rewards, together with the
 * quest and summary records inside the replies. A request class carries its number in MessageID
 * and names its reply class as the type argument of HttpRequestCommon, so the pair must be changed
 * together. A quest is listed or renewed as a GameQuest, and its id is then what the renew, claim
 * and inspect requests send back as questID. Only GameQuest has logic: it gives typed views over
 * raw integers.
 */
using LightNet;

namespace GameMessages;

[MessageID(30046)]
public class HttpRequestGradeSummary : HttpRequestCommon<HttpResponseGradeSummary>;

public class HttpResponseGradeSummary : HttpResponseBase
{
    /// <summary>
    /// isValid is an int, not a bool, so callers must compare it with a number.
    /// </summary>
    public int isValid, lastGrade, newGrade, boxID, nextSummaryTimeStamp, currentSummaryTimeStamp, newSeasonEndTS;
    public GradeSummaryItem rank, totalLength, totalKill, mvp, trophyNum, gameNum;
    public int gradeChangeType, currentSeasonID;
}

[MessageID(30160)]
public class HttpRequestQueryGameQuests : HttpRequestCommon<HttpResponseGameQuests>;

public class HttpResponseGameQuests : HttpResponseBase
{
    public GameQuest[] quests;
    public int renewCount, adCntTdy;
}

[MessageID(30161)]
public class HttpRequestRenewGameQuest : HttpRequestCommon<HttpResponseGameQuest>
{
    public uint questID;
}

public class HttpResponseGameQuest : HttpResponseBase
{
    /// <summary>
    /// Holds just the one quest, not the list, so a caller that keeps the quests from
    /// HttpResponseGameQuests has to put this one in its place itself.
    /// </summary>
    public GameQuest quest;
    public int renewCount;
}

[MessageID(30162)]
public class HttpRequestClaimQuestReward : HttpRequestCommon<HttpResponseClaimQuestReward>
{
    public uint questID;
    public bool ad;
}

/// <summary>
/// Adds no fields of its own. What was won has to be taken from the rewards of the GameQuest that
/// the caller already holds.
/// </summary>
public class HttpResponseClaimQuestReward : HttpResponseBase;

[MessageID(30163)]
public class HttpRequestInspectQuests : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// An array despite the singular name, so one request can cover several quests.
    /// </summary>
    public uint[] questID;
}

[MessageID(30164)]
public class HttpRequestQuestCampaign : HttpRequestCommon<HttpResponseQuestCampaign>;

public class HttpResponseQuestCampaign : HttpResponseBase
{
    public int rewardMultiplier, startTimestamp, endTimestamp;
}

[MessageID(30165)]
public class HttpRequestDailyMedalAward : HttpRequestCommon<HttpResponseDailyMedalAward>;

public class HttpResponseDailyMedalAward : HttpResponseBase
{
    public short dailyMedalNum;
    public int exp, boxID;
    public bool hadReceive;
}

[MessageID(30440)]
public class HttpRequestGradeActivity : HttpRequestCommon<HttpResponseGradeActivity>;

public class HttpResponseGradeActivity : HttpResponseBase
{
    public int[] recivedRewards, canRecivedRewards;
    public int count, isRecive;
}

[MessageID(30441)]
public class HttpRequestGradeDailyRewards : HttpRequestCommon<HttpResponseGradeDailyRewards>;

public class HttpResponseGradeDailyRewards : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(30442)]
public class HttpRequestReceiveAward : HttpRequestCommon<HttpResponseReceiveAward>
{
    public int awardId;
}

public class HttpResponseReceiveAward : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(30480)]
public class HttpRequestGloryRoadInfo : HttpRequestCommon<HttpResponseGloryRoadInfo>;

public class HttpResponseGloryRoadInfo : HttpResponseBase
{
    public int[] receivedGrades;
    public int bestGrade, currentGrade;
    public int[] notYetReceiveGrades;
}

[MessageID(30481)]
public class HttpRequestGradeReward : HttpRequestCommon<HttpResponseGradeReward>
{
    public int receiveGrade;
}

public class HttpResponseGradeReward : HttpResponseBase
{
    public int receiveGrade;
    public ItemInfo item;
}

[MessageID(31044)]
public class HttpRequestTeamBattleGradeSummary : HttpRequestCommon<HttpResponseTeamBattleGradeSummary>;

public class HttpResponseTeamBattleGradeSummary : HttpResponseBase
{
    /// <summary>
    /// Here rank is a plain int, while HttpResponseGradeSummary has a GradeSummaryItem under the
    /// same name.
    /// </summary>
    public int isValid, lastGradeScore, newGradeScore, boxID, currentSummaryTimeStamp, newSeasonEndTS, rank;
}

public class GameQuest
{
    public uint id;
    public int typeValue, statusValue, deadlineTimestamp, duration;
    public ItemInfo[] rewards;
    public int progress, progressMax;

    /// <summary>
    /// The cast checks nothing: a number without a named enum member passes through as it is, so a
    /// switch over this needs a default case.
    /// </summary>
    public GameQuestType type => (GameQuestType)typeValue;
    /// <summary>
    /// Reads and writes go through statusValue, so there is no second copy to keep in step. Setting
    /// status changes the raw number at once.
    /// </summary>
    public GameQuestStatus status { get => (GameQuestStatus)statusValue; set => statusValue = (int)value; }
    /// <summary>
    /// Only the first reward is looked at. When At(0) gives null the result is 0, so callers must
    /// treat 0 as no item.
    /// </summary>
    public int rewardItemID => rewards.At(0)?.itemID ?? 0;
    public int rewardItemAmount => rewards.At(0)?.itemCount ?? 0;
}

public class GradeSummaryItem
{
    public int value, noteParam;
    public GradeSummaryNoteType noteType;
}

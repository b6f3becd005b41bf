/*
 * Carries the messages of the season pass: an older set from 31200, a newer set from 31500 with
 * names ending in New, and smaller requests for achievements, medals and draws. An info reply
 * gives the claimed levels and the tasks, and further requests claim rewards, buy experience or
 * swap a task. Unlike plain messages, the newer task record works out its progress and sort weight
 * from the local tables and the player's pass. The lobby reply adds copying, comparing and card
 * placement on top of those tasks.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(31200)]
public class HttpRequestPTokenInfos : HttpRequestCommon<HttpResponsePTokenInfos>;

public class HttpResponsePTokenInfos : HttpResponseBase
{
    public int[] normalRecv, payRecv;
    public bool isPayers;
    public PTokenWeekTask[] wTasks;
    public PTokenTaskItem[] cTasks;
    public int season;
}

[MessageID(31201)]
public class HttpRequestReceivePToken : HttpRequestCommon<HttpResponseReceivePToken>
{
    public int level;
}

public class HttpResponseReceivePToken : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31202)]
public class HttpRequestReceivePTokenTask : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// The older tasks come in weeks, so a claim sends the week too; its newer counterpart 31502
    /// sends the taskId alone.
    /// </summary>
    public int taskId, week;
}

[MessageID(31203)]
public class HttpRequestBuyPTokenExpInfo : HttpRequestCommon<HttpResponseBuyPTokenExpInfo>;

public class HttpResponseBuyPTokenExpInfo : HttpResponseBase
{
    public int count, diamonds;
}

[MessageID(31204)]
public class HttpRequestBuyPTokenExp : HttpRequestCommon<HttpResponseBuyPTokenExp>
{
    public int count;
}

public class HttpResponseBuyPTokenExp : HttpResponseBase
{
    public int exp;
}

[MessageID(31205)]
public class HttpRequestLobbyPromptTask : HttpRequestCommon<HttpResponseLobbyPromptTask>;

public class HttpResponseLobbyPromptTask : HttpResponseBase
{
    public bool isPayers, hasReward;
    public PTokenTaskItem taskItem;
}

[MessageID(31206)]
public class HttpRequestReceiveDailyReward : HttpRequestCommon<HttpResponseBase>;

[MessageID(31207)]
public class HttpRequestWaitingPeriodReward : HttpRequestCommon<HttpResponseWaitingPeriodReward>;

public class HttpResponseWaitingPeriodReward : HttpResponseBase
{
    public bool hasReward;
    public ItemInfo[] rewards;
    public int season;
    public ActivityTime pTokenTime;
}

[MessageID(31208)]
public class HttpRequestReceiveWaitingPeriodReward : HttpRequestCommon<HttpResponseReceiveWaitingPeriodReward>;

public class HttpResponseReceiveWaitingPeriodReward : HttpResponseBase
{
    public ItemInfo[] rewards;
}

[MessageID(31209)]
public class HttpRequestBatchReceiveLvlReward : HttpRequestCommon<HttpResponseBatchReceiveLvlReward>;

public class HttpResponseBatchReceiveLvlReward : HttpResponseBase
{
    public ItemInfo[] rewards;
    public bool remainReceive;
}

[MessageID(31210)]
public class HttpRequestMyAchievements : HttpRequestCommon<HttpResponseMyAchievements>;

public class HttpResponseMyAchievements : HttpResponseBase
{
    public Achievement[] mAchivements;
}

[MessageID(31215)]
public class HttpRequestBatchTLTaskInfos : HttpRequestCommon<HttpResponseBatchTLTaskInfos>
{
    /// <summary>
    /// Holds whole request objects inside this one, to ask for several activities in one call. The
    /// reply likewise holds whole reply objects.
    /// </summary>
    public HttpRequestTimeLimitedTaskActivityInfos[] batches;
}

public class HttpResponseBatchTLTaskInfos : HttpResponseBase
{
    public HttpResponseTimeLimitedTaskActivityInfos[] infos;
}

[MessageID(31310)]
public class HttpRequestPTokenExpirePrompt : HttpRequestCommon<HttpResponsePTokenExpirePrompt>;

public class HttpResponsePTokenExpirePrompt : HttpResponseBase
{
    public bool state;
    public int day;
}

[MessageID(31500)]
public class HttpRequestPTokenInfosNew : HttpRequestCommon<HttpResponsePTokenInfosNew>;

public class HttpResponsePTokenInfosNew : HttpResponseBase
{
    public int[] norRecv;
    /// <summary>
    /// Entries pair a level with a dropId, whereas norRecv lists bare ints. Testing whether a level
    /// was claimed therefore takes a different search in each array.
    /// </summary>
    public PTokenRecv[] speRecv;
    public bool isPay, isRapidly;
    public PTokenTaskItemNew[] cTasks;
    public PTokenTaskRefreshInfo refInfo;
    public int taskRefPay, cTotal, battlePassCoin, extraExp;
}

[MessageID(31501)]
public class HttpRequestReceivePTokenNew : HttpRequestCommon<HttpResponseReceivePTokenNew>
{
    /// <summary>
    /// Two values are needed here, where the older claim sent the level alone.
    /// </summary>
    public int level, itemId;
}

public class HttpResponseReceivePTokenNew : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31502)]
public class HttpRequestReceivePTokenTaskNew : HttpRequestCommon<HttpResponseBase>
{
    public int taskId;
}

[MessageID(31503)]
public class HttpRequestBuyPTokenExpInfoNew : HttpRequestCommon<HttpResponseBuyPTokenExpInfoNew>;

public class HttpResponseBuyPTokenExpInfoNew : HttpResponseBase
{
    public int count, diamonds;
}

/// <summary>
/// Takes the reply type of the older 31204, so a change to HttpResponseBuyPTokenExp affects both
/// versions.
/// </summary>
[MessageID(31504)]
public class HttpRequestBuyPTokenExpNew : HttpRequestCommon<HttpResponseBuyPTokenExp>
{
    public int count;
}

[MessageID(31505)]
public class HttpRequestReceiveRefresfCTaskNew : HttpRequestCommon<HttpResponseReceiveRefreshCTaskNew>
{
    public int taskId;
}

public class HttpResponseReceiveRefreshCTaskNew : HttpResponseBase
{
    /// <summary>
    /// Used by both 31505 and 31507. It is one task and not the whole list, so the caller puts it
    /// into the list it keeps.
    /// </summary>
    public PTokenTaskItemNew task;
}

[MessageID(31506)]
public class HttpRequestBatchReceiveLvlRewardNew : HttpRequestCommon<HttpResponseBatchReceiveLvlRewardNew>;

public class HttpResponseBatchReceiveLvlRewardNew : HttpResponseBase
{
    public ItemInfo[] rewards;
    public bool remainReceive;
}

[MessageID(31507)]
public class HttpRequestRefreshNextCTaskNew : HttpRequestCommon<HttpResponseReceiveRefreshCTaskNew>;

[MessageID(31508)]
public class HttpRequestDailyMedalTaskNew : HttpRequestCommon<HttpResponseDailyMedalTaskNew>;

public class HttpResponseDailyMedalTaskNew : HttpResponseBase
{
    public PTokenTaskItemNew dmTask;
    public int total, nRefTime;
    /// <summary>
    /// Positive before the refresh and negative after it, with no floor at 0: with nRefTime 1000 it
    /// gives 60 at 940 and -10 at 1010. Callers that show it must handle the negative case.
    /// </summary>
    public int TimeLeft => nRefTime - UtcTimeStamp.Now;
}

[MessageID(31509)]
public class HttpRequestLobbyPTokenInfosNew : HttpRequestCommon<HttpResponseLobbyPTokenInfosNew>;

public class HttpResponseLobbyPTokenInfosNew : HttpResponseBase
{
    public int award;
    public bool isPay, isRapidly;
    public PTokenTaskItemNew[] cTasks;
    public PTokenTaskRefreshInfo refInfo;
    /// <summary>
    /// Only index starts at -1; extraExp starts at 0. The start value matters because IsQueueChange
    /// compares index before it looks at the tasks.
    /// </summary>
    public int extraExp, index = -1;

    /// <summary>
    /// Copies the tasks and the refresh info as new objects, so changes to the clone's tasks don't
    /// reach the source; null parts stay null. Fields are listed by hand: one added to this class
    /// must be added here as well, or the clone keeps its default. A null entry inside cTasks would
    /// throw.
    /// </summary>
    public HttpResponseLobbyPTokenInfosNew Clone() => new()
    {
        award = award,
        isPay = isPay,
        isRapidly = isRapidly,
        cTasks = cTasks == null ? null! : Array.ConvertAll(cTasks, task => task.Clone()),
        refInfo = refInfo == null ? null! : new PTokenTaskRefreshInfo { nRefTime = refInfo.nRefTime, refCost = refInfo.refCost },
        extraExp = extraExp,
        index = index,
    };

    /// <summary>Whether the lobby shows other tasks, or the same in another order.</summary>
    public bool IsQueueChange(HttpResponseLobbyPTokenInfosNew info) =>
        index != info.index || !Ids(cTasks).SequenceEqual(Ids(info.cTasks));

    /// <summary>The task's place among the cards, one of which at <see cref="index"/> is no task; -1 without it.</summary>
    public int InShowTaskIndex(int taskId)
    {
        // A null list counts as empty, so the search gives -1, as it does for an unknown id.
        int at = Array.FindIndex(cTasks ?? [], task => task.taskId == taskId);
        // Tasks before the card that is no task keep their place, and those from it onwards move
        // up by one. With index 1 and task ids 10, 20, 30 the places are 0, 2 and 3. The test for
        // a negative result comes first so that "not found" is returned unshifted.
        return at < 0 || at < index ? at : at + 1;
    }

    /// <summary>
    /// False for a null or empty list. It looks at the state alone and not at the pass, so an extra
    /// task that is ready counts even when TaskWeight ranks it at -1.
    /// </summary>
    public bool HasAwardCanReceive() => (cTasks ?? []).Any(task => task.tType == TaskTypes.CanReceive);

    /// <summary>
    /// Keeps the order of the tasks, because IsQueueChange compares the sequences place by place:
    /// 1, 2 against 2, 1 counts as a change. Null and empty lists both give an empty sequence and
    /// so compare as equal. Progress and state are left out on purpose of the comparison, so an
    /// update to them alone is no queue change.
    /// </summary>
    static IEnumerable<int> Ids(PTokenTaskItemNew[]? tasks) => (tasks ?? []).Select(task => task.taskId);
}

[MessageID(31510)]
public class HttpRequestPTokenTask : HttpRequestCommon<HttpResponsePTokenTask>;

public class HttpResponsePTokenTask : HttpResponseBase
{
    public int seasonID;
    public PTokenTaskItemNew[] cTasks;
}

[MessageID(31520)]
public class HttpRequestMedalActivityInfo : HttpRequestCommon<HttpResponseMedalActivityInfo>;

public class HttpResponseMedalActivityInfo : HttpResponseBase
{
    public MedalActivityData mActivityEveryOne, mActivityPersonal;
}

[MessageID(31521)]
public class HttpRequestPTokenDrawActivityInfo : HttpRequestCommon<HttpResponsePTokenDrawActivityInfo>;

public class HttpResponsePTokenDrawActivityInfo : HttpResponseBase
{
    public int exp, needExp, num;
}

public class PTokenTaskItem
{
    public int taskId;
    public TaskTypes tType;
    public int value;
}

public class PTokenWeekTask
{
    public PTokenTaskItem[] tasks;
    public int begin, end;
}

public class Achievement
{
    public int id, num;
    public int[] achieveDates;
}

public class PTokenRecv
{
    public int lvl, dropId;
}

public class PTokenTaskItemNew
{
    public int taskId, eType;
    /// <summary>
    /// Set explicitly, so a new record starts as not complete whatever the enum's zero value is.
    /// PTokenTaskItem has no such start value.
    /// </summary>
    public TaskTypes tType = TaskTypes.NotComplete;
    public int exp, value;
    /// <summary>
    /// Share of the target from which a task counts as nearly done. The limit is included: 4 of 5
    /// gives .8 and passes, 3 of 5 gives .6 and does not.
    /// </summary>
    const float c_NearlyDone = .8f;

    /// <summary>
    /// Looked up again at each use, and null when the tables have no row for taskId. The results
    /// built on it need the tables to be loaded, and can change without a change to this object.
    /// </summary>
    PTokenTaskTableInfoNew? Row => LocalResources.PTokenTaskTableNew.Find(taskId);

    /// <summary>1 once the task is done; 0 for a task that the tables lack.</summary>
    public float progress => Row is { TargetValue: > 0 } row ? (float)value / row.TargetValue : 0;

    /// <summary>The higher, the earlier in a list: what can be claimed, then what is nearly done. The extra tasks only count in the fast pass.</summary>
    public int TaskWeight
    {
        get
        {
            // Type 1 marks an extra task. Both flags are taken up front because the tests below
            // combine them.
            bool extra = eType == 1, near = progress >= c_NearlyDone;
            // Must stay ahead of the other tests: otherwise an extra task that is ready would get
            // 101 and lead the list for a player without the pass. The -1 puts it below the 0 of a
            // task with no row.
            if (extra && !LocalPlayerDatabase.HasRapidPass) return -1;
            // Comes before the nearly-done test because a finished task also passes .8 and would
            // fall to 80 or 81. In both tiers an extra task is one point ahead of an ordinary one.
            if (tType == TaskTypes.CanReceive) return extra ? 101 : 100;
            if (near) return extra ? 81 : 80;
            // Ordinary tasks take the weight from their row, or 0 without a row. That weight is on
            // the same scale as the fixed numbers, so a row weight of 60 would sort ahead of an
            // extra task at 51, and one above 80 ahead of a nearly done ordinary task.
            return extra ? 51 : Row?.TaskWeight ?? 0;
        }
    }

    /// <summary>
    /// A shallow copy is enough while the fields are numbers and an enum. A field of a reference
    /// type added later would be shared between the copies and need copying by hand.
    /// </summary>
    public PTokenTaskItemNew Clone() => (PTokenTaskItemNew)MemberwiseClone();
}

public class PTokenTaskRefreshInfo
{
    public int nRefTime, refCost;
    /// <summary>
    /// Goes below zero once the refresh time has passed, so a value of 0 or less means it is due.
    /// The clone of the lobby reply copies the two fields above by name.
    /// </summary>
    public int TimeLeft => nRefTime - UtcTimeStamp.Now;
}

public class MedalActivityData
{
    public int endDate;
    /// <summary>
    /// Unsigned, so subtracting a larger count from a smaller one wraps to a huge number; compare
    /// residueMedal and oldResidueMedal before taking their difference.
    /// </summary>
    public uint residueMedal, totalMedal, multiple, oldResidueMedal;
    /// <summary>
    /// Counts against the clock at each read and turns negative after endDate, so test for 0 or
    /// less and not for exactly 0.
    /// </summary>
    public int TimeLeft => endDate - UtcTimeStamp.Now;
}

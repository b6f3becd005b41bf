/*
 * Carries the anniversary, National Day and Girls' Day events over HTTP, and holds the rules by
 * which a lottery and the list of activities follow their data. Each request has a MessageID and
 * names its answer class as the type argument of HttpRequestCommon; records without an id travel
 * inside the answers. A lottery panel keeps one HttpResponseAniversaryLotteryInfo and passes each
 * HttpResponseAniversary3Draw to its Add, after which Luck and IsComplete give the new state.
 * AniversaryActivity sorts itself through CompareTo.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(31220)]
public class HttpRequestNationalDayJigsaw : HttpRequestCommon<HttpResponseNationalDayJigsaw>;

public class HttpResponseNationalDayJigsaw : HttpResponseBase
{
    public int medals, nums, leftNums;
    public int[] indexs;
    public NationalDayJigsaw[] awardSt;
}

[MessageID(31221)]
public class HttpRequestNationalDayJigsawDraw : HttpRequestCommon<HttpResponseNationalDayJigsawDraw>;

public class HttpResponseNationalDayJigsawDraw : HttpResponseBase
{
    public int success, index;
    public ItemInfo[] item;
}

[MessageID(31222)]
public class HttpRequestNationalDayJigsawReceive : HttpRequestCommon<HttpResponseNationalDayJigsawReceive>
{
    public int awardID;
}

public class HttpResponseNationalDayJigsawReceive : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31223)]
public class HttpRequestNationalDayQNA : HttpRequestCommon<HttpResponseNationalDayQNA>;

public class HttpResponseNationalDayQNA : HttpResponseBase
{
    public int curDay;
    public NationalDayQNA[] state;
}

/// <summary>
/// The answer repeats day and questID beside ret, so it can be matched to its question without
/// keeping the request.
/// </summary>
[MessageID(31224)]
public class HttpRequestNationalDayAnswer : HttpRequestCommon<HttpResponseNationalDayAnswer>
{
    public int day, answer, questID;
}

public class HttpResponseNationalDayAnswer : HttpResponseBase
{
    public bool ret;
    public int day, questID;
}

[MessageID(31225)]
public class HttpRequestNationalMicroPay : HttpRequestCommon<HttpResponseNationalMicroPay>;

public class HttpResponseNationalMicroPay : HttpResponseBase
{
    public MicroPaymentActivityInfo[] infos;
    public int luckyValue, refreshTS, exchangeModule;
    public bool isFreeGot;
}

[MessageID(31226)]
public class HttpRequestNationalMicroPayFree : HttpRequestCommon<HttpResponseNationalMicroPayFree>;

public class HttpResponseNationalMicroPayFree : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(31227)]
public class HttpRequestNationalDayQNAAward : HttpRequestCommon<HttpResponseNationalDayQNAAward>
{
    public int day;
}

public class HttpResponseNationalDayQNAAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31228)]
public class HttpRequestNationalDayGift : HttpRequestCommon<HttpResponseNationalDayGift>
{
    public int activityType;
}

public class HttpResponseNationalDayGift : HttpResponseBase
{
    public int myScore, total;
    public NationalDayGift[] items;
    public int girlsDayGiftSt;
    public ItemInfo[] girlsDayGift;
}

[MessageID(31229)]
public class HttpRequestNationalDayReceiveGift : HttpRequestCommon<HttpResponseNationalDayReceiveGift>
{
    public int activityType, index;
}

public class HttpResponseNationalDayReceiveGift : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31230)]
public class HttpRequestNationalDayMyPuzzleAwards : HttpRequestCommon<HttpResponseNationalDayMyPuzzleAwards>;

public class HttpResponseNationalDayMyPuzzleAwards : HttpResponseBase
{
    public ItemInfo[] items;
}

/// <summary>
/// Takes no arguments, unlike HttpRequestNationalDayReceiveGift with its activityType and index, so
/// nothing in it selects among gifts.
/// </summary>
[MessageID(31231)]
public class HttpRequestReceiveGirlsDayGift : HttpRequestCommon<HttpResponseReceiveGirlsDayGift>;

public class HttpResponseReceiveGirlsDayGift : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31260)]
public class HttpRequestAniversary3DrawInfo : HttpRequestCommon<HttpResponseAniversary3DrawInfo>;

public class HttpResponseAniversary3DrawInfo : HttpResponseBase
{
    public ActivityTime diamondDrawTime;
    public Aniversary3DiamondDrawInfo diamondDrawInfo;
}

/// <summary>
/// Answered by a class that is named for the skin resale, as are the two point store requests
/// below. A change to one of those answers therefore reaches this event too.
/// </summary>
[MessageID(31261)]
public class HttpRequestAniversaryDiamondDraw : HttpRequestCommon<HttpResponseSkinResaleDiamondDraw>
{
    public int drawType;
}

[MessageID(31262)]
public class HttpRequestAniversaryPointStoreInfo : HttpRequestCommon<HttpResponseSkinResalePointStore>;

[MessageID(31263)]
public class HttpRequestAniversaryPointStoreBuy : HttpRequestCommon<HttpResponseSkinResalePointStoreBuy>
{
    public int buyID;
}

/// <summary>
/// Inherits its fields and answer type from the skin resale request and adds none, so what sets it
/// apart is its class and its MessageID.
/// </summary>
[MessageID(31264)]
public class HttpRequestAniversarySkinResalePublicAwards : HttpRequestSkinResalePublicAwards;

[MessageID(31265)]
public class HttpRequestAniversarySkinResaleMyAwards : HttpRequestSkinResaleMyAwards;

/// <summary>
/// HttpRequestAniversaryLotteryInfo, 31272, has the same field and the same answer class, so one
/// panel can show either lottery if it picks the right request.
/// </summary>
[MessageID(31266)]
public class HttpRequestAniversary3LotteryInfo : HttpRequestCommon<HttpResponseAniversaryLotteryInfo>
{
    public int activityType;
}

public class HttpResponseAniversaryLotteryInfo : HttpResponseBase
{
    /// <summary>
    /// Luck divides luckyPoints by totalLucky: 30 of 120 gives 0.25, 150 of 120 is held at 1, and a
    /// totalLucky of 0 gives 0 instead of a division by zero.
    /// </summary>
    public int tickets, cost, multyCost, luckyPoints, totalLucky;
    /// <summary>
    /// The position in this array is the cell number that a draw reports, so it must not be sorted
    /// or filtered before Add has run. IsComplete is false while the array is null or empty, and
    /// true if it has cells but none of them is special.
    /// </summary>
    public AniversaryLotteryDrawInfo[] items;
    public DecorateLotteryDrawInfo[] jumbleRewards;

    /// <summary>Whether luck can bring nothing any more: each special prize is won, or was the player's before.</summary>
    public bool IsComplete => items is { Length: > 0 } && !Array.Exists(items, static cell => cell is { isSpecial: 1, hadDrew: 0 });

    /// <summary>How full the luck is, from 0 to 1.</summary>
    public float Luck => totalLucky > 0 ? Math.Clamp((float)luckyPoints / totalLucky, 0, 1) : 0;

    /// <summary>Brings it up to date with a draw.</summary>
    public void Add(HttpResponseAniversary3Draw draw)
    {
        // The draw brings new totals and not differences, so they replace the old ones: with 5
        // tickets before and 4 in the draw, 4 remain.
        tickets = draw.tickets;
        luckyPoints = draw.luckyPoints;
        // A draw without cells counts as an empty one. At gives null for a cell outside the array,
        // and the pattern then fails, so such a number is passed over. With 8 items and the cells
        // 2 and 9, cell 2 is marked if it is special and 9 is ignored. Ordinary cells stay
        // unmarked, as IsComplete does not look at them.
        foreach (int cell in draw.itemIndex ?? [])
            if (items.At(cell) is { isSpecial: 1 } prize) prize.hadDrew = 1;
    }
}

/// <summary>
/// Shares its answer class with HttpRequestAniversaryDraw, 31273, so the result of either can be
/// passed to HttpResponseAniversaryLotteryInfo.Add.
/// </summary>
[MessageID(31267)]
public class HttpRequestAniversary3Draw : HttpRequestCommon<HttpResponseAniversary3Draw>
{
    public int drawType, activityType;
}

public class HttpResponseAniversary3Draw : HttpResponseBase
{
    public bool isFailed;
    /// <summary>
    /// Positions in HttpResponseAniversaryLotteryInfo.items, counted from 0, and not item ids.
    /// </summary>
    public int[] itemIndex;
    /// <summary>
    /// Starts at -1, so a new answer can be told from one in which isCritical was set to 0.
    /// </summary>
    public int isCritical = -1, tickets, luckyPoints;
    public ItemInfo[] rewards;
}

[MessageID(31268)]
public class HttpRequestAniversaryHistory : HttpRequestCommon<HttpResponseAniversaryHistory>;

public class HttpResponseAniversaryHistory : HttpResponseBase
{
    public AniversaryHisData data;
    public string shareUrl, qqConnectUrl;
    public int shareState;
    public bool canShare;
}

[MessageID(31269)]
public class HttpRequestAniversaryAwardList : HttpRequestCommon<HttpResponseAniversaryAwardList>
{
    public int activityType;
}

public class HttpResponseAniversaryAwardList : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31270)]
public class HttpRequestReceiveAniversaryHisShareAward : HttpRequestCommon<HttpResponseReceiveAniversaryHisShareAward>;

public class HttpResponseReceiveAniversaryHisShareAward : HttpResponseBase
{
    public ItemInfo[] items;
}

[MessageID(31271)]
public class HttpRequestAniversaryHistory4 : HttpRequestCommon<HttpResponseAniversaryHistory4>
{
    public string testId;
}

public class HttpResponseAniversaryHistory4 : HttpResponseBase
{
    public AniversaryHis4Data data;
    public int giftState;
    public bool canShare;
}

[MessageID(31272)]
public class HttpRequestAniversaryLotteryInfo : HttpRequestCommon<HttpResponseAniversaryLotteryInfo>
{
    public int activityType;
}

[MessageID(31273)]
public class HttpRequestAniversaryDraw : HttpRequestCommon<HttpResponseAniversary3Draw>
{
    public int drawType, activityType;
}

[MessageID(31274)]
public class HttpRequestAniversary4AwardList : HttpRequestCommon<HttpResponseAniversaryAwardList>
{
    public int activityType;
}

/// <summary>
/// Expects the bare HttpResponseBase, so the answer has no fields of its own beyond those of the
/// base.
/// </summary>
[MessageID(31275)]
public class HttpRequestAniversaryThanks : HttpRequestCommon<HttpResponseBase>
{
    public uint targetRoleID;
    public int type;
    public string note;
}

[MessageID(31279)]
public class HttpRequestAniversaryInfo : HttpRequestCommon<HttpResponseAniversaryInfo>;

public class HttpResponseAniversaryInfo : HttpResponseBase
{
    public AniversaryActivity[] activities;
}

public class NationalDayJigsaw
{
    public int itemID, state, count;
}

public class NationalDayQNA
{
    public int itemID, itemCount, state, nums, questID;
}

public class NationalDayGift
{
    public int totalNum, singleNum, state;
    public ItemInfo[] items;
}

public class Aniversary3DiamondDrawInfo
{
    public int freeCount;
    public bool isHalf;
    public int onceDrawCost, tenDrawCost, drawPoint, luckyPoint, luckyPointMax;
}

public class AniversaryLotteryDrawInfo : DecorateLotteryDrawInfo
{
    /// <summary>
    /// An int that is compared with 1; any other value makes the cell an ordinary one, which Add
    /// leaves unmarked and IsComplete skips.
    /// </summary>
    public int isSpecial;
}

public class AniversaryHisData
{
    public int totalUser;
    public float totalLengthByEarth;
    public int maxDauDate, maxDau, roleID;
    public string name;
    public int sex, createTime;
    public string maxGrade, maxBattleRoyaleGrade;
    public int battleAppraiseType, maxLength, allKill, continueKill, lifeGoldNum, lifeBestTimes, lifeTeamBattleWinTimes,
        teamPlayBestTimes, lifeKillNpcBossNum, singleBattleRoyaleWinTimes, teamBattleRoyaleWinTimes, socialAppraiseType;
    public string bestFriend;
    public int visitCount;
    public string mostGiftFriend;
    public int receiveGiftFriendCount, receiveFlowerFriendCount, receiveFlowerCount, sendFlowerCount,
        receiveFlowerFromOppositeSexCount, sendTotalFriendCount, payAppraiseType, paySum, paySumPercent, skinCount,
        ornamentCount, dressCount, alongDays;
}

public class AniversaryFriendInfo
{
    public HeadInfo headInfo;
    public int value, thankSt;
}

public class AniversaryHis4Data
{
    public string city;
    public int createTime, gameNum, time, singleGameNum, teamGameNum, singleBattleGameNum, teamBattleGameNum, resultType;
    public int[] resultLabels;
    public string[] results;
    public int titleID, meets, visits, fans, friends;
    /// <summary>
    /// Three separate references to one class, each null until it is filled, so a reader has to
    /// check each before using its headInfo.
    /// </summary>
    public AniversaryFriendInfo myCaredFriend, careMeFriend, friend;
}

/// <summary>
/// Being IComparable to its own kind, it can be sorted by List.Sort or Array.Sort without a
/// comparer. Which events run is asked during the comparison, so a list that was sorted earlier has
/// to be sorted again once an event begins or ends.
/// </summary>
public class AniversaryActivity : IComparable<AniversaryActivity>
{
    public OpenModuleType type;
    /// <summary>
    /// May be null; CompareTo then goes by order alone.
    /// </summary>
    public ActivityTime time;
    public string name, image;
    public int order;

    /// <summary>What runs comes first, then what begins earlier, then by order.</summary>
    public int CompareTo(AniversaryActivity? other)
    {
        if (other == null) return -1;
        if (type == other.type) return 0;
        int result = 0;
        // Both times are needed here. If one is missing, the running state and the dates are left
        // out and order decides.
        if (time != null && other.time != null)
        {
            // The sides are swapped on purpose, because false sorts before true. If this event
            // runs and the other does not, false.CompareTo(true) gives -1 and this one comes
            // first.
            result = LocalPlayerDatabase.IsDuringActivity(other.time).CompareTo(LocalPlayerDatabase.IsDuringActivity(time));
            // Reached when both run or neither does: a beginDate of 1000 comes before one of 2000.
            if (result == 0) result = time.beginDate.CompareTo(other.time.beginDate);
        }
        // Settles equal begins as well as a missing time; the smaller order comes first.
        if (result == 0) result = order.CompareTo(other.order);
        // The end is the last tie-break, and the earlier one comes first. The times are checked
        // again because a result of 0 can also come from entries without a time, which then stay
        // equal.
        return result != 0 || time == null || other.time == null ? result : time.endDate.CompareTo(other.time.endDate);
    }
}

/*
 * Declares the messages for starting a game, following the state of matchmaking, cancelling it and
 * collecting rewards, with the data types nested in their answers. Each request names its response
 * through the type argument of HttpRequestCommon, and its MessageID number identifies the message.
 * Nearly all of it is plain fields; the exception is BoxItemInfo, which works out the state of a
 * chest from one stored end time and the current clock.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30003)]
public class HttpRequestGameRewards : HttpRequestCommon<HttpResponseGameRewards>;

/// <summary>
/// Answers both HttpRequestGameRewards and HttpRequestSingleGameRewards, so a field changed here
/// affects the reward handling of both requests. Nested objects and arrays are null until filled.
/// </summary>
public class HttpResponseGameRewards : HttpResponseBase
{
    public int rewardCoins, newGrade;
    public LevelInfo newLevelInfo;
    public int addExp, leftRoundTdy;
    public MedalHisInfo[] medalHisInfos;
    public bool gradeUpLocked, gradeUpLockedInEvening;
    public int gradeNotDown;
    public UpGradeInfo[] upgradeInfos;
    public BoxItemInfo box;
    public bool win;
    public int point, newBRScores;
    public BRAwardInfo firstAward;
    public UpGradeInfo BRUpgradeInfo;
    public string teamReplayKey;
    public int officialScore, officialPlayedCount;
}

/// <summary>
/// Carries ICanWait, as HttpRequestSingleGameRewards does and the other requests here do not. Keep
/// the interface when the class is copied or split, since code that tests for it would otherwise
/// treat the request differently.
/// </summary>
[MessageID(30007)]
public class HttpRequestStartGame : HttpRequestCommon<HttpResponseStartGame>, ICanWait
{
    public uint followID;
    public int join, playMode, areaID, teamID, teamNum;
    public string teamAuthKey;
    public int teamAuthTime, customRoomID, teamOrderID;
}

/// <summary>
/// Holds members and teamMembers as two separate arrays of the same element type, so the compiler
/// will not notice if one is used for the other.
/// </summary>
public class HttpResponseStartGame : HttpResponseBase
{
    public string gameAuthKey, gameAuthKeyV2, udpLoginAuthKey;
    public uint udpLoginAuthExpire, time, followID;
    public int roomGradeId, playerRoomGradeId, playerGrade, needWarning;
    public AreaIP areaIP;
    public int teamOrderID;
    public JackpotInfo jackpotInfo;
    public string sugarInfoList, skillList;
    public InGameSkinInfo inGameSkinInfo;
    public string buffs, messSkillInfo;
    public InGameResourceInfo res;
    public InGameCustomRoomInfo customRoomInfo;
    public TeamMemInfo[] members;
    public BRSkillInfo[] brSkills;
    public TeamMemInfo[] teamMembers;
    public int mapCfgId;
    public SpecialGameType specType;
    public int capTime, UMType, portKcp;
}

[MessageID(30025)]
public class HttpRequestExistGame : HttpRequestCommon<HttpResponseExistGame>;

public class HttpResponseExistGame : HttpResponseBase
{
    public int gameMode, matchMode, specialType;
}

/// <summary>
/// Expects only HttpResponseBase back, so the answer brings no data of its own to read.
/// </summary>
[MessageID(30140)]
public class HttpRequestReportInfiniteMode : HttpRequestCommon<HttpResponseBase>
{
    public float time;
    public int score, kill;
}

[MessageID(31019)]
public class HttpRequestSingleMatchStatus : HttpRequestCommon<HttpResponseSingleMatchStatus>
{
    public uint[] roleIDs;
    public int areaID;
}

public class HttpResponseSingleMatchStatus : HttpResponseBase
{
    public int time, matched, total, interval;
    public GameMatchInfo[] heads;
    public uint[] cancelRoleIDs;
}

[MessageID(31020)]
public class HttpRequestSingleMatchCancel : HttpRequestCommon<HttpResponseSingleMatchCancel>
{
    public int areaID;
}

public class HttpResponseSingleMatchCancel : HttpResponseBase
{
    public bool isSucc;
}

/// <summary>
/// Sends the result figures of a game and gets the same response type as HttpRequestGameRewards,
/// which lets one reader handle both answers.
/// </summary>
[MessageID(31050)]
public class HttpRequestSingleGameRewards : HttpRequestCommon<HttpResponseGameRewards>, ICanWait
{
    public int lengthRank;
    public int[] cups;
    public int kill, length, eat, destroyLength;
    public bool mvp;
    public int gameOverID;
}

[MessageID(31280)]
public class HttpRequestGamePlayInfo : HttpRequestCommon<HttpResponseGamePlayInfo>
{
    public int mode, specType;
}

/// <summary>
/// Inherits its fields from ModePageInfo, so a change to that type also changes this message.
/// </summary>
public class HttpResponseGamePlayInfo : ModePageInfo;

[MessageID(31281)]
public class HttpRequestGamePlayMatchStatus : HttpRequestCommon<HttpResponseGamePlayMatchStatus>
{
    public int mode, specType, areaID;
}

public class HttpResponseGamePlayMatchStatus : HttpResponseBase
{
    public uint roomId;
    public bool isCancel;
    public string cancelRoleName;
    /// <summary>
    /// waitingMS starts at 1000, so an answer that leaves it unset still has a wait above zero;
    /// matched and total start at zero.
    /// </summary>
    public int matched, total, waitingMS = 1000;
}

[MessageID(31282)]
public class HttpRequestGamePlayMatchCancel : HttpRequestCommon<HttpResponseGamePlayMatchCancel>
{
    public int mode, specType, areaID;
}

public class HttpResponseGamePlayMatchCancel : HttpResponseBase
{
    public uint roomId;
    public bool success;
}

[MessageID(31283)]
public class HttpRequestGamePlayAward : HttpRequestCommon<HttpResponseGamePlayAward>
{
    public int mode, specType;
}

public class HttpResponseGamePlayAward : HttpResponseBase
{
    public GamePlayAwardInfo[] items;
}

/// <summary>
/// Names one award by index within a mode and specType. The answer lists plain ItemInfo objects,
/// without the target, score and status that GamePlayAwardInfo adds around an award.
/// </summary>
[MessageID(31284)]
public class HttpRequestReceiveGamePlayAward : HttpRequestCommon<HttpResponseReceiveGamePlayAward>
{
    public int mode, specType, index;
}

public class HttpResponseReceiveGamePlayAward : HttpResponseBase
{
    public ItemInfo[] items;
}

public class AreaIP
{
    public string ip;
    public int areaID, port, portUdp, room;
}

public class BRAwardInfo
{
    public ItemInfo[] items;
    public int cur, total;
}

/// <summary>
/// Describes a chest whose state is derived from cdEndTimestamp rather than stored. With an end of
/// 1000 and a clock of 940, LeftTime is 60 and Unlocking is true; at 1000 LeftTime is 0 and CanOpen
/// is true. The clock is read again on each access, so the answers change over time without a field
/// being set.
/// </summary>
public class BoxItemInfo
{
    public int boxPosition, boxID, cdEndTimestamp;

    /// <summary>
    /// Zero marks a chest with no countdown. Both other flags test this first, because LeftTime for
    /// an end of 0 is far below zero and would otherwise make the chest look ready to open.
    /// </summary>
    public bool isActive => cdEndTimestamp != 0;
    public bool Unlocking => isActive && LeftTime > 0;
    /// <summary>
    /// Includes zero, so an active chest moves from Unlocking to CanOpen with no gap at the moment
    /// the countdown ends.
    /// </summary>
    public bool CanOpen => isActive && LeftTime <= 0;
    /// <summary>Negative once the chest can be opened.</summary>
    public int LeftTime => cdEndTimestamp - UtcTimeStamp.Now;
}

public class InGameResourceInfo
{
    public int[] clothIDs, wingIDs, tailPipeIDs, hangWidgetIDs, skinIDs, decorationIDs, bodyIDs, skillSkinIDs;
}

public class MedalHisInfo
{
    public int medalType, seasonAvg, seasonHis, his;
}

public class TeamMemInfo
{
    public uint roleID;
    public string name;
    public int orderID;
}

public class UpGradeInfo
{
    public int[] ids, requireValues;
    public bool completed;
    public int[] times;
}

public class GameMatchInfo
{
    public uint roleID;
    public string icon;
    public int headBox;
    public bool isNPC;
    public HeadInfo headInfo;
}

public class GamePlayAwardInfo
{
    public ItemInfo award;
    public int target, currentScore, status;
}

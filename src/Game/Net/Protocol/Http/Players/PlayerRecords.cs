/*
 * Defines the messages for player profiles, assets, relations, titles and dress level awards, with
 * the item records that the replies hold. HttpResponsePlayerInfo is the full picture of a player,
 * and HttpResponseAssetsInfo repeats many of its fields, so a new kind of item may have to be
 * added to both. Item records that can run out store a raw time stamp and work out the rest on
 * reading through Expiry.Left. SkinInfo reaches further: its SkillID consults LocalPlayerDatabase
 * and LocalResources, and may write to the record.
 */
using Game;
using LightNet;

namespace GameMessages;

[MessageID(30002)]
public class HttpRequestPlayerInfo : HttpRequestCommon<HttpResponsePlayerInfo>
{
    /// <summary>
    /// Read when the request is created, not when it is sent. A request made before the role ID is
    /// known, or kept across a change of role, still holds the old value, so create a new one for
    /// each use.
    /// </summary>
    public uint requestRoleID = LocalDataCenter.MyRoleID;

    /// <summary>The player leaves the match by choice, and won't come back to it.</summary>
    public bool leavesMatch;
}

public class HttpResponsePlayerInfo : HttpResponseBase
{
    public PlayerPublicInfo publicInfo;
    public string phone;
    /// <summary>
    /// Only matchMode has a starting value of its own, -1; the others start at 0. This lets a
    /// caller tell a mode of 0 from one that was not set.
    /// </summary>
    public int gold, diamonds, gogok, refinedGold, sambucus, gradeRank, trophyCount, trophyRank, historyScore, scoreRank,
        killCount, killRank, maxContinueKill, championCount, championRank, serverOverDayTimeStamp, inGamePlayMode,
        specialType, matchMode = -1;
    public SkinInfo[] skinsOwned;
    /// <summary>
    /// Starts empty, so it can be looped over before anything is set. The other arrays here start
    /// as null and need a check.
    /// </summary>
    public BodyInfo[] bodysOwned = [];
    public ItemInfo[] renewTicketOwned;
    public ClothInfo[] clothOwned;
    public ItemInfo[] clothMaterialOwned;
    public HeadBoxInfo[] headBoxesOwned;
    public BubbleBoxMsgInfo[] bubbleBoxesOwned;
    public int currentBubbleBox;
    public SkinInfo currentSkin;
    public int currentCloth;
    public SkinRelation[] skinRelation;
    public OrnamentInfo[] ornaments;
    public PendantInfo[] pendants;
    public TailPipeMsgInfo[] tailPipes;
    public WingsMsgInfo[] wings;
    public EmotionsInfo[] emotionOwned;
    public HeadIconsInfo[] headIconOwned;
    public int audioPlayNum;
    public VisitorInfo visitorInfo;
    public AudioUploadInfo mySpaceAudio;
    public SkinPieceInfo[] skinsOwnedPiece;
    public int followNum, fansNum, friendNum, flowerTotalNum, flowerWeekNum, flowerSenderNum, flowerSenderWeekNum,
        firstChargeStatus;
    public double sugarBean;
    public string description;
    public int levelRank, bestGrade, goldNum, silverNum, copperNum, bestOverall, bestOverallProbability, topScorer;
    public double jackpotWinningRatio;
    public int sugarBeanMostWin, teamplayWinningTimes, teamplayWinningProbability, teamplayBestTimes, teamplayBestProbability,
        battleRoyaleTimes, battleRoyaleProbability;
    public bool isRealName;
    public int curUnionID, curUnionGrade;
    public string curUnionIcon, curUnionName;
    public int totalGiftValue, weekGiftValue, charmValue, charmLocalRank, totalReceiveGiftValue, totalReceiveGiftCount,
        totalGiftGiver, weekReceiveGiftValue, weekGiftGiver;
    public bool isClothOpen;
    public int normalHornNum, unionRecruitHornNum;
    public bool monthSaleBuyed;
    public int royaleTicketValue, pTokenExp, season;
    public string seasonName;
    public int[] showTitleIds;
    public TitleServerData[] titles;

    /// <summary>
    /// The copy is shallow. Assigning a field on it, such as gold or a whole array, leaves the
    /// source alone, but the arrays and records inside are shared: changing skinsOwned[0].level in
    /// the copy changes it in the source too.
    /// </summary>
    public HttpResponsePlayerInfo Copy() => (HttpResponsePlayerInfo)MemberwiseClone();
}

[MessageID(30011)]
public class HttpRequestResetSexAge : HttpRequestCommon<HttpResponseResetSexAge>
{
    public int sex, age;
}

public class HttpResponseResetSexAge : HttpResponseBase
{
    /// <summary>
    /// Both values come back in the reply, so the caller can store what the server answered instead
    /// of what it asked for.
    /// </summary>
    public int sex, age;
}

[MessageID(30018)]
public class HttpRequestRelationCount : HttpRequestCommon<HttpResponseRelationCount>
{
    public uint requestRoleID = LocalDataCenter.MyRoleID;
}

public class HttpResponseRelationCount : HttpResponseBase
{
    public int followNum, fansNum, friendNum, flowerTotalNum, flowerWeekNum, flowerSenderNum, flowerSenderWeekNum,
        totalReceiveGiftCount, subscribedNum, CPNum;
}

[MessageID(30019)]
public class HttpRequestBatchPlayerInfo : HttpRequestCommon<HttpResponseBatchPlayerInfo>
{
    public uint[] requestedRoleID;
}

public class HttpResponseBatchPlayerInfo : HttpResponseBase
{
    /// <summary>
    /// The role IDs are repeated beside the data, so a caller can look up a player by ID without
    /// keeping the request. The arrays are separate, and nothing here makes their lengths agree.
    /// </summary>
    public uint[] requestedRoleID;
    public PlayerPublicInfo[] info;
    public int[] status, gameMode, subMode;
}

[MessageID(30033)]
public class HttpRequestSeasonRecords : HttpRequestCommon<HttpResponseSeasonRecords>
{
    public uint playerID;
    public int startID, endID;
}

public class HttpResponseSeasonRecords : HttpResponseBase
{
    public SeasonRecordInfo[] seasonRecords;
}

[MessageID(30057)]
public class HttpRequestBatchHeadInfo : HttpRequestCommon<HttpResponseBatchHeadInfo>
{
    public uint[] roleIDs;
}

public class HttpResponseBatchHeadInfo : HttpResponseBase
{
    public HeadInfo[] heads;
}

[MessageID(30064)]
public class HttpRequestAssetsInfo : HttpRequestCommon<HttpResponseAssetsInfo>;

/// <summary>
/// Most fields have the names and types of those in HttpResponsePlayerInfo, but the two classes
/// share no base for them, so a value must be carried over field by field. Some exist only here,
/// among them ghostSkinOwned, useTitleId and charmLevel.
/// </summary>
public class HttpResponseAssetsInfo : HttpResponseBase, IPartialRecord
{
    public int gold, diamonds;
    public double sugarBean;
    public SkinInfo[] skinsOwned;
    public SkinInfo currentSkin;
    public int currentCloth;
    public SkinPieceInfo[] skinsOwnedPiece;
    public OrnamentInfo[] ornaments;
    public PendantInfo[] pendants;
    public WingsMsgInfo[] wings;
    public TailPipeMsgInfo[] tailPipes;
    public HeadBoxInfo[] headBoxesOwned;
    public BubbleBoxMsgInfo[] bubbleBoxesOwned;
    public EmotionsInfo[] emotionOwned;
    public HeadIconsInfo[] headIconOwned;
    public AudioUploadInfo mySpaceAudio;
    public ItemInfo[] renewTicketOwned;
    public ClothInfo[] clothOwned;
    public ItemInfo[] clothMaterialOwned;
    public int charmLevel, charmValue, charmLocalRank, charmRank, totalReceiveGiftCount;
    public bool isClothOpen;
    public int gogok, refinedGold, sambucus, royaleTicketValue, pTokenExp, season;
    public string seasonName;
    /// <summary>
    /// Has no starting value here, unlike the field of this name in HttpResponsePlayerInfo, so it
    /// is null until set.
    /// </summary>
    public BodyInfo[] bodysOwned;
    public int[] showTitleIds;
    public int useTitleId;
    public TitleServerData[] titles;
    public GhostSkin[] ghostSkinOwned;
}

[MessageID(30410)]
public class HttpRequestChangeDescription : HttpRequestCommon<HttpResponseBase>
{
    public string description;
}

[MessageID(30503)]
public class HttpRequestOpenMySpace : HttpRequestCommon<HttpResponseOpenMySpace>;

public class HttpResponseOpenMySpace : HttpResponseBase
{
    public VisitorInfo visitorInfo;
}

[MessageID(30504)]
public class HttpRequestPlayerDetaiInfo : HttpRequestCommon<HttpResponsePlayerDetaiInfo>
{
    public uint requestRoleID = LocalDataCenter.MyRoleID;
}

/// <summary>
/// Inherits the photo arrays, roleID and stickID, so one reply fills both the photos and the
/// details of a player. A field added to HttpResponsePhotoList turns up here as well.
/// </summary>
public class HttpResponsePlayerDetaiInfo : HttpResponsePhotoList
{
    public int audioPlayNum;
    public AudioUploadInfo mySpaceAudio;
    public string description;
    public int gamePlayMode;
    public SkinRelation curDressInfo;
    public int curClothID;
}

[MessageID(30505)]
public class HttpRequestChangeLabel : HttpRequestCommon<HttpResponseBase>
{
    /// <summary>
    /// Starts at 0 and not at the player's own ID, unlike the field of this name in
    /// HttpRequestPlayerInfo, so the caller must set it.
    /// </summary>
    public uint requestRoleID;
    public string label;
}

[MessageID(30870)]
public class HttpRequestDressLevelAwards : HttpRequestCommon<HttpResponseDressLevelAwards>;

public class HttpResponseDressLevelAwards : HttpResponseBase
{
    public int[] canReceiveLevels;
}

[MessageID(30871)]
public class HttpRequestReceiveDressLevelAwards : HttpRequestCommon<HttpResponseReceiveDressLevelAwards>
{
    public int level;
}

public class HttpResponseReceiveDressLevelAwards : HttpResponseBase
{
    public ItemInfo[] awards;
}

[MessageID(30872)]
public class HttpRequestDressLevelRanksNearMe : HttpRequestCommon<HttpResponseDressLevelRanksNearMe>;

public class HttpResponseDressLevelRanksNearMe : HttpResponseBase
{
    public RankMsgInfo[] ranks;
}

[MessageID(30930)]
public class HttpRequestPlayerOnlineStatus : HttpRequestCommon<HttpResponsePlayerOnlineStatus>
{
    public uint requestID;
    public int isOpenSpace;
}

public class HttpResponsePlayerOnlineStatus : HttpResponseBase
{
    public int onlineStatus;
}

[MessageID(31400)]
public class HttpRequestGetTitleInfos : HttpRequestCommon<HttpResponseTitleInfos>
{
    public uint requestRoleID = LocalDataCenter.MyRoleID;
}

public class HttpResponseTitleInfos : HttpResponseBase
{
    public TitleServerData[] titles;
}

[MessageID(31401)]
public class HttpRequestUseTitle : HttpRequestCommon<HttpResponseBase>
{
    public int id, index, type;
}

public class AudioUploadInfo
{
    public uint timeSec;
    public string uploadUrl;
}

public class BodyInfo
{
    /// <summary>
    /// Only expiredTimeStamp starts at -1. In most of the item records below the stamp starts at 0,
    /// so a record made by hand does not mean the same in each class.
    /// </summary>
    public int bodyID, expiredTimeStamp = -1;
    /// <summary>
    /// Worked out on each read and not stored, so a new time stamp shows at once.
    /// </summary>
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class BubbleBoxMsgInfo
{
    public int id, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
    /// <summary>
    /// Goes by the result of Expiry.Left, while isExpired reads the stamp itself. The two are
    /// worked out apart, so a change to the meaning of a stamp has to be made for both.
    /// </summary>
    public bool isValid => expiredTimeLeft != 0;
    /// <summary>
    /// A stamp of 0 counts as expired and a negative one as not expired. A positive stamp expires
    /// only once the time has passed it: with 1000 the answer is false at 1000 and true at 1001.
    /// </summary>
    public bool isExpired => expiredTimeStamp == 0 || expiredTimeStamp > 0 && UtcTimeStamp.Now > expiredTimeStamp;
}

public class ClothInfo
{
    public int clothID, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class EmotionsInfo
{
    public int id, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class GhostSkin
{
    public int id, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class HeadBoxInfo
{
    public int id, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class HeadIconsInfo
{
    public int id, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class OrnamentInfo
{
    public int ornamentID, count;
}

public class PendantInfo
{
    public int pendantID, skillID, expiredTimeStamp;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);
}

public class SeasonRecordInfo
{
    public int grade, rank;
    public double betterThan;
    public int endTime, seasonID;
}

/// <summary>
/// A record of one skin whose SkillID is more than a plain read. When skillID is 0 and the trial
/// conditions hold, it finds the skin's row, stores the row's skill in skillID and returns it;
/// later reads then return the stored number without a lookup. If there is no row the value stays
/// 0, and the next read looks again.
/// </summary>
public class SkinInfo
{
    public int skinID, expiredTimeStamp, skillID, level, remainingTimes;
    public int expiredTimeLeft => Expiry.Left(expiredTimeStamp);

    /// <summary>The skill of this skin. A skin on trial has the skill of its row while the trial lasts.</summary>
    public int SkillID => skillID == 0 && OnTrial ? skillID = LocalResources.SkinTable.Find(skinID)?.SkillID ?? 0 : skillID;

    /// <summary>
    /// Asked only while skillID is 0. It needs the settings, a best grade that reaches the unlock
    /// grade, a running activity and a skin that belongs to it. With an unlock grade of 10, a best
    /// grade of 10 passes and 9 does not. A missing PlayerInfo makes the comparison false, so no
    /// trial is granted before the player's data is there.
    /// </summary>
    bool OnTrial => LocalPlayerDatabase.Settings is { } settings && LocalPlayerDatabase.PlayerInfo?.bestGrade >= settings.ExSkinsUnlockGrade
        && LocalPlayerDatabase.IsDuringActivity(settings.ExperienceSkinsTime) && LocalPlayerDatabase.IsTimeLimitActivitySkin(skinID);
}

public class SkinPieceInfo
{
    public int skinID, pieceNum;
}

public class SkinRelation
{
    public int skinID, ornamentID, pendantID, wingsID, tailPipeID, bodyID;
}

public class TailPipeMsgInfo
{
    public int tailPipeID;
}

/// <summary>
/// Derives from HttpResponseBase although the replies above hold it as an array element, so it also
/// has the members of a reply.
/// </summary>
public class TitleServerData : HttpResponseBase
{
    public int id, expiredTS = -1;
    public int expiredTimeLeft => Expiry.Left(expiredTS);
}

public class VisitorInfo
{
    public int today, yestoday, total;
}

public class WingsMsgInfo
{
    public int wingsID;
}

/*
 * Declares the requests and answers for the special modes: their pages, joining and cancelling a
 * match alone or as a team, tasks, ranks, skills with their skins, and card bags. A request
 * extends HttpRequestCommon with its answer as the type argument, and Sign fills in the sender
 * before it goes out. Requests that only need a yes or no are answered by HttpResponseBase itself,
 * so errorCode is their whole result. For a team, separate requests start the match, ask for its
 * progress and fetch the room's server. The only logic is in BRSkillSkin, which works out on each
 * read whether a skin is still valid.
 */
using LightNet;

namespace GameMessages;

/// <summary>What the page of a special mode shows.</summary>
public class ModePageInfo : HttpResponseBase
{
    public int[] skills;
    public MessAwardInfo[] awards;
    public string rule;
}

[MessageID(30450)]
public class HttpRequestMessInfo : HttpRequestCommon<HttpResponseMessInfo>
{
    public int isGameOver;
}

/// <summary>
/// Adds nothing to ModePageInfo, as do the answers to 30451, 30452 and 31235, so a field added to
/// that base reaches all four pages at once.
/// </summary>
public class HttpResponseMessInfo : ModePageInfo;

[MessageID(30451)]
public class HttpRequestSkillMessInfo : HttpRequestCommon<HttpResponseSkillMessInfo>;

public class HttpResponseSkillMessInfo : ModePageInfo;

[MessageID(30452)]
public class HttpRequestTeamBRInfo : HttpRequestCommon<HttpResponseTeamBRInfo>;

public class HttpResponseTeamBRInfo : ModePageInfo;

[MessageID(30470)]
public class HttpRequestBattleRoyale : HttpRequestCommon<HttpResponseBattleRoyale>
{
    public int grade, areaID, specType;
}

public class HttpResponseBattleRoyale : HttpResponseBase
{
    public uint roomId;
    public int waitingMS, waitingCount, totalCount;
}

[MessageID(30471)]
public class HttpRequestBattleRoyaleCancelMatch : HttpRequestCommon<HttpResponseBattleRoyaleCancelMatch>
{
    /// <summary>
    /// The same three fields as in HttpRequestBattleRoyale. The two objects are not linked, so a
    /// caller has to keep the values it joined with in order to send them again.
    /// </summary>
    public int grade, areaID, specType;
}

public class HttpResponseBattleRoyaleCancelMatch : HttpResponseBase
{
    public uint roomId;
    public bool success;
}

[MessageID(30474)]
public class HttpRequestExitTeamBRRoom : HttpRequestCommon<HttpResponseBase>
{
    public int specType;
}

/// <summary>
/// The bare HttpResponseBase that answers it has no room and no progress. Those are in
/// HttpResponseTeamBRMatchStatus, which takes a separate HttpRequestTeamBRMatchStatus.
/// </summary>
[MessageID(30475)]
public class HttpRequestTeamBattleRoyale : HttpRequestCommon<HttpResponseBase>
{
    public int areaID;
    public uint[] teamMems;
    public int teamID, specType;
}

[MessageID(30476)]
public class HttpRequestTeamBRCancelMatch : HttpRequestCommon<HttpResponseTeamBRCancelMatch>
{
    public int areaID, teamID, specType;
}

public class HttpResponseTeamBRCancelMatch : HttpResponseBase
{
    public uint roomId;
    public bool success;
}

[MessageID(30477)]
public class HttpRequestTeamBRServer : HttpRequestCommon<HttpResponseTeamBRServer>
{
    public int teamID, areaID, specType;
}

public class HttpResponseTeamBRServer : HttpResponseBase
{
    public string ip;
    public int port, time;
    /// <summary>
    /// Not the authKey of the request: that one is taken from the login by Sign, while this one
    /// arrives with the answer, beside the address it belongs to.
    /// </summary>
    public string roomAuthKey;
    public int teamID;
}

[MessageID(30478)]
public class HttpRequestTeamBRMatchStatus : HttpRequestCommon<HttpResponseTeamBRMatchStatus>
{
    public int areaID, teamID, specType;
}

public class HttpResponseTeamBRMatchStatus : HttpResponseBase
{
    public uint roomId;
    public bool isCancel;
    /// <summary>
    /// Null unless it was assigned, so look at isCancel before showing it.
    /// </summary>
    public string cancelRoleName;
    public int matched, total;
}

[MessageID(30479)]
public class HttpRequestTeamBRInvite : HttpRequestCommon<HttpResponseBase>
{
    public int teamID;
    public uint[] roleIDs;
    public int specType;
}

[MessageID(31100)]
public class HttpRequestRoyaleTaskInfo : HttpRequestCommon<HttpResponseRoyaleTaskInfo>;

public class HttpResponseRoyaleTaskInfo : HttpResponseBase
{
    public RoyaleTaskInfo[] tasks;
}

[MessageID(31101)]
public class HttpRequestRoyaleRankInfo : HttpRequestCommon<HttpResponseRoyaleRankInfo>;

public class HttpResponseRoyaleRankInfo : HttpResponseBase
{
    public RankMsgInfo[] ranks;
}

[MessageID(31102)]
public class HttpRequesReceiveMessTaskAward : HttpRequestCommon<HttpResponseBase>
{
    public int taskID;
}

[MessageID(31103)]
public class HttpRequesSpaceRoyaleInfos : HttpRequestCommon<HttpResponseSpaceRoyaleInfos>
{
    /// <summary>
    /// Names the player who is asked about. The inherited roleID cannot do so, since Sign sets it
    /// to the local player's id.
    /// </summary>
    public uint reqRoleID;
}

public class HttpResponseSpaceRoyaleInfos : HttpResponseBase
{
    /// <summary>
    /// The four probability fields are ints like the rest, so a fraction such as 0.5 cannot be held
    /// here without being scaled or rounded first.
    /// </summary>
    public int singleReachingConditions, teamReachingConditions, battleRoyaleScores, historyBattleRoyaleScores, rankNum,
        singleRoyaleWinCount, teamRoyaleWinCount, teamRoyaleWinProbability, singleRoyaleWinProbability, teamRoyaleMvp,
        teamRoyaleRescue, teamRoyalePickingSkills, singleRoyalePickingSkills, teamRoyaleHitSkillsProbability,
        singleRoyaleHitSkillsProbability, teamRoyaleKill, singleRoyaleKill, teamRoyaleRank, singleRoyaleRank, teamValue1,
        teamValue2, teamValue3, teamValue4, teamValue5, singleValue1, singleValue2, singleValue3, singleValue4, singleValue5;
}

[MessageID(31104)]
public class HttpRequesBRSkills : HttpRequestCommon<HttpResponseBRSkills>;

public class HttpResponseBRSkills : HttpResponseBase
{
    public BRSkillItem[] brSkills;
    /// <summary>
    /// Each BRSkillItem has a field of the same name, so an answer holds one such entry per skill
    /// and this one besides. Take care which of them is read.
    /// </summary>
    public ItemInfo brSkillPiece;
}

[MessageID(31105)]
public class HttpRequesBRSkillUp : HttpRequestCommon<HttpResponseBRSkillUp>
{
    public int id;
}

public class HttpResponseBRSkillUp : HttpResponseBase
{
    /// <summary>
    /// One item, not the array that HttpResponseBRSkills gives, so a caller that keeps the whole
    /// list has to replace the matching entry itself.
    /// </summary>
    public BRSkillItem brSkillItem;
    public ItemInfo brSkillPiece;
}

[MessageID(31106)]
public class HttpRequesUseBRSkill : HttpRequestCommon<HttpResponseUseBRSkill>
{
    public int id, skin;
}

public class HttpResponseUseBRSkill : HttpResponseBase
{
    public BRSkillItem brSkillItem;
}

[MessageID(31107)]
public class HttpRequestBRCardBagShop : HttpRequestCommon<HttpResponseBRCardBagShop>;

public class HttpResponseBRCardBagShop : HttpResponseBase
{
    public BRCardBag[] cardBags;
}

[MessageID(31108)]
public class HttpRequestBuyBRCardBag : HttpRequestCommon<HttpResponseBuyBRCardBag>
{
    public int count, costType;
}

public class HttpResponseBuyBRCardBag : HttpResponseBase
{
    public ItemInfo[] rewards;
    public int[] doubleIndex;
}

[MessageID(31235)]
public class HttpRequestBioInfo : HttpRequestCommon<HttpResponseBioInfo>;

public class HttpResponseBioInfo : ModePageInfo;

[MessageID(31236)]
public class HttpRequestBioMatch : HttpRequestCommon<HttpResponseBioMatchStatus>
{
    public int areaID;
}

/// <summary>
/// Like HttpResponseTeamBRMatchStatus but without cancelRoleName: it can tell that a match was
/// cancelled, not by whom.
/// </summary>
public class HttpResponseBioMatchStatus : HttpResponseBase
{
    public uint roomId;
    public bool isCancel;
    public int matched, total;
}

[MessageID(31237)]
public class HttpRequestBioCancelMatch : HttpRequestCommon<HttpResponseBioCancelMatch>
{
    public int areaID;
}

public class HttpResponseBioCancelMatch : HttpResponseBase
{
    public uint roomId;
    public bool success;
}

public class MessAwardInfo
{
    public int boxID, currentRound, totalRound, awardType;
}

public class RoyaleTaskInfo
{
    public int taskID, state, progress, total;
    public ItemInfo itemInfo;
}

public class BRSkillItem
{
    public int id, lvl;
    public ItemInfo brSkillPiece;
    public int skin;
    public BRSkillSkin[] owned;
}

public class BRSkillSkin
{
    public int id, expiredTS;
    /// <summary>
    /// Nothing is stored: each read passes expiredTS to Expiry.Left again, so a new expiredTS shows
    /// at once.
    /// </summary>
    public int expiredTSLeft => Expiry.Left(expiredTS);
    /// <summary>
    /// Any result but 0 counts as valid, a negative one included: 120 gives true, 0 gives false.
    /// Reading it calls Expiry.Left anew, so keep the result if one decision needs it twice.
    /// </summary>
    public bool isValid => expiredTSLeft != 0;
}

public class BRCardBag
{
    public int singleCost, multiCost, buyed, limited, ticketCount, freeCount;
}

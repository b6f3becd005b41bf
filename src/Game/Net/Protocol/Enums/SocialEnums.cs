/*
 * Numbers the social side: chat, follows, presence, photos, rankings, red packets and unions. The
 * values stand for single choices and not for bits, even where they look like sums. Several enums
 * give 0 to an ordinary state, so an unset field passes for that state.
 */
namespace GameMessages;

public enum AudioTypes
{
    Space = 0, Chat = 1,
}

public enum ChatType
{
    /// <summary>
    /// A CustomChat whose chatType is never set counts as NORMAL.
    /// </summary>
    NORMAL = 0, JOIN_UNION = 1, EXIT_UNION = 2, CHANGE_UNION_LEADER = 3, NEW_PICTURE = 4, NEW_GRADE = 5, NEW_SKIN = 6,
    UNION_TEAM_INVITE = 7, TURNTABLE_AWARD = 8, NEW_FEELING = 9, NEW_VOICE = 10, REDPACKET = 11, UNION_MATCH = 12,
    UNION_IMPEACH = 13, UNION_DISBAND = 14, UNION_RECRUIT = 15, EMOTION = 16,
}

public enum FollowType
{
    /// <summary>
    /// Not bits: SUBSCRIBE, 5, would pass a bit test for both UNIONMEMBER, 4, and FOLLOW, 1.
    /// </summary>
    NONE = 0, FOLLOW = 1, FANS = 2, FRIENDS = 3, UNIONMEMBER = 4, SUBSCRIBE = 5, CP = 6, FOLLOWNOTFRIEND = 7,
    FANSNOTFRIEND = 8,
}

public enum HeadBoxType
{
    /// <summary>
    /// AnimactionEffect, 3, is the sum of Animaction and Effect, but EffectNoImage, 4, does not
    /// contain the 2 of Effect, so a bit test for effects would miss it.
    /// </summary>
    Default = 0, Animaction = 1, Effect = 2, AnimactionEffect = 3, EffectNoImage = 4,
}

public enum HornType
{
    None = 0, Normal = 1, UnionRecruit = 2,
}

public enum MessageMarkType
{
    Like = 1, SetTop = 2, CancelTop = 3, Delete = 4, OpenMore = 5,
}

public enum OnlineStatus
{
    OFFLINE = 0, ONLINE = 1, INGAME = 2,
}

/// <summary>Why a player's card or space is opened.</summary>
public enum OpenPlayerPublicType
{
    None = 0, FlowerStatusTip = 3, ChatStatusTips = 4, SendFlower = 5, VisitorsTip = 6,
}

public enum PhotoReviewState
{
    /// <summary>
    /// InReview is 0, so a photo without a state counts as not yet reviewed.
    /// </summary>
    InReview = 0, Rejected = 1, Passed = 2,
}

public enum PictureType
{
    RECHARGE_FEEDBACK = 1, WIN_DUVIZID_LOGOFF = 4,
}

public enum RankType
{
    /// <summary>
    /// The period cannot be computed from the number: day, week and all are 1, 7 and 2 for CHAMPING
    /// and 5, 9 and 6 for KILL, but 13, 14 and 15 for FANS. A panel with tabs for the periods has
    /// to name each value.
    /// </summary>
    CHAMPING_DAY_RANK = 1, CHAMPING_WEEK_RANK = 7, CHAMPING_ALL_RANK = 2, LENGTH_DAY_RANK = 3, LENGTH_WEEK_RANK = 8,
    LENGTH_ALL_RANK = 4, KILL_DAY_RANK = 5, KILL_WEEK_RANK = 9, KILL_ALL_RANK = 6, GRADE_CUP_RANK = 11, GRADE_LAST_RANK = 12,
    FANS_DAY_RANK = 13, FANS_WEEK_RANK = 14, FANS_ALL_RANK = 15, FLOWER_DAY_RANK = 16, FLOWER_WEEK_RANK = 17,
    FLOWER_ALL_RANK = 18, MATCH_DAY_RANK = 25, MATCH_ALL_RANK = 26, MATCH_FAMOUS_RANK = 28, JACKPOT_BEAN_RANK = 29,
    JACKPOT_WIN_RANK = 30, GRADE_HIS_BEST_RANK = 31, FLOWER_STATE_RANK = 32, GRADE_RANK = 100, MVP_RANK = 101,
    SKIN_RANK = 103, SEND_GIFT_RANK = 104, RECEIVE_GIFT_RANK = 105, MESS_RANK = 106, KILL_RANK = 107, FLOWER_RANK = 108,
    FANS_RANK = 109, MESS_RANK_GROUP = 110, MESS_RANK_MVP = 111, MESS_RANK_SKILL = 112, MESS_RANK_FIREBALL = 113,
    MESS_RANK_BAT = 114, MESS_RANK_BOMB = 115, UNION_RANK = 120, UNION_MATCH_RANK = 121, HOME_LAND_SOCIAL_RANK = 200,
    HOME_LAND_GLOBAL_RANK = 201, MESS_GRAGE_RANK = 301, OFFICIAL_COMPETITION = 401, OFFICIAL_COMPETITION_KILL_RANK = 402,
    OFFICIAL_COMPETITION_DESTROY_RANK = 403, OFFICIAL_COMPETITION_LENGTH_RANK = 404, OFFICIAL_COMPETITION_EAT_RANK = 405,
    CAMP_AGAINST_RANK_RED = 500, CAMP_AGAINST_RANK_BLUE = 501, UNION_MATCH_KING_GAME_RANK = 601,
    UNION_MATCH_NORMAL_GAME_RANK = 602,
}

public enum RecommendType
{
    Glamour = 0, FreeWar = 1, TeamWarKing = 2, TeamWarFriend = 3, IdenticalCity = 4,
}

public enum RedPacketState
{
    Unreceived = 0, Received = 1, RunOut = 2, Expired = 3, Deleted = 4, TokenInvalid = 5,
}

public enum RedPacketType
{
    Group = 0, Single = 1, Union = 2,
}

public enum SearchType
{
    NameAndID = 0, ID = 1, Name = 2,
}

public enum TextType
{
    NONE = 0, CHANNEL_CHAT = 1, UNION_CHAT = 2, PEER_CHAT = 3, NAME = 4, ROOM_CHAT = 5, BULLET_WORD = 6,
    DONT_FILTER_IN_CHAT = 7, RED_PACKET = 8,
}

public enum UnionJob
{
    /// <summary>
    /// Starts at 1, so the 0 of an unset field is no job.
    /// </summary>
    Leader = 1, SecondLeader = 2, Girl = 3, Master = 4, Member = 5,
}

/// <summary>A day of the guilds' contest, which runs from Thursday to Monday.</summary>
public enum ContestDay
{
    Ahead = 0, Friday = 1, Saturday = 2, Sunday = 3, Results = 4,
}

public enum UnionMatchOnlineStatus
{
    /// <summary>
    /// The first three agree with OnlineStatus, so 0 to 2 can be cast between the two. From INROOM,
    /// 3, on the values have no name there.
    /// </summary>
    OFFLINE = 0, ONLINE = 1, INGAME = 2, INROOM = 3, INTEAM = 4, APPLYING = 5, INBATTLE = 6, INSUMMARY = 7, CAPTAIN = 8,
}

public enum InviteAwardTypeForQQ
{
    NotAward = 0, CanReceive = 1, Received = 2,
}

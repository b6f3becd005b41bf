/*
 * Numbers the types, settings and results of custom rooms and teams. CustomRoomType is not a
 * GamePlayMode: BATTLEROYALE is 3 here and 6 there.
 */
namespace GameMessages;

public enum CheckPwdErrorRet
{
    /// <summary>
    /// Success is 0 and the failures are negative, from -340 down to -343, so a comparison with 0
    /// separates them.
    /// </summary>
    DEFAULT_OK = 0, CUSTOM_ROOM_CHECK_PWD_FAILED = -340, CUSTOM_ROOM_NOT_EXIST = -341, CUSTOM_ROOM_FULL = -342,
    CUSTOM_ROOM_IN_BATTLE = -343,
}

public enum CustomRoomExtraSetting
{
    KEY_NPC = 1, KEY_BOSS = 2, KEY_WIN_TYPE = 3, KEY_INIT_SPEED = 4, KEY_INIT_LENGTH = 5, KEY_WIDTH_PARAM = 6,
    KEY_ROTATE_PARAM = 7, KEY_EXTRA_SKILLS = 8, KEY_LENGTH_PARAM = 9, KEY_TEAM_NUM = 100, KEY_TEAM_WIN_SCORE = 101,
    KEY_TEAM_RED_NUM = 102, KEY_TEAM_YELLOW_NUM = 103, KEY_TEAM_BLUE_NUM = 104, KEY_AIR_DROPS_NUM = 200, KEY_BIO_BOSS = 300,
}

public enum CustomRoomFlag
{
    DEFAULT = 0, BONUS_BATTLE = 1, OFFICIAL_BATTLE = 2,
}

public enum CustomRoomType
{
    DEFAULT = 0, SINGLE_BATTLE = 1, TEAM_BATTLE = 2, BATTLEROYALE = 3, BIOHAZARD = 4, GEM_BATTLE = 5,
}

public enum TeamMatchResult
{
    /// <summary>
    /// Matched is 0, so a result that was never set reads as a success.
    /// </summary>
    Matched = 0, Cancelled = 1, Left = 2, TimedOut = 3,
}

/// <summary>Of a team that is asked whether it plays again.</summary>
public enum ReplayState
{
    NotOpened = -2, Failed = -1, Open = 0, Starts = 1,
}

/// <summary>Of one of its members.</summary>
public enum ReplayChoice
{
    Open = 0, Agreed = 1, Declined = 2,
}

public enum TeamCommand
{
    Refused = 0, Gather = 1, Attack = 2,
}

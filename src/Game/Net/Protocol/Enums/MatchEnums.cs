/*
 * Numbers what describes a match: its mode, teams, medals, arrows, skills and stages. The values
 * are written out, so a new name in the middle does not shift the others. One word can have
 * different numbers in two enums, so values are to be mapped by name and not cast. An unset field
 * holds 0, which is a real choice in some of these enums and has no name in others.
 */
namespace GameMessages;

public enum GamePlayMode
{
    /// <summary>
    /// NONE is -1, so a mode that was never set reads as SINGLE.
    /// </summary>
    NONE = -1, SINGLE = 0, TEAM = 1, MATCH = 2, QQROOM = 3, JACKPOT = 4, MESS = 5, BATTLEROYALE = 6, UNIONMATCH = 7,
    SINGLEARENA = 8, BIOHAZARD = 9, GEM_BATTLE = 10, CUSTOMROOM = 90, INFINITE = 99, SINGLEFREE = 100, TRIAL = 101,
    OFFICIAL_COMPITITION = 999,
}

public enum SubMode
{
    DEFAULT = 0, IN_CUSTOM_ROOM = 1, CUSTOM_SINGLE = 2, CUSTOM_TEAM = 3,
}

public enum SpecialGameType
{
    /// <summary>
    /// The official competition is 1 here but 999 in GamePlayMode.
    /// </summary>
    DEFAULT = 0, OFFICIAL_COMPITITION = 1, JOY = 2, LARGE_HEAD = 3, UNLIMIT_FIRE = 4, SINGLE_2 = 5,
}

public enum SlitherBirthDeath
{
    EnterView = 1, ExitView = 2, Die = 3,
}

public enum ParamKey
{
    SurvivalState = 0, GhostDuration = 1, GhostEndTimeStamp = 2, OrderID = 3, ProtectionDuration = 4, LifeCount = 5,
    BodyID = 6, BioState = 7, GemCount = 8, GemWinCount = 9, GhostSkinID = 10, FreeBattle_Exp = 11, FreeBattle_Skills = 12,
    FreeBattle_Skill_Lv = 13, FreeBattle_Skill_Sel = 14, Streng_Count = 15, Streng_Eff = 16,
}

public enum Team
{
    /// <summary>
    /// The colours do not match TeamType: RED is 1 here, which is Blue there, and just yellow is 3
    /// in both.
    /// </summary>
    RED = 1, GREEN = 2, YELLOW = 3,
}

public enum TeamType
{
    None = 0, Blue = 1, Red = 2, Yellow = 3, Npc = 4,
}

public enum TeamMemberStatus
{
    InTeam = 0, InGame = 1, InSummary = 2,
}

public enum JoinType
{
    NONE = 0, JOIN_WITNESS = 1, JOIN_NORMAL = 2, JOIN_FRIEND = 3,
}

public enum MedalType
{
    None = 0, FinalLength = 1, TotalEat = 2, TotalKill = 3, DestroyLength = 4, TeamFinalLength = 5, TeamCaptainTime = 6,
    TeamTotalKill = 7, TeamDestroyLength = 8, KillBoss = 9, MatchPoint = 10, OfficialCompetitionTotalDead = 11,
    OfficialCompositeScore = 12, Eliminate = 13, Rank = 14, Gem = 15, OfficialCompetitionSocre = 101,
}

public enum ArrowType
{
    Gather = 1, Attack = 2, Captain = 3, SnakeKing = 4, AirDrop = 5, TeamMate1 = 10, TeamMate2 = 11, TeamMate3 = 12,
    TeamMate4 = 13, TeamMate5 = 14, TBGhost1 = 20, TBGhost2 = 21, TBGhost3 = 22,
}

public enum BioState
{
    NORMAL = 0, BOSS = 1, MONSTER = 2,
}

public enum SkillType
{
    Default = 0, Managet = 1, Width_Scale = 2, Width_Ex = 3, Kill_Extend = 4, Eat_Ex = 5, Telescope = 6, Speed_Up = 7,
    /// <summary>
    /// One past the last skill, so it can end a loop over them and has to move up when a skill is
    /// added after Speed_Up.
    /// </summary>
    SkillTypeEnd = 8,
}

public enum InGameSkillEffectsType
{
    None = 0, Clone = 1, Speed = 2,
}

public enum TalentedSkillQuality
{
    QualityGreen = 0, QualityBlue = 1, QualityPurple = 2, QualityGold = 3,
}

public enum TalentedSkillState
{
    Inactive = 1, Active = 2, Invalid = 3,
}

public enum MatchStatus
{
    NotStart = 0, Matching = 1, Success = 2, CancelSuccess = 3,
}

public enum MatchSummaryStatus
{
    None = 0, FailFinal = 1, EnterFinal = 2, EnterFinalSpecial = 3, End = 4,
}

public enum StartGameWarningType
{
    HighGradeRoomLimit = 1, HighGradeTimeLimit = 2,
}

public enum SpaceMessDisplayDataType
{
    Mvp = 0, Rescue = 1, PickingSkills = 2, HitSkills = 3, Kill = 4, Victory = 5,
}

public enum WitnessRecommendType
{
    /// <summary>
    /// None is 10 and not 0, so an unset value is no member of this enum.
    /// </summary>
    NewCloth = 1, NewSkin = 2, NewPendant = 3, SingleBattleMaster = 4, TeamBattleMaster = 5, BattleRoyale = 6, Cloth = 7,
    Pandant = 8, Anchor = 9, None = 10,
}

public enum CompetitionGameStage
{
    HaiXuanSai = 1, JinJiSai = 2, JueSai = 3,
}

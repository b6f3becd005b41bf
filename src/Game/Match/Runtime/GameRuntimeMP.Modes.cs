using GameMessages;

namespace Game;

/// <summary>What kind of match it is. Without a description of the arena it is none of the modes, but endless.</summary>
public static partial class GameRuntimeMP
{
    public static GamePlayMode PlayMode => SceneInitialize is { } scene ? (GamePlayMode)scene.playMode : GamePlayMode.NONE;
    public static bool InfiniteMode => SceneInitialize == null || PlayMode == GamePlayMode.INFINITE;
    public static bool SingleMode => PlayMode == GamePlayMode.SINGLE;
    public static bool TeamMode => PlayMode == GamePlayMode.TEAM;
    public static bool MatchMode => PlayMode == GamePlayMode.MATCH;
    public static bool JackpotMode => PlayMode == GamePlayMode.JACKPOT;
    public static bool MessMode => PlayMode == GamePlayMode.MESS;
    public static bool BattleRoyaleMode => PlayMode == GamePlayMode.BATTLEROYALE;
    public static bool TeamBattleRoyaleMode => BattleRoyaleMode && HasMembers;
    public static bool SingleBattleRoyaleMode => BattleRoyaleMode && !HasMembers;
    public static bool UnionMatchMode => PlayMode == GamePlayMode.UNIONMATCH;
    public static bool SingleArenaMode => PlayMode == GamePlayMode.SINGLEARENA;
    public static bool BiohazardMode => PlayMode == GamePlayMode.BIOHAZARD;
    public static bool GemBattlMode => PlayMode == GamePlayMode.GEM_BATTLE;
    public static bool IsGemBattleMode => GemBattlMode;
    public static bool IsPlayWithTeam => TeamMode || UnionMatchMode || IsGemBattleMode;
    public static bool IsLargeHeadMode => SingleMode && ResponseStartGame?.specType == SpecialGameType.LARGE_HEAD;
    public static bool IsSingleFree2 => SingleMode && ResponseStartGame?.specType == SpecialGameType.SINGLE_2;
    public static bool IsUnlimitFireMode => TeamBattleRoyaleMode && ResponseStartGame?.specType == SpecialGameType.UNLIMIT_FIRE;
    public static bool IsOfficialCompetition => ResponseStartGame?.specType == SpecialGameType.OFFICIAL_COMPITITION;
    public static bool IsCustomRoom => ResponseStartGame?.customRoomInfo is { id: > 0 };
    public static bool IsOfficialMatch => IsCustomRoom && ResponseStartGame!.customRoomInfo.isMatch == 1;

    static bool HasMembers => ResponseStartGame?.members is { Length: > 0 };

    /// <summary>Whether a player is in the own team, in modes that form teams at the start.</summary>
    public static bool IsTeamMate(uint roleID) => ResponseStartGame?.members is { } members && Array.Exists(members, member => member.roleID == roleID);
}

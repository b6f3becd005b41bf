using GameMessages;

namespace Game;

/// <summary>What kind of match it is. Without a description of the arena it is none of the modes, but endless.</summary>
public static partial class GameRuntimeMP
{
    /// <summary>As a match server has told it; NONE in every match on this device, whose mode is <see cref="Mode"/>.</summary>
    public static GamePlayMode PlayMode => SceneInitialize is { } scene ? (GamePlayMode)scene.playMode : GamePlayMode.NONE;

    /// <summary>No server tells what happens: the endless mode, and every other match on this device.</summary>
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

    /// <summary>Teams have colours and captains. Those of a battle royale are small, and everybody else is a foe.</summary>
    public static bool IsPlayWithTeam => Mode.HasTeams && !Has(Trait.Survival);
    public static bool IsLargeHeadMode => Has(Trait.LargeHeads);
    public static bool IsSingleFree2 => Has(Trait.Levels);
    public static bool IsUnlimitFireMode => Has(Trait.Lives);
    public static bool IsOfficialCompetition => ResponseStartGame?.specType == SpecialGameType.OFFICIAL_COMPITITION;
    public static bool IsCustomRoom => ResponseStartGame?.customRoomInfo is { id: > 0 };

    /// <summary>
    /// A custom room of the servers' own, in which nobody is to be known by name or skin. It is no match of the official competition.
    /// </summary>
    public static bool IsOfficialMatch => IsCustomRoom && ResponseStartGame!.customRoomInfo.isMatch == 1;

    /// <summary>Whether the mode has something that several have. What only one mode has is asked by its name.</summary>
    public static bool Has(Trait trait) => Mode.Has(trait);

    /// <summary>An editor's arena, in which the player has no id.</summary>
    public static bool EditorMode => Scenes.Active.Name == HangWidgeMaker.SceneName;
    public static bool InGame => InGameScene.Inst != null;

    public static uint FollowID => ResponseStartGame?.followID ?? 0;
    public static int TeamRank => TeamGameOverSummary?.rank ?? 0;
    public static int GetPoint => GameRewards?.point ?? 0;
    /// <summary>The player takes part, and there is something to win: a custom room only tells who is better.</summary>
    public static bool Counts => !WitnessMode && !IsCustomRoom;

    public static bool GameOverBoxExist => !WitnessMode && GameRewards?.box is { boxPosition: not -1 };
    public static bool EnableShareInGame => !WitnessMode && LocalPlayerDatabase.EnableSharing;

    public static bool GameOverGradeChanged =>
        !WitnessMode && SingleMode && GameRewards is { newGrade: >= 0 } rewards
        && LocalPlayerDatabase.PlayerInfo?.publicInfo?.grade is >= 0 and var grade && grade != rewards.newGrade;

    public static bool IsBoxActivityOpen => LocalDataCenter.IsModuleOpen(OpenModuleType.BoxActivity);

    static bool HasMembers => ResponseStartGame?.members is { Length: > 0 };
}

using GameMessages;

namespace Game;

// Who plays in the match.
public static partial class GameRuntimeMP
{
    /// <summary>The infected turn so many times as fast, in the arena and as they are drawn.</summary>
    public const float InfectedTurning = 1.5f;

    /// <summary>Whether a player is in the own team of a battle royale.</summary>
    public static bool IsTeamMate(uint roleID) => ResponseStartGame != null && TeamMemDict.ContainsKey(roleID);

    /// <summary>The player has a team in this battle royale, also when they only watch it by now.</summary>
    public static bool IsMember => IsTeamMate(LocalDataCenter.MyRoleID);

    public static bool IsBioTeamMate(uint roleID) => InGameSceneMP.Inst is { OwnName: { } own } scene
        && scene.GetNameInfo(roleID) is { } other && IsInfected(own) == IsInfected(other);

    public static bool IsGemBattleTeamMate(uint roleID) => InGameSceneMP.Inst is { OwnName: { } own } scene
        && scene.GetNameInfo(roleID) is { } other && own.teamOrderID == other.teamOrderID;

    /// <summary>Whether a player is on the own side, by the rule of the mode.</summary>
    public static bool IsOwnSide(uint roleID) =>
        BiohazardMode ? IsBioTeamMate(roleID) : IsPlayWithTeam ? IsGemBattleTeamMate(roleID) : IsTeamMate(roleID);

    /// <summary>Who somebody was in the match that is over.</summary>
    public static NameInfo? GetNameInfo(uint roleID)
    {
        NameInfo? found = Array.Find(GameOver?.allNameInfos ?? [], info => info.id == roleID);
        if (found == null) Debugger.LogError($"Cannot find {roleID} 's NameInfo");
        return found;
    }

    /// <summary>Who somebody is or was, if that is known. The end of the match brings all names once more, with their own skins also for ghosts.</summary>
    public static NameInfo? NameOf(uint roleID) =>
        Array.Find(GameOver?.allNameInfos ?? [], name => name.id == roleID) ?? InGameSceneMP.Inst?.GetNameInfo(roleID);

    public static BRSkillInfo? GetBRSkillInfo(int skillID)
    {
        if (ResponseStartGame?.brSkills is not { } skills) return null;
        int id = LocalResources.SkillTable.Find(skillID)?.TypeId ?? skillID;
        return Array.Find(skills, skill => skill.ID == id);
    }

    /// <summary>Remembers who played in the own team, for the lists of friends to make.</summary>
    public static void TrySaveTeamMember()
    {
        if (InGameScene.Inst is not { } scene) return;
        if (TeamMode && !WitnessMode && GameOverRanks?.lengthRanks is { } ranks && GetNameInfo(scene.PlayerID) is { } own)
        {
            uint[] mates = [.. ranks.Select(static rank => GetNameInfo(rank.id)).OfType<NameInfo>()
                .Where(info => info != own && info.teamOrderID == own.teamOrderID).Select(static info => info.id)];
            if (mates.Length > 0) LocalPlayerDatabase.SaveRecentTeammatesLocal(mates, GamePlayMode.TEAM);
        }
        if (TeamBattleRoyaleMode && IsMember)
            LocalPlayerDatabase.SaveRecentTeammatesLocal([.. TeamMemDict.Keys.Where(static id => id != LocalDataCenter.MyRoleID)], PlayMode);
    }

    public static bool IsInfected(NameInfo info) =>
        info.ReservedValueEqual((int)ParamKey.BioState, (int)BioState.BOSS) || info.ReservedValueEqual((int)ParamKey.BioState, (int)BioState.MONSTER);
}

using GameMessages;

namespace Game;

/// <summary>How a player is doing where the dead float on as ghosts, as the name record tells.</summary>
public static class Survival
{
    public const int Alive = (int)SlitherGhost.SurvivalState.NORMAL;
    public const int Ghost = (int)SlitherGhost.SurvivalState.GHOST;
    public const int Out = (int)SlitherGhost.SurvivalState.DEAD;

    /// <summary>By the name of the own snake.</summary>
    public static bool IsOwnGhost => InGameSceneMP.Inst is { OwnName: { } own } && Of(own) == Ghost;

    /// <summary>Why the own snake has died; empty where the killer isn't known. Wild snakes have no name in some modes.</summary>
    public static string CauseOf(uint killer, string? name, string format) => killer == 0 ? CauseWithoutKiller
        : name == null ? "" : StringUtility.Format(format, name == "" ? LocalResources.TeamLocalTable.Get((int)TeamType.Npc).Name : name);

    static string CauseWithoutKiller
    {
        get
        {
            if (InGameBattleRoyaleWarningUI.Inst is { m_IsLosingLife: true }) return Localization.LostInStormTip;
            // Its name still tells what it was until now.
            return IsOwnGhost && !IsAtBorder ? Localization.NobodyCameTip : Localization.HitBoundTip;
        }
    }

    /// <summary>The head is drawn a little behind its place.</summary>
    static bool IsAtBorder => InGameScene.Inst is { } scene && PlayerController.Inst?.SlitherBody.m_Head is { } head
        && Vector2.Distance(head.Position.AsVector2(), new(scene.Radius)) > scene.Radius - 2;

    public static int Of(NameInfo name, int otherwise = Alive) => name.GetReservedValue((int)ParamKey.SurvivalState, otherwise);
}

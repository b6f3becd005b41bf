using GameMessages;

namespace Game;

/// <summary>How a member of a battle royale's team is doing, as the name record tells.</summary>
public static class Survival
{
    public const int Alive = 0, Ghost = 1, Out = 2;

    /// <summary>By the name of the own snake.</summary>
    public static bool IsOwnGhost => InGameSceneMP.Inst is { } scene && scene.GetNameInfo(scene.PlayerID) is { } own && Of(own) == Ghost;

    /// <summary>Why the own snake has died that nobody killed.</summary>
    public static string CauseWithoutKiller
    {
        get
        {
            if (InGameBattleRoyaleWarningUI.Inst is { m_IsLosingLife: true }) return Localization.LostInStormTip;
            // Its name still tells what it was until now.
            return IsOwnGhost ? Localization.NobodyCameTip : Localization.HitBoundTip;
        }
    }

    public static int Of(NameInfo name, int otherwise = Alive) => name.GetReservedValue((int)ParamKey.SurvivalState, otherwise);
}

namespace Game;

/// <summary>The skin of a snake whose own isn't known or not loaded yet. In modes with sides it still tells whose side the snake is on.</summary>
public static class SubstituteSkin
{
    /// <summary>The skins that modes with sides put on.</summary>
    public const int Opponent = 9004, Blue = 12003, Red = 12001, Yellow = 12002, Infected = 12822, Survivor = 12827;

    const int Player = 10000, c_UnknownSide = 11204, c_Wild = 12205;

    /// <param name="wanted">The skin that it stands for.</param>
    public static int For(Slither? slither, int wanted)
    {
        if (GameRuntimeMP.TeamBattleRoyaleMode) return slither != null && GameRuntimeMP.IsTeamMate(slither.ID) ? Blue : Opponent;
        if (GameRuntimeMP.TeamMode || GameRuntimeMP.UnionMatchMode) return OfTeam(wanted);
        if (GameRuntimeMP.BiohazardMode) return OfSurvival(slither);
        return GameRuntimeMP.JackpotMode && wanted == 0 ? c_Wild : SkinItems.FirstSkin;
    }

    /// <summary>A cloth has its team's colour as last digit, with three for each star.</summary>
    static int OfTeam(int cloth) => (cloth % 10 - 3 * ClothManager.GetClothStarNumber(cloth)) switch
    {
        1 => Blue,
        2 => Red,
        3 => Yellow,
        _ => Player,
    };

    static int OfSurvival(Slither? slither)
    {
        if (slither == null || InGameSceneMP.Inst?.GetNameInfo(slither.ID) is not { } info) return c_UnknownSide;
        return info.GetReservedValue((int)GameMessages.ParamKey.BioState, 0) switch { 0 => Survivor, 1 => Infected, _ => c_UnknownSide };
    }
}

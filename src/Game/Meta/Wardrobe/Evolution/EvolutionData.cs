namespace Game;

/// <summary>What the levels of a skin add to its length and what they cost. The levels stand in bands, a row of the table each.</summary>
public static class EvolutionData
{
    static readonly TableIndex<SkinEvolutionInfo, int, SkinEvolutionInfo> s_Bands =
        new(static () => LocalResources.m_SkinEvolutionTable, static row => row.SkinId, static row => row);

    public static bool SupportEvolution(int skinId) => s_Bands.Find(skinId) != null;
    public static bool IsOpenEvolution(int skinId) => s_Bands.Find(skinId) is [{ IsOpen: true }, ..];

    /// <summary>In the order of their levels. The list is shared: don't change it.</summary>
    public static List<SkinEvolutionInfo>? GetSkinEvolutionInfos(int skinId)
    {
        if (s_Bands.Find(skinId) is not { } bands)
        {
            Debugger.LogError($"找不到指定皮肤id升级配置:{skinId}");
            return null;
        }
        // Every level adds one step of its band, the first too.
        int enter = 0, respawn = 0;
        foreach (SkinEvolutionInfo band in bands)
        {
            (band.EnterLengthMin, band.RespawnLengthMin) = (enter + band.EnterLengthGrowth, respawn + band.RespawnLengthGrowth);
            (enter, respawn) = (band.EnterLengthMax, band.RespawnLengthMax);
        }
        return bands;
    }

    public static int GetSkinMaxLevel(int skinId) => GetSkinEvolutionInfos(skinId)?[^1].MaxLevel ?? 0;

    /// <summary>The band of a level; the last for a level that is in none.</summary>
    public static SkinEvolutionInfo? GetEvolutionInfoBase(int skinId, int level)
    {
        if (GetSkinEvolutionInfos(skinId) is not { } bands) return null;
        return bands.Find(band => band.MinLevel <= level && level <= band.MaxLevel) ?? bands[^1];
    }

    /// <summary>What a level has added, and the price of the next.</summary>
    public static EvolutionInfo? GetEvolutionInfo(int skinId, int level)
    {
        if (GetEvolutionInfoBase(skinId, level) is not { } band) return null;
        SkinEvolutionInfo next = level == band.MaxLevel ? GetEvolutionInfoBase(skinId, level + 1)! : band;
        int steps = Math.Min(level, band.MaxLevel) - band.MinLevel;
        return new EvolutionInfo
        {
            skinId = skinId, level = level, MinLevel = band.MinLevel, MaxLevel = band.MaxLevel, isOpen = band.IsOpen,
            AppendEnterLengthTotal = band.EnterLengthMin + steps * band.EnterLengthGrowth,
            AppendRespawnLengthTotal = band.RespawnLengthMin + steps * band.RespawnLengthGrowth,
            CostPieces = next.CostPieces, CostCoins = next.CostCoins,
        };
    }

    /// <summary>The next step of an owned skin if its own pieces pay for it; null else, and at the top.</summary>
    public static EvolutionInfo? StepInReach(int skinId, int level) =>
        level < GetSkinMaxLevel(skinId) && GetEvolutionInfo(skinId, level) is { } step && LocalPlayerDatabase.PiecesOf(skinId) >= step.CostPieces
            ? step : null;
}

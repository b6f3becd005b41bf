namespace Game;

/// <summary>What a skill of the free battle does with its first parameter.</summary>
public enum FreeBattleSkill
{
    /// <summary>Grants that row of the skill table.</summary>
    Talent = 1,

    /// <summary>So much length now, and at every birth.</summary>
    Length = 2,

    // So large a share more.
    Reach = 3, Speed = 4, View = 6,
}

/// <summary>The levels of the free battle, and its skills as name records carry them: four bytes in a number, the first lowest.</summary>
public static class FreeBattleTable
{
    public const int Choices = 4;

    /// <summary>The levels at which there is a choice.</summary>
    public static FreebattleLevelInfo[] SkillLevels => [.. LocalResources.FreebattleLevelTable.Where(static row => row.Skills.Length > 1).Take(Choices)];

    public static int Pack(IEnumerable<int> skills) => skills.Select(static (id, i) => id << 8 * i).Sum();
    public static int SkillAt(int packed, int position) => packed >> 8 * position & 0xff;
    public static int[] Unpack(int packed) => [.. Enumerable.Range(0, Choices).Select(position => SkillAt(packed, position))];

    public static int LevelOf(float exp)
    {
        int level = 0;
        for (int i = 0; i < LocalResources.FreebattleLevelTable.Count && exp >= LocalResources.FreebattleLevelTable[i].MinExp; i++)
            level = LocalResources.FreebattleLevelTable[i].Id;
        return level;
    }

    /// <summary>How far it is from its level to the next; 1 where there is none.</summary>
    public static float ProgressOf(float exp)
    {
        int level = LevelOf(exp), from = LocalResources.FreebattleLevelTable.Find(level)?.MinExp ?? 0;
        return LocalResources.FreebattleLevelTable.Find(level + 1) is { } next ? UIProgressBar.Share(exp - from, next.MinExp - from) : 1;
    }
}

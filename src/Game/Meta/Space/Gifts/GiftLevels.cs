namespace Game;

/// <summary>The two values that gifts raise, by their types in the tables.</summary>
public enum GiftValueType { GiveGift = 1, Charm = 2 }

public static class GiftLevels
{
    public const int MaxGiftValue = 999999999, MaxLevel = 7;

    /// <summary>A row's id is its type in the hundreds, and its level.</summary>
    const int c_IdsPerType = 100;

    /// <summary>0 below the first level.</summary>
    public static int CaculateLevel(GiftValueType type, int value) => value > MaxGiftValue ? MaxLevel
        : LocalResources.GiftLevelTable.Find(row => row.Type == (int)type && row.ExpMin <= value && value < row.ExpMax)?.Id % c_IdsPerType ?? 0;
}

namespace Game;

/// <summary>Presents a new cloth, or the progress towards one. There are no cloths yet: nothing opens.</summary>
[Unbuilt]
public class GainNewClothUI : Component
{
    /// <summary>How the player came by it.</summary>
    public enum SummonType { None = -1, FirstSummon, UpdateSummon, TimeLimited, ProUp, ProMax }

    /// <summary>False when no progress is worth showing.</summary>
    public static bool TryShowClothPro(GainNewClothUI? template, VoidCallback? OnClose, int clothID) => false;
    public static void Show(GainNewClothUI? template, int clothID, SummonType summonType, VoidCallback? OnClose) { }
}

namespace Game;

/// <summary>Keeps the looks of a match ready. Templates are read quickly enough to find them when they are needed, so it keeps none yet.</summary>
public static class DynamicPrefabSource
{
    public static bool IsLoaded(string prefabName) => Templates.Has(prefabName);
    public static void ClearCache() { }
}

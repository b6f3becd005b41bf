namespace Game;

/// <summary>Finds the templates of match objects whose names come from tables and servers.</summary>
public sealed class PrefabSource
{
    public static readonly PrefabSource Inst = new();

    /// <summary>Null where there is no template of that name.</summary>
    public SceneObject? FindPrefab(string? prefabName) => string.IsNullOrEmpty(prefabName) ? null : DynamicPrefab.Find(prefabName);
}

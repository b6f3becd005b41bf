namespace Game;

/// <summary>The looks of snakes by name: templates, drawings, and pictures that were made while playing.</summary>
public static partial class DynamicPrefabSource
{
    static readonly Dictionary<string, Sprite> m_Map = [];

    public static bool IsLoaded(string prefabName) => Templates.Has(prefabName);
    public static SceneObject? FindPrefab(string? prefabName, bool tryLoad) => PrefabSource.Inst.FindPrefab(prefabName);

    /// <param name="spriteName">What it is called in tables.</param>
    /// <param name="tryLoad">Without it only pictures are found that were made while playing.</param>
    public static Sprite? FindSprite(string? spriteName, bool tryLoad) =>
        m_Map.GetValueOrDefault(spriteName ?? "") ?? (tryLoad ? SpriteSource.Inst.FindSprite(spriteName) : null);

    /// <summary>Gives a picture a name. Its pivot counts from 0 to 1 from the lower left corner.</summary>
    public static void AddSpriteDirect(string spriteName, Texture tex, Vector2 ppovit) => m_Map[spriteName] = new Sprite(spriteName, tex) { Pivot = ppovit };

    public static void ClearCache() => m_Map.Clear();
}

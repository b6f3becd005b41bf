using System.Collections;

namespace Game;

// Pictures of furniture. Each theme has a bundle of its own, called "furniture_" and its id, and replaces nothing.
public static partial class DynamicResources
{
    const string c_Furniture = "furniture";

    /// <summary>By theme.</summary>
    static readonly Dictionary<int, AssetBundle> furnitureAssetBundles = [];

    /// <summary>What was shown before, by name: no two themes have a picture of the same name.</summary>
    static readonly Dictionary<string, Sprite> furnitureImageDic = [];

    /// <summary>Answers at once with a picture that was shown before; false, and no answer, where it has yet to be loaded.</summary>
    public static bool GetFurnitureSprite(string name, int themeID, ObjectCallback<Sprite?>? callBack)
    {
        if (!furnitureImageDic.TryGetValue(name, out Sprite? sprite)) return false;
        callBack?.Invoke(sprite);
        return true;
    }

    /// <summary>Answers when the picture can be drawn without a pause; with null where there is none.</summary>
    public static IEnumerator LoadFurnitureSprite(string name, int themeID, ObjectCallback<Sprite?>? callBack)
    {
        if (GetFurnitureSprite(name, themeID, callBack)) yield break;
        if (!furnitureAssetBundles.TryGetValue(themeID, out AssetBundle? bundle) && furnitureAssetBundles.Count > 0)
            Debugger.LogWarning($"furnitureAssetBundles not exist themeID = {themeID}");
        Sprite? sprite = bundle?.Picture(name);
        Task? rendering = sprite?.Prepare();
        while (rendering is { IsCompleted: false }) yield return null;
        CacheSprite(name, sprite);
        callBack?.Invoke(sprite);
    }

    /// <summary>The first picture of a name stays.</summary>
    public static void CacheSprite(string key, Sprite? value)
    {
        if (value != null) furnitureImageDic.TryAdd(key, value);
    }

    static void AddFurniture(AssetBundle bundle)
    {
        if (bundle.Name.Split('_') is not [_, var theme, ..] || !int.TryParse(theme, out int id) || !furnitureAssetBundles.TryAdd(id, bundle))
            Debugger.LogWarning($"Furniture of no theme, or of one that is there: {bundle.Name}");
    }
}

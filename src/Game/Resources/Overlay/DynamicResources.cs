namespace Game;

/// <summary>
/// The overlay of what was made after the release. A picture, screen, table or text in it takes the place of the game's own one of the
/// same name, wherever that is asked for from then on; what is already on the screen stays.
/// </summary>
public static partial class DynamicResources
{
    /// <summary>The one bundle that replaces things.</summary>
    const string Update = "update";

    static readonly List<AssetBundle> hotUpdateAssetBundles = [];

    /// <summary>Null while nothing is replaced.</summary>
    public static AssetBundle? RuntimeBundle { get; private set; }

    /// <summary>Takes a bundle in, or throws where its folder can't be read. Others than the one called "update" and those with furniture or code are of no use.</summary>
    public static void Initialize(AssetBundle bundle)
    {
        if (bundle.Name != Update)
        {
            if (bundle.Name.Contains(c_Furniture)) AddFurniture(bundle);
            else if (bundle.Name.Contains(HotUpdateManager.HotFixName)) hotUpdateAssetBundles.Add(bundle);
            return;
        }
        Sprites.AddFolder(bundle.Folder("art"));
        RuntimeBundle = bundle;
        if (!Templates.TryAddFolder(bundle.Folder("screens"))) Debugger.LogWarning("The screens of the update have faults; the game keeps its own");
    }

    /// <summary>The bundle of code that has this name.</summary>
    public static AssetBundle? GetAssetBundle(string name) => hotUpdateAssetBundles.Find(bundle => bundle.Name == name);

    /// <summary>Goes back to the game's own things.</summary>
    public static void UnInitialize()
    {
        furnitureAssetBundles.Clear();
        furnitureImageDic.Clear();
        hotUpdateAssetBundles.Clear();
        if (RuntimeBundle == null) return;
        RuntimeBundle = null;
        Sprites.Restore();
        Templates.Forget();
        GameContent.AddScreens();
    }

    /// <summary>A picture, texture, sound or text by its path; only the file's name without its extension counts. Null where there is none.</summary>
    public static T? Load<T>(string path) where T : class => Engine.Resources.Find<T>(Path.GetFileNameWithoutExtension(path));
}

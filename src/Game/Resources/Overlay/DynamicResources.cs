using System.Collections;

namespace Game;

/// <summary>
/// The overlay of what was downloaded. A picture, screen, sound, table or text in it takes the place of the game's own one of the
/// same name, wherever that is asked for by name from then on; what is already on the screen stays.
/// </summary>
public static class DynamicResources
{
    /// <summary>The bundle that replaces things; null without one.</summary>
    public static AssetBundle? RuntimeBundle;

    /// <summary>Takes a bundle in, in one or more frames.</summary>
    public static IEnumerator Initialize(AssetBundle bundle, AssetBundleDesc assetBundleDesc)
    {
        yield return null;
    }

    /// <summary>Forgets all bundles.</summary>
    public static void UnInitialize() => RuntimeBundle = null;

    /// <summary>A picture, texture, sound or text by path; only the file's name without its extension counts. Null where there is none.</summary>
    /// <param name="checkResources">Without it only what was downloaded is found.</param>
    public static T? Load<T>(string path, bool checkResources) where T : class =>
        checkResources ? Engine.Resources.Find<T>(Path.GetFileNameWithoutExtension(path)) : null;
}

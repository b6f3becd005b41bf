using System.Collections;

namespace Game;

/// <summary>Changes scenes by way of an empty one, so that the scene that is left ends at once, while the next is still loading.</summary>
public class TempSceneLoader : Component
{
    const string c_Transit = "TempScene";

    static TempSceneLoader? s_Loader;
    static Routine? s_Running;

    /// <summary>Nothing happens when that scene is there already.</summary>
    public static void LoadSceneWithTemp(string name)
    {
        if (Scenes.Active.Name == name || Singleton.OrCreate(ref s_Loader) is not { } loader) return;
        Scenes.Load(c_Transit);
        s_Running?.Stop();
        s_Running = loader.StartRoutine(LoadSceneAsync(name));
    }

    public static IEnumerator LoadSceneAsync(string name)
    {
        // The transit scene comes first; the target would otherwise stand and end in the same frame.
        yield return null;
        yield return Scenes.Load(name);
    }
}

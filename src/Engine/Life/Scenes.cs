namespace Engine;

/// <summary>The loaded scenes, and what outlives them.</summary>
public static class Scenes
{
    static readonly List<Scene> s_Loaded = [];
    static readonly List<SceneLoad> s_Loads = [];
    static readonly Scene s_Kept = StartKept();

    /// <summary>Puts the objects of the scene's name into a new scene, before any of them comes alive.</summary>
    public static Action<Scene>? Fill { get; set; }

    /// <summary>Reads what the scene of this name needs, so that it is there at once when its time comes.</summary>
    public static Action<string>? Prepare { get; set; }

    /// <summary>The one that new objects go to. Before the first is loaded, the one that is kept.</summary>
    public static Scene Active { get; private set; } = s_Kept;
    public static IReadOnlyList<Scene> Loaded => s_Loaded;

    /// <summary>Carries what stays when scenes are replaced.</summary>
    public static Scene Kept => s_Kept;

    /// <summary>Keeps an object, with all below it, when scenes are replaced.</summary>
    public static void Keep(SceneObject thing) => thing.SetParent(s_Kept.Root);

    /// <summary>Loads a scene at the start of the next frame, in place of all others or beside them. So the caller still finishes what it does.</summary>
    public static SceneLoad Load(string name, bool beside = false)
    {
        MainThread.Check();
        SceneLoad load = new(name, beside);
        s_Loads.Add(load);
        return load;
    }

    /// <summary>Ends all other scenes at once, then fills a new one, so that nothing of an earlier one reaches into it.</summary>
    public static Scene Replace(string name)
    {
        foreach (Scene scene in s_Loaded.ToArray()) Unload(scene);
        return LoadBeside(name);
    }

    public static Scene LoadBeside(string name)
    {
        Scene scene = new(name);
        s_Loaded.Add(scene);
        Active = scene;
        try { Fill?.Invoke(scene); }
        catch (Exception error) { Log.Exception(error, $"Scene {name}"); }
        scene.Root.SetActive(true);
        return scene;
    }

    public static void Unload(Scene scene)
    {
        s_Loaded.Remove(scene);
        if (Active == scene) Active = s_Loaded.LastOrDefault() ?? s_Kept;
        scene.Root.Destroy();
    }

    /// <summary>The first active object of this name, in the loaded scenes and among what is kept.</summary>
    public static SceneObject? Find(string name)
    {
        foreach (Scene scene in s_Loaded)
            if (scene.Root.FindBelow(name) is { } found) return found;
        return s_Kept.Root.FindBelow(name);
    }

    /// <summary>All components of a class or interface, in the loaded scenes and among what is kept.</summary>
    public static List<T> GetAll<T>(bool inactiveToo = false) where T : class
    {
        List<T> found = [];
        foreach (Scene scene in s_Loaded) scene.Root.GetAllBelow(inactiveToo, found);
        return s_Kept.Root.GetAllBelow(inactiveToo, found);
    }

    internal static void RunLoads()
    {
        for (int i = 0; i < s_Loads.Count; i++) s_Loads[i].Advance();
        s_Loads.RemoveAll(static load => load.Done);
    }

    internal static void Reset()
    {
        s_Loads.Clear();
        foreach (Scene scene in s_Loaded.ToArray()) Unload(scene);
        s_Kept.Root.DestroyChildren();
        foreach (Component component in s_Kept.Root.Components.ToArray()) component.Destroy();
    }

    static Scene StartKept()
    {
        Scene scene = new("Kept");
        scene.Root.SetActive(true);
        return scene;
    }
}

namespace Engine;

/// <summary>The loaded scenes, and what outlives them.</summary>
public static class Scenes
{
    static readonly List<Scene> s_Loaded = [];
    static readonly Scene s_Kept = Start("Kept");

    /// <summary>The one that new objects go to. Before the first is loaded, the one that is kept.</summary>
    public static Scene Active { get; private set; } = s_Kept;
    public static IReadOnlyList<Scene> Loaded => s_Loaded;

    /// <summary>Keeps an object, with all below it, when scenes are replaced.</summary>
    public static void Keep(SceneObject thing) => thing.SetParent(s_Kept.Root);

    /// <summary>Ends all other scenes, then fills a new one, so that nothing of an earlier one reaches into it.</summary>
    public static Scene Replace(string name)
    {
        foreach (Scene scene in s_Loaded.ToArray()) Unload(scene);
        return LoadBeside(name);
    }

    public static Scene LoadBeside(string name)
    {
        Scene scene = Start(name);
        s_Loaded.Add(scene);
        Active = scene;
        return scene;
    }

    public static void Unload(Scene scene)
    {
        s_Loaded.Remove(scene);
        if (Active == scene) Active = s_Loaded.LastOrDefault() ?? s_Kept;
        scene.Root.Destroy();
    }

    static Scene Start(string name)
    {
        Scene scene = new(name);
        scene.Root.RefreshActive();
        return scene;
    }
}

namespace Engine;

/// <summary>Prefabs: screens and their parts, read from data files. Each becomes one tree that stands in no scene and is copied for use.</summary>
public static class Templates
{
    /// <summary>Several times what lies between two matches.</summary>
    const int c_MostKept = 300;

    /// <summary>Each with the number of the request that wanted it last.</summary>
    static readonly Dictionary<string, (SceneObject? Root, long Wanted)> s_Built = [];
    static long s_Requests;

    /// <summary>Finds the text that a template writes as "@Name"; null where there is none.</summary>
    public static Func<string, string?> Texts { get; set; } = static name => name;

    public static IEnumerable<string> Names => TemplateFiles.Names("Template");

    public static bool Has(string name) => TemplateFiles.Find("Template", name) != null;

    /// <summary>Whether a copy can be made without reading the file first.</summary>
    public static bool IsRead(string name) => s_Built.ContainsKey(name);

    /// <summary>Makes room: the next copy reads the file again. Copies that exist, and what refers to it, keep it as it is.</summary>
    public static void Release(string name) => s_Built.Remove(name);

    /// <summary>The same for all but those that were wanted lately.</summary>
    internal static void ReleaseOld()
    {
        foreach (var (name, _) in s_Built.OrderByDescending(static built => built.Value.Wanted).Skip(c_MostKept).ToArray()) Release(name);
        TemplateFiles.Close();
    }

    /// <summary>Adds all templates below a folder. They take the place of earlier ones with the same names, as downloaded ones do.</summary>
    public static void AddFolder(string folder)
    {
        TemplateFiles.Add(folder);
        s_Built.Clear();
    }

    /// <summary>The same for a folder from elsewhere: where one of its templates has a fault, none of them is taken.</summary>
    public static bool TryAddFolder(string folder)
    {
        int faults = DataFaults.Met;
        s_Built.Clear();
        bool taken = TemplateFiles.AddOnTrial(folder, names => Array.TrueForAll(names, static name => Has(name) && Find(name) != null) && DataFaults.Met == faults);
        s_Built.Clear();
        return taken;
    }

    /// <summary>The template itself, to copy from; null, and a logged error, where there is none.</summary>
    public static SceneObject? Find(string name)
    {
        SceneObject? template = Refer(name);
        if (template == null) Log.Error($"There is no template {name}.");
        template?.FinishTemplate();
        return template;
    }

    /// <summary>As <see cref="Find"/>, but what it refers to in other templates waits until it is copied.</summary>
    internal static SceneObject? Refer(string name)
    {
        if (s_Built.TryGetValue(name, out var built)) return Keep(name, built.Root);
        if (TemplateReader.Read(name) is not { } node) return Keep(name, null);
        TemplateBuilder builder = new(node);
        Keep(name, builder.Root);
        if (builder.Fill(node)) builder.Root.TemplateRest = builder;
        return builder.Root;
    }

    static SceneObject? Keep(string name, SceneObject? root)
    {
        s_Built[name] = (root, ++s_Requests);
        return root;
    }

    /// <summary>A new copy below <paramref name="parent"/>, or in the active scene; null where there is no such template.</summary>
    public static SceneObject? Make(string name, SceneObject? parent = null) => Find(name)?.Copy(parent);

    /// <summary>A new copy, by the component that it carries.</summary>
    public static T? Make<T>(string name, SceneObject? parent = null) where T : Component => Find(name)?.Get<T>()?.Copy(parent);

    /// <summary>Forgets every folder and template.</summary>
    public static void Forget()
    {
        s_Built.Clear();
        TemplateFiles.Forget();
    }
}

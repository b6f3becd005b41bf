namespace Game;

/// <summary>
/// The object pool: keeps copies of templates that come and go many times a second. It lives as long as its scene; in a scene without one
/// each copy is made anew and destroyed.
/// </summary>
public class PoolSpawner : Component
{
    static PoolSpawner? s_Manager;

    /// <summary>Templates of which copies are made before the first is needed.</summary>
    public List<Poolable> ReservedPoolables = [];

    /// <summary>How many levels of children stand again as they did when a copy is reused; 0 for the copy alone.</summary>
    public int MaxResetDepth = int.MaxValue;

    /// <summary>A bit for each layer of which copies without a parent stand in the scene itself, not below <see cref="DefaultRoot"/>.</summary>
    public int NoDefaultRootLayer;

    readonly Dictionary<SceneObject, Stack<SceneObject>> m_Pool = [];

    /// <summary>Carries the copies that wait, and keeps them inactive.</summary>
    SceneObject m_Parked = null!;
    SceneObject? m_DefaultRoot;

    /// <summary>Carries the copies in use that were given no parent; null in a scene without pools.</summary>
    public static SceneObject? DefaultRoot => !s_Manager.Alive() ? null : s_Manager.m_DefaultRoot.Alive() ? s_Manager.m_DefaultRoot
        : s_Manager.m_DefaultRoot = new SceneObject("Default Root", Scenes.Active.Root);

    /// <summary>How many copies there are, in use or waiting.</summary>
    public static int ReservedCount => Scenes.GetAll<Poolable>(inactiveToo: true).Count(static copy => copy.Template != null);

    /// <summary>A copy that stands as the template does, active, below <paramref name="parent"/> or in the scene.</summary>
    public static SceneObject Spawn(SceneObject template, SceneObject? parent = null)
    {
        parent ??= (s_Manager.Alive() && LayerTest(template.Layer, s_Manager.NoDefaultRootLayer) ? null : DefaultRoot) ?? Scenes.Active.Root;
        SceneObject copy = s_Manager.Alive() && !template.GetOrAdd<Poolable>().m_DoNotPool ? s_Manager.Take(template, parent) : template.Copy(parent);
        copy.SetActive(true);
        return copy;
    }

    public static T Spawn<T>(T template, SceneObject? parent = null) where T : Component => Spawn(template.Owner, parent).Get<T>()!;

    /// <summary>Gives a copy back. What no pool made is destroyed.</summary>
    public static void DeSpawn(SceneObject? instance)
    {
        if (!instance.Alive() || instance.Parent == s_Manager?.m_Parked) return;
        instance.SendBelow("OnDeSpawn");
        if (s_Manager.Alive() && instance.Get<Poolable>() is { Template: { } template }) s_Manager.Park(template, instance);
        else instance.Destroy();
    }

    /// <summary>Makes copies in advance; 0 as many as the template asks for.</summary>
    public static void AddReserve(SceneObject template, int count)
    {
        if (!s_Manager.Alive()) return;
        Stack<SceneObject> waiting = s_Manager.Waiting(template);
        if (count == 0) count = template.GetOrAdd<Poolable>().m_ReservedCount - waiting.Count;
        for (int i = 0; i < count; i++) waiting.Push(s_Manager.Make(template));
    }

    /// <summary>Destroys all copies of templates with this priority, those in use too.</summary>
    public static void ClearCache(Poolable.Priority priority)
    {
        foreach (Poolable copy in Scenes.GetAll<Poolable>(inactiveToo: true))
            if (copy.Template != null && copy.m_Priority == priority) copy.Owner.Destroy();
    }

    public static bool LayerTest(int layer, int mask) => (mask >> layer & 1) != 0;

    protected override void OnCreated()
    {
        s_Manager = this;
        m_Parked = new SceneObject("Parked", Owner);
        m_Parked.SetActive(false);
        foreach (Poolable template in ReservedPoolables) AddReserve(template.Owner, 0);
    }

    SceneObject Take(SceneObject template, SceneObject parent)
    {
        Stack<SceneObject> waiting = Waiting(template);
        while (waiting.TryPop(out SceneObject? parked))
        {
            if (!parked.Alive()) continue;
            parked.SetParent(parent, keepWorldPlacement: false);
            return parked;
        }
        SceneObject copy = Make(template);
        copy.SetParent(parent, keepWorldPlacement: false);
        return copy;
    }

    void Park(SceneObject template, SceneObject instance)
    {
        instance.SetParent(m_Parked, keepWorldPlacement: false);
        instance.StartAgain();
        instance.Get<Poolable>()!.Restore();
        Waiting(template).Push(instance);
    }

    SceneObject Make(SceneObject template)
    {
        SceneObject copy = template.Copy(m_Parked);
        copy.GetOrAdd<Poolable>().Remember(template, MaxResetDepth);
        return copy;
    }

    Stack<SceneObject> Waiting(SceneObject template)
    {
        if (!m_Pool.TryGetValue(template, out Stack<SceneObject>? waiting)) m_Pool[template] = waiting = new();
        return waiting;
    }
}

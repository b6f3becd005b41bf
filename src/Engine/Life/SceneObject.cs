namespace Engine;

/// <summary>
/// A named rectangle in its parent that carries components and children; outside a canvas the rectangle is just a point.
/// A destroyed object is inert: calls on it do nothing. Code that decides something asks <see cref="Life.Alive(SceneObject?)"/>.
/// </summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> m_Children = [];
    readonly List<Component> m_Components = [];
    readonly Scene? m_Scene;

    // Counts what came, went or moved here, so that a walk that runs hooks notices it.
    int m_Changes;
    bool m_Ending;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        if (parent != null) SetParent(parent, keepWorldPlacement: false);
    }

    /// <summary>The root of a scene, inactive until the scene is filled.</summary>
    internal SceneObject(Scene scene) : this(scene.Name) => (m_Scene, ActiveSelf) = (scene, false);

    public string Name { get; set; }
    public int Layer { get; set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => m_Children;
    public IReadOnlyList<Component> Components => m_Components;

    /// <summary>The scene it stands in; none for a template, which is never active.</summary>
    public Scene? Scene => Parent != null ? Parent.Scene : m_Scene;

    internal bool Destroyed { get; private set; }

    /// <summary>The flag of this object alone. Whether it is active depends on its parents too: <see cref="Active"/>.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>Active itself, below active parents, in a scene.</summary>
    public bool Active { get; private set; }

    public void SetActive(bool active)
    {
        MainThread.Check();
        if (m_Ending || Destroyed || ActiveSelf == active) return;
        ActiveSelf = active;
        RefreshActive();
    }

    public int SiblingIndex
    {
        get => Parent?.m_Children.IndexOf(this) ?? 0;
        set
        {
            MainThread.Check();
            if (Parent == null || Destroyed) return;
            Parent.m_Children.Remove(this);
            Parent.m_Children.Insert(Math.Clamp(value, 0, Parent.m_Children.Count), this);
            Parent.Changed();
        }
    }

    /// <summary>Moves it below another object, as the last child; its place on screen or its local placement stays.</summary>
    public void SetParent(SceneObject parent, bool keepWorldPlacement = true)
    {
        MainThread.Check();
        if (m_Ending || Destroyed || parent.Destroyed || parent == Parent || parent.IsBelow(this)) return;
        var place = keepWorldPlacement ? WorldPlacement() : default;
        LeaveParent();
        Parent = parent;
        parent.m_Children.Add(this);
        parent.Changed();
        PlacementChanged();
        if (keepWorldPlacement) PlaceInWorld(place);
        RefreshActive();
    }

    public bool IsBelow(SceneObject other)
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component that was just made; it comes alive when the object is active.</summary>
    public Component Add(Component component)
    {
        MainThread.Check();
        component.Owner = this;
        if (Destroyed) return component;
        m_Components.Add(component);
        component.RefreshActive();
        return component;
    }

    /// <summary>The first component of a class or interface on this object itself.</summary>
    public T? Get<T>() where T : class
    {
        foreach (Component component in m_Components)
            if (component is T found) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest on this object or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (SceneObject? at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first on this object or below it, depth first.</summary>
    public T? GetBelow<T>(bool inactiveToo = false) where T : class
    {
        if (!ActiveSelf && !inactiveToo) return null;
        if (Get<T>() is { } own) return own;
        foreach (SceneObject child in m_Children)
            if (child.GetBelow<T>(inactiveToo) is { } found) return found;
        return null;
    }

    /// <summary>All on this object and below it, depth first.</summary>
    public List<T> GetAllBelow<T>(bool inactiveToo = false, List<T>? into = null) where T : class
    {
        into ??= [];
        if (!ActiveSelf && !inactiveToo) return into;
        foreach (Component component in m_Components)
            if (component is T found) into.Add(found);
        foreach (SceneObject child in m_Children) child.GetAllBelow(inactiveToo, into);
        return into;
    }

    /// <summary>A child by name, or a deeper one by a path such as "Root/RedPoint".</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? at = this;
        foreach (string name in path.Split('/'))
            at = at?.m_Children.Find(child => child.Name == name);
        return at;
    }

    /// <summary>The first active object of this name anywhere below, depth first.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (SceneObject child in m_Children)
        {
            if (!child.Active) continue;
            if (child.Name == name) return child;
            if (child.FindBelow(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>Ends it and everything below it at once: all are disabled, then all count as gone, then all hear that they end.</summary>
    public void Destroy()
    {
        MainThread.Check();
        if (m_Ending || Destroyed) return;
        m_Ending = true;
        RefreshActive();
        MarkDestroyed();
        LeaveParent();
        End();
        LetGo();
    }

    public void DestroyChildren()
    {
        // Hooks may take several away at a time.
        for (int i = m_Children.Count - 1; i >= 0; i = Math.Min(i, m_Children.Count) - 1) m_Children[i].Destroy();
    }

    /// <summary>For objects that are used again: timed calls and tweens here and below end, and all components start anew when they are next active.</summary>
    public void StartAgain()
    {
        Tweens.Kill(this);
        foreach (Component component in m_Components) component.StartAgain();
        foreach (SceneObject child in m_Children) child.StartAgain();
    }

    public override string ToString() => Parent?.Parent == null ? Name : $"{Parent}/{Name}";

    internal void Remove(Component component)
    {
        if (m_Components.Remove(component)) m_Changes++;
    }

    internal void RefreshActive()
    {
        bool active = ActiveSelf && !m_Ending && !Destroyed && (Parent != null ? Parent.Active : m_Scene != null);
        if (active == Active) return;
        Active = active;
        PlacementChanged();
        // Hooks may add, move and destroy what stands here. The walk then begins again; those that are done do nothing.
        for (int i = 0, changes = m_Changes; i < m_Components.Count && Active == active; i++)
        {
            m_Components[i].RefreshActive();
            if (changes != m_Changes) (i, changes) = (-1, m_Changes);
        }
        for (int i = 0, changes = m_Changes; i < m_Children.Count && Active == active; i++)
        {
            m_Children[i].RefreshActive();
            if (changes != m_Changes) (i, changes) = (-1, m_Changes);
        }
    }

    void Changed()
    {
        m_Changes++;
        ChildrenChanged();
    }

    void LeaveParent()
    {
        if (Parent == null) return;
        Parent.m_Children.Remove(this);
        Parent.Changed();
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        foreach (SceneObject child in m_Children) child.MarkDestroyed();
    }

    void End()
    {
        foreach (Component component in m_Components) component.End();
        foreach (SceneObject child in m_Children) child.End();
    }

    /// <summary>Something may point at it for long, such as a static: then that holds one empty object, and not a whole screen.</summary>
    void LetGo()
    {
        foreach (SceneObject child in m_Children) child.LetGo();
        Parent = null;
        m_Children.Clear();
        m_Children.Capacity = 0;
        m_Components.Clear();
        m_Components.Capacity = 0;
    }
}

/*
 * Turns the name of the binding script into a live object by reflection. UpdateImmediately calls
 * Initialize before it binds; the first call with a script name creates the binder, turns its
 * methods into delegates and has Wire fill its fields. Until then the delegates are null and their
 * callers skip them. Wire serves the listed targets first, then looks by name for what is still
 * empty.
 */
using System.Reflection;
using Game;

namespace LightUI;

// Finding the binder class and handing it its widgets.
public partial class UIDataBinder
{
    const BindingFlags c_Public = BindingFlags.Instance | BindingFlags.Public;

    bool m_Initialized;
    Action<CommonDataCollection>? m_Bind;
    Action? m_Start, m_Update, m_OnDisable, m_OnExitUI, m_OnComeBackUI, m_OnDestroy;

    /// <summary>The instance of the binder class, from the first bind on.</summary>
    public object? Binder { get; private set; }

    /// <summary>Once. What is wrong is logged, and the rest works.</summary>
    public void Initialize()
    {
        // Without a script name the flag stays false, so a later call tries again; a missing class
        // is looked up and logged once.
        if (m_Initialized || string.IsNullOrEmpty(m_BindingScript?.m_Name)) return;
        m_Initialized = true;
        // Drops targets without a live object before Wire reads them.
        UIDataBinderUtility.Validate(this);
        string name = Path.GetFileNameWithoutExtension(m_BindingScript.m_Name);
        if (Types.Find(name) is not { } type)
        {
            Debugger.LogError($"Can't find binding class \"{name}\"");
            return;
        }
        Binder = Activator.CreateInstance(type)!;
        m_Bind = type.GetMethod("Bind", c_Public, [typeof(CommonDataCollection)])?.CreateDelegate<Action<CommonDataCollection>>(Binder);
        if (m_Bind == null) Debugger.LogError($"Can't find method \"Bind\" on {name}");
        m_Start = Hook("Start");
        m_Update = Hook("Update");
        m_OnDisable = Hook("OnDisable");
        m_OnExitUI = Hook("OnExitUI");
        m_OnComeBackUI = Hook("OnComeBackUI");
        m_OnDestroy = Hook("OnDestroy");
        Wire(Binder);

        // Non-public methods count too, and the empty list picks the overload without parameters;
        // a missing hook is no error.
        Action? Hook(string method) => type.GetMethod(method, c_Public | BindingFlags.NonPublic, [])?.CreateDelegate<Action>(Binder);
    }

    public void InvokeEventProxy(string callback, object?[] args)
    {
        // The name must be unique among the public methods, as overloads make the lookup throw,
        // and the arguments must fit its parameters. An exception in the method reaches the caller
        // unwrapped.
        if (Binder?.GetType().GetMethod(callback, c_Public) is { } method) method.Invoke(Binder, BindingFlags.DoNotWrapExceptions, null, args, null);
        else Debugger.LogError($"Can't find method {callback} in {Binder?.GetType().Name}");
    }

    void Wire(object binder)
    {
        string className = binder.GetType().Name;
        MemberMap members = MemberMap.Of(binder.GetType());
        members.Field("m_Host")?.SetValue(binder, this);
        foreach (TargetItem target in m_Targets)
        {
            if (members.Field(target.name) is not { } field) Debugger.LogError($"Can't find field \"{target.name}\" on {className}");
            else if (As(field.FieldType, target.obj) is { } widget) field.SetValue(binder, widget);
            else Debugger.LogError($"Error converting parameter {target.name}: {target.obj} has no {field.FieldType.Name}");
        }
        foreach (Member member in members.State)
        {
            // A listed target is skipped even if it failed above, so it isn't reported twice; a
            // value that the binder set itself is kept.
            if (!IsWidget(member.Type) || m_Targets.Exists(target => target.name == member.Name) || member.Get(binder) != null) continue;
            string name = member.Name.StartsWith("m_", StringComparison.Ordinal) ? member.Name[2..] : member.Name;
            object? widget = As(member.Type, Nearest(name));
            // A required component may sit on the binder's own object. SceneObject is left out,
            // since Owner would fit and hide a missing widget.
            if (widget == null && member.Type != typeof(SceneObject) && member.Required) widget = As(member.Type, Owner);
            if (widget != null) member.Set(binder, widget);
            else if (member.Required) Debugger.LogError($"{className}.{member.Name} is empty: no {member.Type.Name} is called {name} in {Owner}");
        }
    }

    static bool IsWidget(Type type) => type == typeof(SceneObject) || type.IsSubclassOf(typeof(Component)) || type.IsAssignableTo(typeof(IHandle));

    static object? As(Type type, SceneObject? thing)
    {
        if (type == typeof(SceneObject)) return thing;
        if (!type.IsAssignableTo(typeof(IHandle))) return thing?.Components.FirstOrDefault(type.IsInstanceOfType);
        // The first member in a handle's State is filled by these same rules, and without a match
        // no handle is made.
        Member held = MemberMap.Of(type).State.First();
        if (As(held.Type, thing) is not { } widget) return null;
        object handle = Activator.CreateInstance(type)!;
        held.Set(handle, widget);
        if (handle is IHandle { Fault: { } fault }) Debugger.LogError(fault);
        return handle;
    }

    /// <summary>The least deep object of a name below the binder's own.</summary>
    SceneObject? Nearest(string name)
    {
        // Goes level by level: a Title two levels down wins over one three levels down, and within
        // a level the first wins.
        for (List<SceneObject> level = [.. Owner.Children]; level.Count > 0; level = [.. level.SelectMany(static thing => thing.Children)])
            if (level.Find(thing => thing.Name == name) is { } found) return found;
        return null;
    }
}

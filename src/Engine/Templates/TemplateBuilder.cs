using System.Collections;
using System.Xml.Linq;

namespace Engine;

/// <summary>Makes the objects and components of a template, then fills them; by then everything that they can refer to is there.</summary>
sealed class TemplateBuilder
{
    readonly Dictionary<Node, SceneObject> m_Objects = [];
    readonly Dictionary<Part, Component> m_Parts = [];
    readonly Queue<Action> m_Later = [];

    /// <summary>Whether something that is still to be set can name an object of this template.</summary>
    bool m_NeedsNodes;

    public TemplateBuilder(Node root) => Root = Create(root, null);

    public SceneObject Root { get; }

    /// <summary>The templates that its fields name, such as rows and tabs. What a button opens is not among them.</summary>
    public List<SceneObject> Referred { get; } = [];

    /// <summary>True while something is left for <see cref="Finish"/>.</summary>
    public bool Fill(Node root)
    {
        FillAll(root);
        // Many templates are only named by others and never copied: those keep neither their plan nor their files in memory.
        if (!m_NeedsNodes)
        {
            m_Objects.Clear();
            m_Parts.Clear();
        }
        return m_Later.Count > 0;
    }

    /// <summary>
    /// Sets what may refer to other templates. That waits until this one is copied, so that opening a screen
    /// reads what it can show next, and not everything that can ever follow.
    /// </summary>
    public void Finish()
    {
        while (FinishNext()) { }
    }

    /// <summary>A part of that; false when nothing is left.</summary>
    public bool FinishNext()
    {
        if (m_Later.TryDequeue(out Action? set)) set();
        return m_Later.Count > 0;
    }

    public SceneObject ObjectOf(Node node) => m_Objects[node];

    SceneObject Create(Node node, SceneObject? parent)
    {
        SceneObject thing = m_Objects[node] = new SceneObject(node.Name, parent);
        foreach (Part part in node.Parts) m_Parts[part] = thing.Add((Component)Activator.CreateInstance(part.Type)!);
        foreach (Node child in node.Children) Create(child, thing);
        return thing;
    }

    void FillAll(Node node)
    {
        Dictionary<(Part Part, Member Member), List<Setting>> values = [];
        foreach (var (wanted, name, setting) in node.Members)
        {
            if (Find(node, wanted, name, setting) is not { } found) continue;
            if (!values.TryGetValue(found, out List<Setting>? settings)) values[found] = settings = [];
            // What a derived template says replaces the inherited value, but of a record only the fields that it names.
            if (!CopyKinds.IsRecord(found.Item2.Type)) settings.Clear();
            settings.Add(setting);
        }
        foreach (var ((part, member), settings) in values)
            foreach (Setting setting in settings)
                if (!CopyKinds.HoldsReference(member.Type) || setting.Text.StartsWith('#')) Set(m_Parts[part], member, new ValueReader(this, node, setting));
                else if (setting.Apart is { } text) SetLater(m_Parts[part], member, new ValueReader(this, null, text));
                else
                {
                    m_NeedsNodes = true;
                    SetLater(m_Parts[part], member, new ValueReader(this, node, setting));
                }
        foreach (Part part in node.Parts)
            foreach (Member member in MemberMap.Of(part.Type).State)
                if (member.IsField && !values.ContainsKey((part, member)) && !member.Type.IsValueType) Complete(node, part, member);
        Placement.Apply(node, m_Objects[node]);
        foreach (Node child in node.Children) FillAll(child);
    }

    void SetLater(Component component, Member member, ValueReader reader) => m_Later.Enqueue(() => Set(component, member, reader));

    void Set(Component component, Member member, ValueReader reader)
    {
        try
        {
            if (member.Type.IsAssignableTo(typeof(BindableSignal)))
            {
                if (member.Get(component) is not BindableSignal signal)
                    member.Set(component, signal = (BindableSignal)Activator.CreateInstance(member.Type)!);
                signal.Bindings = reader.Bindings();
            }
            else if (reader.Read(member.Type, out object? value, member.Get(component)))
            {
                member.Set(component, value);
                CheckLater(component, member, reader.Source);
            }
        }
        catch (Exception error) { DataFaults.Add(reader.Source, $"{member.Name}: {error.GetBaseException().Message}"); }
    }

    static (Part, Member)? Find(Node node, Part? wanted, string name, Setting setting)
    {
        int dot = name.IndexOf('.');
        string type = dot < 0 ? "" : name[..dot], memberName = name[(dot + 1)..];
        (Part, Member)? found = null;
        foreach (Part part in node.Parts)
        {
            if (wanted != null && part != wanted || dot > 0 && part.Type.Name != type) continue;
            if (MemberMap.Of(part.Type).Find(memberName) is not { } member) continue;
            if (found is var (other, _)) DataFaults.Add(setting.Source, $"{other.Type.Name} and {part.Type.Name} both have {name}: write {part.Type.Name}.{name}");
            found ??= (part, member);
        }
        if (found == null)
            DataFaults.Add(setting.Source, node.Parts.Count == 0 ? $"{node.Name} has no component that could have {name}"
                : $"{string.Join(", ", node.Parts.Where(part => wanted == null || part == wanted).Select(static part => part.Type.Name))}: no field {name}");
        return found;
    }

    /// <summary>A field m_Title that the file does not mention takes the object named Title below its own; lists and texts are empty, not absent.</summary>
    void Complete(Node node, Part part, Member member)
    {
        Component component = m_Parts[part];
        if (member.Get(component) != null) return;
        if (CopyKinds.Referred(member.Type) is { } wanted)
        {
            string name = member.Name.StartsWith("m_", StringComparison.Ordinal) ? member.Name[2..] : member.Name;
            List<Node> named = part.Scopes.Select(scope => node.Nearest(name, scope)).FirstOrDefault(static found => found.Count > 0) ?? [];
            object? value = named.Count == 1 ? Refer(named[0], wanted) : null;
            if (value != null && CopyKinds.IsHandle(member.Type)) SetHandle(component, member, value, part.Source);
            else if (value != null) member.Set(component, value);
            else if (member.Required)
            {
                string found = named.Count > 1 ? $"{named.Count} objects are" : $"no {member.Type.Name} is";
                DataFaults.Add(part.Source, $"{part.Type.Name}.{member.Name} is empty: {found} called {name}");
            }
        }
        else if (!member.Required) return;
        else if (Resources.Has(member.Type)) DataFaults.Add(part.Source, $"{part.Type.Name}.{member.Name} is empty");
        else if (member.Type == typeof(string)) member.Set(component, "");
        else if (member.Type.IsArray) member.Set(component, Array.CreateInstance(member.Type.GetElementType()!, 0));
        else if (CopyKinds.ItemType(member.Type) != null) member.Set(component, Activator.CreateInstance(member.Type));
    }

    void SetHandle(Component component, Member member, object held, XObject? source)
    {
        object handle = Activator.CreateInstance(member.Type)!;
        MemberMap.Of(member.Type).State.First().Set(handle, held);
        member.Set(component, handle);
        CheckLater(component, member, source);
    }

    /// <summary>Once all that a handle looks at is filled.</summary>
    void CheckLater(Component component, Member member, XObject? source)
    {
        if (!CopyKinds.IsHandle(CopyKinds.ItemType(member.Type) ?? member.Type)) return;
        XObject? word = source == null ? null : DataFaults.Apart(source, "");
        m_Later.Enqueue(() =>
        {
            object? value = member.Get(component);
            foreach (object? handle in value as IEnumerable ?? new[] { value })
                if (handle is IHandle { Fault: { } fault }) DataFaults.Add(word, $"{component.GetType().Name}.{member.Name}: {fault}");
        });
    }

    /// <summary>The object itself or its component of that type.</summary>
    public object? Refer(Node node, Type type)
    {
        SceneObject thing = m_Objects[node];
        if (type == typeof(SceneObject)) return thing;
        foreach (Component component in thing.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }
}

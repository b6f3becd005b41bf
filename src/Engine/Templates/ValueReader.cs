/*
 * Turns the text of an attribute, or an element with its children, into a value of the type that a
 * member wants. Read picks between the two forms; ReadText then chooses by type, and lists and
 * records come back to ReadText or ReadElement for their parts. SetMember gives each child a
 * reader of its own over the same builder and node. True with a null value means that nothing is
 * named; after false, the value is not to be used.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads the value of one attribute or element for a member of a known type. Without a node it can't name objects of the template.</summary>
sealed class ValueReader(TemplateBuilder builder, Node? node, Setting setting)
{
    public XObject Source => setting.Source;

    /// <summary>Notes no faults: for trying whether a text fits.</summary>
    public bool Quiet { get; set; }

    /// <summary>False where the file is wrong; the fault is noted then. A record that is there is filled further.</summary>
    public bool Read(Type type, out object? value, object? present = null) =>
        setting.Source is XElement element ? ReadElement(type, element, out value, present) : ReadText(type, setting.Text, out value);

    public List<Binding> Bindings() => new BindingReader(this, builder.ObjectOf(node!)).Read(setting.Text);

    /// <summary>
    /// The order of the tests matters. A handle goes before the "#" test, so that its first field
    /// reads the reference, and a Color that begins with "#" is kept from being looked up as an
    /// object's name.
    /// </summary>
    public bool ReadText(Type type, string text, out object? value)
    {
        value = null;
        if (CopyKinds.ItemType(type) is { } item) return ReadList(type, item, Split(text, item), out value);
        if (type == typeof(string))
        {
            value = text.StartsWith('@') ? Templates.Texts(text[1..]) : text.Replace("\\n", "\n");
            return value != null || Fault($"there is no text {text}");
        }
        if (CopyKinds.IsHandle(type)) return text == "" || ReadRecord(type, text, out value);
        if (text.StartsWith('#') && type != typeof(Color)) return ReadReference(type, text[1..], out value);
        if (CopyKinds.IsReference(type)) return ReadTemplate(type, text, out value);
        if (Resources.Has(type))
            return text == "" || (value = Resources.Find(type, text)) != null || Fault($"there is no {type.Name.ToLowerInvariant()} {text}");
        // A named colour is replaced by its "value" attribute, which is then parsed like a colour
        // written in place.
        if (type == typeof(Color) && TemplateFiles.Find("color", text) is { } color) text = (string?)color.Attribute("value") ?? "";
        return type.IsClass && CopyKinds.IsRecord(type) ? ReadRecord(type, text, out value) : ReadPlain(type, text, out value);
    }

    /// <summary>A record that is written as a mere text holds it in its first field.</summary>
    bool ReadRecord(Type type, string text, out object? value)
    {
        // Needs a type with at least one member in State. The value is held as an object, so Set
        // changes this same instance.
        value = Activator.CreateInstance(type)!;
        Member first = MemberMap.Of(type).State.First();
        if (!ReadText(first.Type, text, out object? read)) return false;
        first.Set(value, read);
        return true;
    }

    bool ReadPlain(Type type, string text, out object? value)
    {
        // The single & lets the assignment run even when parsing fails.
        if (type == typeof(Curve))
            return Curve.TryParse(text, out Curve curve) & (value = curve) != null || Fault($"\"{text}\" is no curve such as 0:0 0.5:1.2 1:1");
        try
        {
            // Short forms are spelled out first: "4 8" for a Padding becomes "4|8|4|8", and "yes"
            // for a bool becomes "true".
            value = Values.Parse(Words.InTables(text, type), type);
            return true;
        }
        catch (Exception)
        {
            value = null;
            return Fault($"\"{text}\" is no {type.Name}");
        }
    }

    /// <summary>The object of a name, or its component.</summary>
    bool ReadReference(Type type, string path, out object? value)
    {
        // Needs a node. Only a single match counts; the case for 1 below is reached when that
        // object lacks the component.
        List<Node> found = node!.Find(path, setting.Scope);
        value = found.Count == 1 ? builder.Refer(found[0], type) : null;
        return value != null || Fault(found.Count switch
        {
            0 => $"no object is called {path} here",
            1 => $"{path} has no {type.Name}",
            _ => $"{path} can mean {found.Count} objects here",
        });
    }

    bool ReadTemplate(Type type, string name, out object? value)
    {
        value = null;
        if (name == "") return true;
        // Refer keeps a template's root before filling it, so templates that name each other don't
        // read in a circle. Those noted in Referred are what TemplateReading goes on with.
        if (Templates.Refer(name) is not { } template) return Fault($"there is no template {name}");
        if (!Quiet) builder.Referred.Add(template);
        value = type == typeof(SceneObject) ? template : template.Components.FirstOrDefault(type.IsInstanceOfType);
        return value != null || Fault($"template {name} has no {type.Name}");
    }

    bool ReadList(Type type, Type item, IReadOnlyList<object> sources, out object? value)
    {
        var array = Array.CreateInstance(item, sources.Count);
        // An item that can't be read leaves its place at the type's default, so the later ones
        // keep their index.
        for (int i = 0; i < array.Length; i++)
            if (sources[i] is XElement element ? ReadElement(item, element, out object? read) : ReadText(item, (string)sources[i], out read))
                array.SetValue(read, i);
        // Other list types need a constructor that takes the array as its one argument.
        value = type.IsArray ? array : Activator.CreateInstance(type, array);
        return true;
    }

    /// <summary>A list is parted by "|" if there is one, else by spaces; "#Item*" stands for all objects whose names begin so.</summary>
    List<object> Split(string text, Type item)
    {
        // Items of these types are written without spaces, so "1 2 3" gives three numbers; for
        // strings "a b|c" gives "a b" and "c".
        bool spaces = item.IsPrimitive || item.IsEnum || item == typeof(Color) || CopyKinds.IsReference(item) || CopyKinds.IsHandle(item) || Resources.Has(item);
        bool bars = !spaces || text.Contains('|');
        List<object> parts = [];
        // An empty text gives an empty list, but "a||b" keeps its empty middle part. Names found
        // for "#Item*" get their "#" back, so that each is read as a reference.
        foreach (string part in text.Split(bars ? '|' : ' ', bars ? StringSplitOptions.TrimEntries : StringSplitOptions.RemoveEmptyEntries))
            if (part.StartsWith('#') && part.EndsWith('*'))
                parts.AddRange(setting.Scope.Root.Known(setting.Scope).Where(known => known.Name.StartsWith(part[1..^1], StringComparison.Ordinal))
                    .Select(static known => "#" + known.Name));
            else if (text != "") parts.Add(part);
        return parts;
    }

    bool ReadElement(Type type, XElement element, out object? value, object? present = null)
    {
        // Comes before the list test, so an element with mere text is split like an attribute.
        if (!element.HasAttributes && !element.HasElements) return ReadText(type, element.Value.Trim(), out value);
        if (CopyKinds.ItemType(type) is { } item) return ReadList(type, item, [.. element.Elements()], out value);
        value = null;
        if (!CopyKinds.IsRecord(type)) return Fault($"{type.Name} is no record; a class needs [Serializable] to be one", element);
        // Members that the element doesn't mention keep what a present record holds.
        value = present ?? Activator.CreateInstance(type)!;
        foreach (XAttribute attribute in element.Attributes()) SetMember(value, attribute.Name.LocalName, attribute);
        foreach (XElement child in element.Elements()) SetMember(value, child.Name.LocalName, child);
        return true;
    }

    void SetMember(object record, string name, XObject source)
    {
        ValueReader reader = new(builder, node, setting with { Source = source });
        if (MemberMap.Of(record.GetType()).Find(name) is not { } member) Fault($"{record.GetType().Name} has no field {name}", source);
        else if (member.Type.IsAssignableTo(typeof(BindableSignal)))
        {
            // A signal that is there stays the same object and only gets new bindings. Other
            // members are read without their present value, so a nested record is replaced as a
            // whole.
            var signal = (BindableSignal)(member.Get(record) ?? Activator.CreateInstance(member.Type)!);
            signal.Bindings = reader.Bindings();
            member.Set(record, signal);
        }
        else if (reader.Read(member.Type, out object? value)) member.Set(record, value);
    }

    /// <summary>
    /// Returns false so that it can end a condition after ||.
    /// </summary>
    public bool Fault(string text, XObject? source = null)
    {
        if (!Quiet) DataFaults.Add(source ?? setting.Source, text);
        return false;
    }
}

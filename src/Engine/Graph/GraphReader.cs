/*
 * Turns a graph's XML file into the variables, states and ways of a StateGraph, which calls Read
 * when it starts and, to check the files, from CheckAll. Read goes through the root once per kind
 * of element; for each action found by its element's name, Fill hands attributes and children to
 * Set, which picks a conversion by the type of the field. Reading goes on after a fault inside the
 * document, so one pass can tell several; only a file that can't be loaded ends it early.
 */
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads a graph's file. What is wrong in it is told as a fault and left out.</summary>
sealed class GraphReader(StateGraph graph)
{
    /// <summary>
    /// Limits only the declared variables; a constant in an action takes its type from the field it
    /// fills.
    /// </summary>
    static readonly Dictionary<string, Type> s_Kinds = new()
    {
        ["bool"] = typeof(bool), ["int"] = typeof(int), ["float"] = typeof(float), ["text"] = typeof(string),
        ["vector2"] = typeof(Vector2), ["vector3"] = typeof(Vector3), ["object"] = typeof(SceneObject),
    };

    public static string Folder => Content.Folder("graphs");

    public void Read(string name)
    {
        string path = Path.Combine(Folder, name + ".xml");
        XElement root;
        try
        {
            XDocument document = XDocument.Load(path, LoadOptions.SetLineInfo);
            // Later faults are given just a node, so the path travels with its document.
            document.AddAnnotation(path);
            root = document.Root!;
        }
        catch (Exception error) when (error is XmlException or IOException or UnauthorizedAccessException)
        {
            DataFaults.Add(path, (error as XmlException)?.LineNumber ?? 1, error.Message);
            return;
        }
        // Variables come before states, because Set looks up $names while it fills the actions.
        foreach (XElement variable in root.Elements("var")) ReadVariable(variable);
        foreach (XElement way in root.Elements("on")) ReadWay(way, graph.Ways);
        foreach (XElement state in root.Elements("State")) ReadState(state);
        graph.Start = Word(root, "start");
        // Checked last, since a way may lead to a state further down the file. Absent attributes
        // don't show up here; Word has already told of them.
        foreach (XAttribute way in root.Descendants("on").Attributes("to").Concat(root.Attributes("start")))
            if (!graph.States.ContainsKey(way.Value)) DataFaults.Add(way, $"there is no state {way.Value}");
    }

    void ReadVariable(XElement element)
    {
        if (!s_Kinds.TryGetValue(Word(element, "type"), out Type? kind))
        {
            DataFaults.Add(element, $"a variable's type is one of {string.Join(", ", s_Kinds.Keys)}");
            return;
        }
        IVar variable = Constant(kind, element.Attribute("value"));
        if (kind == typeof(string)) variable.Boxed ??= "";
        graph.Variables[Word(element, "name")] = variable;
    }

    void ReadState(XElement element)
    {
        GraphState state = new(Word(element, "name"));
        // A second state of the same name replaces the first.
        graph.States[state.Name] = state;
        foreach (XElement child in element.Elements())
            if (child.Name == "on") ReadWay(child, state.Ways);
            else if (Types.Find(child.Name.LocalName) is { IsAbstract: false } type && type.IsAssignableTo(typeof(StateAction)))
            {
                var action = (StateAction)Activator.CreateInstance(type)!;
                action.Graph = graph;
                Fill(action, child);
                state.Actions.Add(action);
            }
            else DataFaults.Add(child, $"there is no action {child.Name}");
    }

    /// <summary>
    /// Calls itself through Set for nested records. Children come after attributes, so a child wins
    /// over an attribute of the same name.
    /// </summary>
    void Fill(object record, XElement element)
    {
        foreach (XAttribute attribute in element.Attributes()) Set(record, attribute.Name.LocalName, attribute, attribute.Value);
        foreach (XElement child in element.Elements()) Set(record, child.Name.LocalName, child, child.Value);
        // Parameters that the file leaves out hold nothing, but they are there.
        foreach (Member member in MemberMap.Of(record.GetType()).State)
            if (member.Type.IsAssignableTo(typeof(IVar)) && member.Get(record) == null)
                member.Set(record, Constant(member.Type.GetGenericArguments()[0], null));
    }

    void Set(object record, string name, XObject source, string text)
    {
        if (MemberMap.Of(record.GetType()).Find(name) is not { } member)
        {
            DataFaults.Add(source, $"{record.GetType().Name} has no field {name}");
            return;
        }
        object? value;
        if (member.Type == typeof(GraphEvent)) value = new GraphEvent(text);
        else if (member.Type.IsAssignableTo(typeof(IVar)))
        {
            // With "$speed" the field gets the very object stored under "speed", so actions bound
            // to it see each other's changes. A missing variable gives null, which is no instance
            // either, so both cases end in the same fault.
            if (!text.StartsWith('$')) value = Constant(member.Type.GetGenericArguments()[0], source);
            else if (!member.Type.IsInstanceOfType(value = graph.Variables.GetValueOrDefault(text[1..])))
            {
                DataFaults.Add(source, $"there is no variable {text} of this type");
                return;
            }
        }
        else if (source is XElement element && CopyKinds.IsRecord(member.Type)) Fill(value = Activator.CreateInstance(member.Type)!, element);
        else if (!Parse(member.Type, source, text, out value)) return;
        member.Set(record, value);
    }

    /// <summary>A variable of its own; without a source it is empty.</summary>
    IVar Constant(Type kind, XObject? source)
    {
        string? text = (source as XAttribute)?.Value ?? (source as XElement)?.Value;
        // "self" is the graph's owner; "#Door" and "Door" both become a NamedObject that searches
        // for Door when its value is first read.
        if (kind == typeof(SceneObject) && text != null)
            return text == "self" ? new Var<SceneObject?> { Value = graph.Owner } : new NamedObject(text.TrimStart('#'));
        // The type is known only at run time. If the text can't be parsed, the variable keeps its
        // default, such as 0 for a float.
        var variable = (IVar)Activator.CreateInstance(typeof(Var<>).MakeGenericType(kind))!;
        if (text != null && Parse(kind, source!, text, out object? value)) variable.Boxed = value;
        else if (kind == typeof(string)) variable.Boxed = "";
        return variable;
    }

    static bool Parse(Type type, XObject source, string text, out object? value)
    {
        value = null;
        if (type == typeof(bool) && text is "yes" or "no") text = text == "yes" ? "true" : "false";
        // "1 2 3" is passed on as "1|2|3".
        if (type == typeof(Vector2) || type == typeof(Vector3)) text = text.Replace(' ', '|');
        try
        {
            value = type == typeof(string) && text.StartsWith('@') ? Templates.Texts(text[1..])
                : Resources.Has(type) ? Resources.Find(type, text)
                : Values.Parse(text, type);
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException or NotSupportedException) { }
        // Null stands for every failure here, whether a caught exception or a lookup that found
        // nothing.
        if (value == null) DataFaults.Add(source, $"\"{text}\" is no {type.Name}");
        return value != null;
    }

    /// <summary>
    /// The last way for an event counts. Send asks the state's own ways before the graph's.
    /// </summary>
    static void ReadWay(XElement element, Dictionary<string, string> ways) => ways[Word(element, "event")] = Word(element, "to");

    /// <summary>
    /// Answers "" after a fault, never null, so callers can use the result as a key.
    /// </summary>
    static string Word(XElement element, string name)
    {
        string? word = (string?)element.Attribute(name);
        if (word == null) DataFaults.Add(element, $"<{element.Name}> needs {name}");
        return word ?? "";
    }
}

/*
 * Builds the plan of a template as a tree of Nodes, which TemplateBuilder later turns into
 * objects. Template reads the base named by "from" first and then applies its own definition to
 * the same node, so that later words replace earlier ones. Apply works through an element's
 * styles, attributes and child elements, and comes back to itself through ApplyChild, AddChild and
 * ApplyStyles. Set sends each attribute to the placement, the parts or the members. Each Enter
 * that answers true needs one Pop of m_Open, and faults are noted while reading goes on.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>Puts a template together: what it derives from, the templates its elements name, styles, and its own words on top.</summary>
sealed class TemplateReader
{
    /// <summary>Several times what any screen needs. All who walk through an object's children do so by recursion.</summary>
    public const int Deepest = 200;

    // Templates, styles, words and the elements in them that are being followed.
    readonly Stack<XElement> m_Open = [];

    /// <summary>Null where there is no such template.</summary>
    public static Node? Read(string name) => new TemplateReader().Template(name, new Scope(), null);

    /// <summary>
    /// Read passes no wantedBy, so a missing name is then a quiet null; for a base or a child
    /// element it is a fault as well.
    /// </summary>
    Node? Template(string name, Scope scope, XObject? wantedBy)
    {
        if (TemplateFiles.Find("Template", name) is not { } definition)
        {
            if (wantedBy != null) DataFaults.Add(wantedBy, $"there is no template {name}");
            return null;
        }
        // The definition stays open while its base and its children are read, which is how a
        // template that leads back to itself is noticed.
        if (!Enter(definition, wantedBy)) return null;
        XAttribute? from = definition.Attribute("from");
        // The base shares this scope, so the derived template can name the objects in it. If the
        // base can't be read, an empty node takes its place.
        Node node = (from != null ? Template(from.Value, scope, from) : null) ?? new Node(name, scope);
        node.Name = name;
        // Kinds run from the base to the most derived, and ApplyStyles relies on that order.
        node.Kinds.Add(name);
        scope.Root = node;
        Apply(definition, node, scope);
        // This waits for Apply because the slot may be an object that the definition has just
        // added. Without "into" an inherited slot stays.
        if (definition.Attribute("into") is { } into) node.Slot = One(into, into.Value, node, scope);
        m_Open.Pop();
        return node;
    }

    void Apply(XElement element, Node node, Scope scope)
    {
        // Styles come first so that the element's own attributes override them. Forget follows, so
        // that it can also drop a margin or size that a style brought.
        if (element.Attribute("style") is { } style) ApplyStyles(style, node, scope);
        Placement.Forget(node, element);
        foreach (XAttribute attribute in element.Attributes())
            if (attribute.Name.LocalName is not ("name" or "from" or "into" or "style" or "before" or "unused"))
                Set(node, attribute.Name.LocalName, new Setting(attribute, scope));
        foreach (XElement child in element.Elements())
        {
            // The siblings stand at the same depth and would be refused too, so one fault is
            // enough.
            if (!Enter(child, child)) break;
            ApplyChild(child, node, scope);
            m_Open.Pop();
        }
    }

    void ApplyChild(XElement element, Node node, Scope scope)
    {
        string tag = element.Name.LocalName;
        if (char.IsAsciiLetterUpper(tag[0])) AddChild(element, node, scope);
        else if (tag == "is") AddPart(element, node, scope);
        else if (tag == "sets")
            foreach (XAttribute word in element.Attributes()) node.Words[word.Name.LocalName] = new Setting(word, scope);
        else if (tag is "change" or "remove")
        {
            // Without a name the node itself is meant. Otherwise exactly one object must fit, or
            // the element is skipped with a fault.
            Node? target = element.Attribute("name") is { } name ? Only(name, name.Value, node.FindInside(name.Value, scope)) : node;
            if (target == null) return;
            if (tag == "change") Apply(element, target, scope);
            else if (element.Attribute("is") is { } part) RemovePart(part, target);
            else target.Parent?.Children.Remove(target);
        }
        else DataFaults.Add(element, $"<{tag}> is no element here: children have a capital, else is, change, remove, sets");
    }

    void AddChild(XElement element, Node parent, Scope scope)
    {
        string tag = element.Name.LocalName;
        // The template gets a scope of its own, so names inside it don't mix with those of the
        // file that uses it. An unknown template leaves an empty node, and the rest of the element
        // is still applied.
        Node child = (tag == "Object" ? null : Template(tag, new Scope(), element)) ?? new Node(tag, scope);
        child.Name = (string?)element.Attribute("name") ?? tag;
        // The child itself belongs to the user's scope, although what its template holds does not:
        // a screen can name its row, but the row's inner objects keep their own scope.
        child.Scope = scope;
        // The object named by "before" may stand deeper than parent, so the child goes into that
        // object's own parent.
        Node? next = element.Attribute("before") is { } before ? One(before, before.Value, parent, scope) : null;
        if (next?.Parent != null) next.Parent.Add(child, next.Parent.Children.IndexOf(next));
        else (parent.Slot ?? parent).Add(child);
        Apply(element, child, scope);
    }

    static void AddPart(XElement element, Node node, Scope scope)
    {
        XAttribute? type = element.Attribute("type");
        if (type == null) DataFaults.Add(element, "<is> needs a type");
        else if (AddPart(type, type.Value, element.Parent!, node, scope) is { } part)
        {
            // These members are tied to the part, so TemplateBuilder.Find looks for them in that
            // component only, and not in others with a field of the same name.
            foreach (XAttribute member in element.Attributes())
                if (member != type) node.Members.Add((part, member.Name.LocalName, new Setting(member, scope)));
            foreach (XElement member in element.Elements())
                node.Members.Add((part, member.Name.LocalName, new Setting(member, scope)));
        }
    }

    /// <summary>A component that was inherited is kept, and becomes the subclass where one is named; its values stay.</summary>
    static Part? AddPart(XObject source, string name, XElement writtenIn, Node node, Scope scope)
    {
        if (Types.Find(name) is not { IsAbstract: false } type || !type.IsAssignableTo(typeof(Component)))
        {
            DataFaults.Add(source, $"there is no component {name}");
            return null;
        }
        // Named twice in one element it is there twice, but not because a style is applied again.
        Part? part = node.Parts.Find(part => (part.WrittenIn != writtenIn || writtenIn.Name == "style") && type.IsAssignableTo(part.Type));
        if (part == null) node.Parts.Add(part = new Part(type, source, writtenIn, scope));
        else
        {
            (part.Type, part.Source) = (type, source);
            // TemplateBuilder.Complete tries the scopes in this order, so a field finds objects of
            // the template that first named the component before those of its user.
            part.Scopes.Add(scope);
        }
        return part;
    }

    static void RemovePart(XAttribute type, Node node)
    {
        // The name must be that of the present type: a part that has become a subclass is no
        // longer found under its base.
        if (node.Parts.Find(part => part.Type.Name == type.Value) is not { } part)
        {
            DataFaults.Add(type, $"{node.Name} has no {type.Value} to remove");
            return;
        }
        node.Parts.Remove(part);
        // Members left behind would match no part, and TemplateBuilder would report each as a
        // fault.
        node.Members.RemoveAll(member => member.Part == part);
    }

    void ApplyStyles(XAttribute names, Node node, Scope scope)
    {
        foreach (string name in names.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // The most derived kind wins. For kinds Control, Button and the style "big", it tries
            // "Button.big", then "Control.big", then plain "big".
            XElement? style = node.Kinds.AsEnumerable().Reverse().Select(kind => TemplateFiles.Find("style", $"{kind}.{name}"))
                .FirstOrDefault(found => found != null)
                ?? TemplateFiles.Find("style", name);
            if (style == null) DataFaults.Add(names, $"there is no style {name}");
            else if (Enter(style, names))
            {
                Apply(style, node, scope);
                m_Open.Pop();
            }
        }
    }

    /// <summary>False, and a fault, for what is being followed already, as it would never end, and for what is nested too deeply.</summary>
    bool Enter(XElement definition, XObject? from)
    {
        // Elements are compared by reference. TemplateFiles may drop a file and read it again,
        // which makes new elements of the same definition; the limit of depth still ends such a
        // circle.
        if (m_Open.Count == Deepest || m_Open.Contains(definition))
        {
            string fault = m_Open.Count == Deepest ? "is nested too deeply" : "contains itself";
            DataFaults.Add(from, $"{definition.Attribute("name")?.Value ?? "this"} {fault}");
            return false;
        }
        m_Open.Push(definition);
        return true;
    }

    /// <summary>Leads an attribute to where it belongs: the placement, what a template's "sets" says, or a component's member.</summary>
    void Set(Node node, string word, Setting setting)
    {
        // Apply handles an element's own "style" itself, so this is reached through a "sets"
        // target such as "Title.style".
        if (word == "style") ApplyStyles((XAttribute)setting.Source, node, setting.Scope);
        else if (word == "is")
            foreach (string type in setting.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                AddPart(setting.Source, type, setting.Source.Parent!, node, setting.Scope);
        else if (Placement.Words.Contains(word)) node.Placement[word] = setting;
        else if (!node.Words.TryGetValue(word, out Setting meaning)) node.Members.Add((null, word, setting));
        else if (Enter(meaning.Source.Parent!, meaning.Source))
        {
            // With label="Title.text" in "sets", the attribute label="OK" is set as text on the
            // object Title. The path is looked up in the scope of the template that wrote "sets",
            // while the value keeps the scope of its user.
            foreach (string target in meaning.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                int dot = target.LastIndexOf('.');
                // A target without a dot goes straight to the members, so a word that means
                // itself, as in text="text", doesn't go round.
                if (dot < 0) node.Members.Add((null, target, setting));
                else if (One(meaning.Source, target[..dot], node, meaning.Scope) is { } other) Set(other, target[(dot + 1)..], setting);
            }
            m_Open.Pop();
        }
    }

    static Node? One(XObject source, string path, Node from, Scope scope) => Only(source, path, from.Find(path, scope));

    /// <summary>
    /// A path must mean exactly one object. None or several give a fault and null, and the callers
    /// then leave out what depended on it.
    /// </summary>
    static Node? Only(XObject source, string path, List<Node> found)
    {
        if (found.Count != 1) DataFaults.Add(source, found.Count == 0 ? $"there is no {path} here" : $"{path} can mean {found.Count} objects here");
        return found.Count == 1 ? found[0] : null;
    }
}

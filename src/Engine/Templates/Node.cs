namespace Engine;

/// <summary>An object to be, while its template is put together from what it derives from, the templates it uses and its own words.</summary>
sealed class Node(string name, Scope scope)
{
    public string Name = name;
    public Scope Scope = scope;
    public Node? Parent;

    /// <summary>Where elements go that are written inside it.</summary>
    public Node? Slot;
    public readonly List<Node> Children = [];
    public readonly List<Part> Parts = [];

    /// <summary>The templates that made it, the most general first.</summary>
    public readonly List<string> Kinds = [];
    public readonly Dictionary<string, Setting> Placement = [];

    /// <summary>Values by member name, for one part or for whichever has such a member. Later ones go before earlier ones.</summary>
    public readonly List<(Part? Part, string Name, Setting Setting)> Members = [];

    /// <summary>Attributes that stand for others, as "Label.text", and the template that says so.</summary>
    public readonly Dictionary<string, Setting> Words = [];

    public void Add(Node child, int at = -1)
    {
        child.Parent = this;
        Children.Insert(at < 0 ? Children.Count : at, child);
    }

    /// <summary>
    /// Those that a path such as "Row/Icon" can mean: the nearest below this node, else below its parent and so on upwards.
    /// The first name must be one that <paramref name="scope"/> knows, the others are looked for below it.
    /// </summary>
    public List<Node> Find(string path, Scope scope)
    {
        string[] names = path.Split('/');
        List<Node> found = [];
        for (Node? at = this; at != null && found.Count == 0; at = at == scope.Root ? null : at.Parent)
            found = at.Nearest(names[0], scope);
        if (found.Count == 0 && (scope.Root.Kinds.Contains(names[0]) || scope.Root.Name == names[0])) found = [scope.Root];
        // Inside the element of another template, the parts of that one can be named too.
        if (found.Count == 0 && this != scope.Root) found = Nearest(names[0], null);
        foreach (string name in names.Skip(1))
            found = found.Count == 1 ? found[0].Nearest(name, null) : [];
        return found;
    }

    /// <summary>The same for a word written inside this node's element, where the node's own parts go before what stands outside.</summary>
    public List<Node> FindInside(string path, Scope scope) => Nearest(path, scope) is [_, ..] known ? known
        : this != scope.Root && Nearest(path, null) is [_, ..] parts ? parts : Find(path, scope);

    /// <summary>All that the scope knows below this node, in the order of the file.</summary>
    public IEnumerable<Node> Known(Scope scope) =>
        Children.SelectMany(child => child.Known(scope).Prepend(child)).Where(child => child.Scope == scope);

    /// <summary>Those of a name that are least deep below this node.</summary>
    public List<Node> Nearest(string name, Scope? scope)
    {
        for (List<Node> level = Children; level.Count > 0; level = [.. level.SelectMany(static node => node.Children)])
        {
            List<Node> found = level.FindAll(node => node.Name == name && (scope == null || node.Scope == scope));
            if (found.Count > 0) return found;
        }
        return [];
    }
}

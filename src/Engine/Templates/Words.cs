namespace Engine;

/// <summary>Short words of templates for values that have long names in code.</summary>
static class Words
{
    static readonly Dictionary<string, Alignment> s_Alignments = new()
    {
        ["left"] = Alignment.MiddleLeft, ["center"] = Alignment.MiddleCenter, ["right"] = Alignment.MiddleRight,
        ["top left"] = Alignment.UpperLeft, ["top"] = Alignment.UpperCenter, ["top right"] = Alignment.UpperRight,
        ["bottom left"] = Alignment.LowerLeft, ["bottom"] = Alignment.LowerCenter, ["bottom right"] = Alignment.LowerRight,
    };

    /// <summary>What a table cell would hold in place of the text.</summary>
    public static string InTables(string text, Type type)
    {
        if (type == typeof(bool) && text is "yes" or "no") return text == "yes" ? "true" : "false";
        if (type == typeof(Alignment) && s_Alignments.TryGetValue(text, out Alignment alignment)) return alignment.ToString();
        if (type == typeof(Padding)) return Sides(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return IsVector(type) ? text.Replace(' ', '|') : text;
    }

    /// <summary>All four alike, or sides and ends, or left, top, right and bottom.</summary>
    static string Sides(string[] given) => string.Join('|', given.Length switch
    {
        1 => [given[0], given[0], given[0], given[0]],
        2 => [given[0], given[1], given[0], given[1]],
        _ => given,
    });

    static bool IsVector(Type type) => type == typeof(System.Numerics.Vector2)
        || type == typeof(System.Numerics.Vector3) || type == typeof(System.Numerics.Vector4);
}

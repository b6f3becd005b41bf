/*
 * Turns the text of an event into bindings. Read splits it at semicolons and hands each piece to
 * Call, which finds the object, then the type, then the first method whose parameters Arguments
 * can fill from the given words. A piece that can't be resolved yields no binding, while the
 * others still count.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Reads what an event calls: "FriendPage.Open(2); #List:ScrollView.ToTop()". A "$" is the event's own value.</summary>
sealed partial class BindingReader(ValueReader values, SceneObject owner)
{
    const BindingFlags c_Callable = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    public List<Binding> Read(string text)
    {
        List<Binding> bindings = [];
        foreach (string call in Parts(text, ';'))
            if (Call(call) is { } binding) bindings.Add(binding);
        return bindings;
    }

    Binding? Call(string text)
    {
        Match match = Form().Match(text);
        if (!match.Success) return Fault($"\"{text}\" is no call such as FriendPage.Open(2) or #List:ScrollView.ToTop()");
        SceneObject? from = owner;
        if (match.Groups["at"].Success)
            from = values.ReadText(typeof(SceneObject), match.Groups["at"].Value, out object? found) ? (SceneObject?)found : null;
        if (from == null) return null;

        string typeName = match.Groups["type"].Value, name = match.Groups["name"].Value;
        Type? type = typeName == "Object" ? typeof(SceneObject) : Types.Find(typeName);
        if (type == null) return Fault($"there is no type {typeName}");
        List<string> given = Parts(match.Groups["given"].Value, ',');
        // Trying a method that doesn't fit is no fault in itself, so the reader is quiet until one
        // is chosen. The query runs only inside FirstOrDefault, which must therefore come before
        // Quiet is reset.
        values.Quiet = true;
        // By name, since the runtime keeps all that it was ever asked for.
        var fitting = type.GetMember(name, MemberTypes.Method, c_Callable).Concat(type.GetMember("set_" + name, MemberTypes.Method, c_Callable)).Cast<MethodInfo>()
            .Select(method => (method, Arguments(method, given))).FirstOrDefault(static pair => pair.Item2 != null);
        values.Quiet = false;
        // An empty array fits too, for a method without parameters; only null means that none took
        // the words.
        if (fitting.Item2 != null) return new Binding(from, type, fitting.method, fitting.Item2);
        return Fault($"{typeName} has no public method {name} that takes {(given.Count == 0 ? "nothing" : string.Join(", ", given))}");
    }

    /// <summary>Null where the method takes something else.</summary>
    object?[]? Arguments(MethodInfo method, List<string> given)
    {
        ParameterInfo[] parameters = method.GetParameters();
        if (given.Count > parameters.Length || method.IsGenericMethodDefinition) return null;
        var arguments = new object?[parameters.Length];
        for (int i = 0; i < arguments.Length; i++)
            if (i >= given.Count)
            {
                // Parameters left out need a default: for Open(int page, bool fast = false),
                // "Open(2)" gives 2 and false, while "Open()" doesn't fit.
                if (!parameters[i].HasDefaultValue) return null;
                arguments[i] = parameters[i].DefaultValue;
            }
            else if (given[i] == Binding.EventValue) arguments[i] = Binding.EventValue;
            else if (!values.ReadText(parameters[i].ParameterType, given[i].Trim('\'', '"'), out arguments[i])) return null;
        return arguments;
    }

    /// <summary>Parts a text, but not inside quotation marks.</summary>
    static List<string> Parts(string text, char separator)
    {
        List<string> parts = [];
        int start = 0;
        // The mark that opened the quotation, or '\0' outside of one. Only the same mark closes
        // it.
        char quote = '\0';
        // Goes one step past the end, so that the last part is closed like the others. "1, 'a,b'"
        // gives 1 and 'a,b', still in its quotes, which Arguments trims. Empty parts are dropped.
        for (int i = 0; i <= text.Length; i++)
            if (i == text.Length || quote == '\0' && text[i] == separator)
            {
                if (text[start..i].Trim() is { Length: > 0 } part) parts.Add(part);
                start = i + 1;
            }
            else if (quote == text[i]) quote = '\0';
            else if (quote == '\0' && text[i] is '\'' or '"') quote = text[i];
        return parts;
    }

    Binding? Fault(string text)
    {
        values.Fault(text);
        return null;
    }

    /// <summary>
    /// The arguments run to the last parenthesis, so they may contain some themselves.
    /// </summary>
    [GeneratedRegex(@"^((?<at>#[\w/]+):)?(?<type>\w+)\.(?<name>\w+)(\((?<given>.*)\))?$", RegexOptions.Singleline)]
    private static partial Regex Form();
}

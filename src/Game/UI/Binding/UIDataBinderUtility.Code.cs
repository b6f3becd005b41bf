using System.Text.RegularExpressions;
using Game;

namespace LightUI;

// Writing the source of a binder class from its template. The game itself needs none of this: "Tools binder" does.
[OutlivesLogin]
public static partial class UIDataBinderUtility
{
    const string c_Indent = "    ", c_ClassName = "#classname";

    static readonly Dictionary<string, string> scriptEntryCache = [];
    static readonly Dictionary<DynamicTextAsset, string> bindingCodeCache = [];

    public static HashSet<string> CollectDuplicatedTargetNames(UIDataEvents events) => Repeated(events.m_Events.Select(static item => item.name));

    /// <summary>The host first. A target is declared as its last component, which is the one that its template added to the widget.</summary>
    public static List<string> CollectTargetDeclarations(UIDataBinder binder) =>
    [
        .. binder.m_Targets.Select(static target => $"public {target.obj?.Components.LastOrDefault()?.GetType().Name ?? nameof(SceneObject)} {target.name};")
            .Prepend("public UIDataBinder m_Host;").Distinct(),
    ];

    public static string CreateBindingCode(UIDataBinder binder, string className) => Pattern("BindingCodeTemplate").Replace(c_ClassName, className)
        .Replace("#targets", string.Concat(CollectTargetDeclarations(binder).Select(static line => $"{c_Indent}{line}\n")));

    /// <summary>The binder's declarations take the place of all public fields, where the first of those stood.</summary>
    public static string UpdateBindingCodeWithNewTargets(UIDataBinder binder, string code)
    {
        List<string> lines = [.. code.Split('\n')];
        int first = lines.FindIndex(Declaration().IsMatch);
        if (first < 0) return code;
        lines.RemoveAll(Declaration().IsMatch);
        lines.InsertRange(first, CollectTargetDeclarations(binder).Select(static line => c_Indent + line));
        return string.Join('\n', lines.Select(static line => line.TrimEnd())).Trim();
    }

    public static string CreateScriptEntryCode(string className) => scriptEntryCache.GetValueOrDefault(className)
        ?? (scriptEntryCache[className] = Pattern("ScriptEntryTemplate").Replace(c_ClassName, className));

    /// <summary>A binder class for an interpreter, which knows no generic methods, conversions or directives, and is handed the targets.</summary>
    public static string ProcessScriptBindingCode(UIDataBinder binder, DynamicTextAsset codeAsset)
    {
        if (bindingCodeCache.TryGetValue(codeAsset, out string? done)) return done;
        string code = GenericLookup().Replace(codeAsset.text ?? "", "(($2)$1.Get(typeof($2)))");
        code = ArgumentAssignment().Replace(code, "args$1.val =");
        List<string> declared = CollectTargetDeclarations(binder);
        return bindingCodeCache[codeAsset] = string.Concat(code.Split('\n', StringSplitOptions.TrimEntries)
            .Select(line => line.StartsWith('#') || declared.Contains(line) ? "\n" : line + "\n"));
    }

    static string Pattern(string name) => new DynamicTextAsset($"texts/code/{name}.txt").text ?? "";

    [GeneratedRegex("public [a-zA-Z0-9_]+ [a-zA-Z0-9_]+;")]
    private static partial Regex Declaration();

    [GeneratedRegex(@"(\w+)\.Get<(\w+)>\(\)")]
    private static partial Regex GenericLookup();

    [GeneratedRegex(@"args\s*(\[[^\]\n]*\])\s*=(?!=)")]
    private static partial Regex ArgumentAssignment();
}

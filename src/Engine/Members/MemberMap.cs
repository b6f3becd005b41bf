using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The public instance fields of a type as everything that reads data sees them: the base class's first, in declaration order.</summary>
public sealed class MemberMap
{
    static readonly ConcurrentDictionary<Type, MemberMap> s_Maps = new();

    readonly Dictionary<string, FieldInfo> m_ByName = [];

    public FieldInfo[] Fields { get; }

    MemberMap(Type type)
    {
        var chain = new Stack<Type>();
        for (Type? level = type; level != null && level != typeof(object); level = level.BaseType) chain.Push(level);
        Fields = [.. chain.SelectMany(level => level
            .GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .OrderBy(field => field.MetadataToken))];
        foreach (FieldInfo field in Fields) m_ByName[field.Name] = field;
    }

    public static MemberMap Of(Type type) => s_Maps.GetOrAdd(type, static key => new MemberMap(key));

    public FieldInfo? Field(string name) => m_ByName.GetValueOrDefault(name);
}

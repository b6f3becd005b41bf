using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>The public instance members of a type as everything that reads data sees them: the base class's first, in declaration order.</summary>
public sealed class MemberMap
{
    const BindingFlags c_Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, MemberMap> s_Maps = new();

    readonly Dictionary<string, FieldInfo> m_ByName = [];
    readonly Lazy<Dictionary<string, Member>> m_State;

    public FieldInfo[] Fields { get; }

    /// <summary>What templates may set and copies take over: fields, then properties.</summary>
    public IReadOnlyCollection<Member> State => m_State.Value.Values;

    MemberMap(Type type)
    {
        var chain = new Stack<Type>();
        for (Type? level = type; level != null && level != typeof(object); level = level.BaseType) chain.Push(level);
        Fields = [.. chain.SelectMany(static level => level.GetFields(c_Own).OrderBy(static field => field.MetadataToken))];
        foreach (FieldInfo field in Fields) m_ByName[field.Name] = field;
        m_State = new(() => FindState(chain));
    }

    public static MemberMap Of(Type type) => s_Maps.GetOrAdd(type, static key => new MemberMap(key));

    public FieldInfo? Field(string name) => m_ByName.GetValueOrDefault(name);

    /// <summary>A part of the state by its name; the first letter may be small.</summary>
    public Member? Find(string name) => m_State.Value.GetValueOrDefault(name)
        ?? (char.IsAsciiLetterLower(name[0]) ? m_State.Value.GetValueOrDefault(char.ToUpperInvariant(name[0]) + name[1..]) : null);

    Dictionary<string, Member> FindState(IEnumerable<Type> chain)
    {
        Dictionary<string, Member> state = [];
        foreach (FieldInfo field in Fields)
            if (Member.IsState(field)) state[field.Name] = new Member(field);
        foreach (PropertyInfo property in chain.SelectMany(static level => level.GetProperties(c_Own)))
            if (Member.IsState(property)) state[property.Name] = new Member(property);
        return state;
    }
}

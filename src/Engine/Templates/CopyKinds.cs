using System.Collections.Concurrent;

namespace Engine;

/// <summary>Which values copies take over, and which of them need no look inside.</summary>
static class CopyKinds
{
    static readonly ConcurrentDictionary<Type, bool> s_Plain = new(), s_Kept = new(), s_References = new();

    /// <summary>Shared by original and copy: numbers, texts, and the engine's things such as sprites, which nobody changes.</summary>
    public static bool IsPlain(Type type) => s_Plain.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string)
        || type.IsValueType && MemberMap.Of(type).Fields.All(static field => IsPlain(field.FieldType))
        || type.Assembly == typeof(CopyKinds).Assembly && !type.IsArray && !IsReference(type)
            && !type.IsAssignableTo(typeof(BindableSignal)) && !IsRecord(type));

    /// <summary>
    /// References to objects and components, plain values, lists of these, and records marked [Serializable].
    /// Anything else, such as a player's data or a callback, belongs to the original alone.
    /// </summary>
    public static bool IsKept(Type type, object? value) => type.IsInterface ? value is SceneObject or Component : s_Kept.GetOrAdd(type, IsKept);

    /// <summary>A class of plain data that templates fill and each copy has for itself.</summary>
    public static bool IsRecord(Type type) =>
        type.IsValueType && !type.IsPrimitive && !type.IsEnum
        || type is { IsClass: true, IsAbstract: false } && type.IsDefined(typeof(SerializableAttribute), false)
            && type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true && type.GetConstructor([]) != null;

    public static bool IsReference(Type type) => type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));

    public static bool IsHandle(Type type) => type.IsAssignableTo(typeof(IHandle));

    /// <summary>What an object's name can mean for a field of this type: a reference of its own or that of a handle. Null for all else.</summary>
    public static Type? Referred(Type type) => IsReference(type) ? type : IsHandle(type) ? MemberMap.Of(type).State.First().Type : null;

    /// <summary>A reference, or a list or record with one in it.</summary>
    public static bool HoldsReference(Type type)
    {
        if (s_References.TryGetValue(type, out bool known)) return known;
        s_References[type] = false;
        return s_References[type] = IsReference(type) || ItemType(type) is { } item && HoldsReference(item)
            || IsRecord(type) && MemberMap.Of(type).State.Any(static member => HoldsReference(member.Type));
    }

    /// <summary>What a list or an array holds; null for anything else.</summary>
    public static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    static bool IsKept(Type type) =>
        ItemType(type) is { } item ? item.IsInterface || IsKept(item) : IsReference(type) || IsRecord(type) || IsPlain(type);
}

using System.Collections;
using System.Reflection;

namespace Game;

/// <summary>
/// The static field belongs to the player who is logged in: each login puts it back to what it began as, and empties it if it is a
/// collection. On a class it holds for all its fields that can be assigned, events apart.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field, Inherited = false)]
public sealed class PerLoginAttribute : Attribute;

/// <summary>The static field, or all of a class, stays when another player logs in. A mark on a field goes before that of its class.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field, Inherited = false)]
public sealed class OutlivesLoginAttribute : Attribute;

/// <summary>Keeps one player's data from reaching the next.</summary>
public static class LoginState
{
    const BindingFlags c_Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Found at the first login, before which nothing of a player has changed.</summary>
    static readonly Lazy<(FieldInfo Field, object? First)[]> s_Fields = new(static () =>
    [
        .. typeof(LoginState).Assembly.GetTypes().Where(static type => !type.IsEnum && !type.ContainsGenericParameters)
            .SelectMany(static type => type.GetFields(c_Statics)).Where(IsPerLogin).Select(static field => (field, field.GetValue(null))),
    ]);

    public static void Reset()
    {
        foreach ((FieldInfo field, object? first) in s_Fields.Value)
        {
            if (first is null or string or ValueType) field.SetValue(null, first);
            else if (first is Array array) field.SetValue(null, Array.CreateInstanceFromArrayType(array.GetType(), array.Length));
            else if (first is not IEnumerable) field.SetValue(null, Activator.CreateInstance(first.GetType()));
            else if (field.GetValue(null) is { } collection) collection.GetType().GetMethod(nameof(IList.Clear))!.Invoke(collection, null);
        }
    }

    /// <summary>The statics of a class that hold data, and of which nobody has said whether it is a player's.</summary>
    public static IEnumerable<FieldInfo> Unmarked(Type type) =>
        type.GetFields(c_Statics).Where(static field => HoldsData(field) && MarkOf(field) == null && MarkOf(field.DeclaringType!) == null);

    static bool IsPerLogin(FieldInfo field) => !field.IsLiteral && (MarkOf(field) ?? (MarkOf(field.DeclaringType!) == true && HoldsData(field)));

    static bool? MarkOf(MemberInfo member)
    {
        if (member.IsDefined(typeof(PerLoginAttribute), inherit: false)) return true;
        return member.IsDefined(typeof(OutlivesLoginAttribute), inherit: false) ? false : null;
    }

    /// <summary>Objects of a scene end with it, and listeners with their owners.</summary>
    static bool HoldsData(FieldInfo field) => !field.IsLiteral && !field.IsInitOnly && field.FieldType != typeof(SceneObject)
        && !field.FieldType.IsSubclassOf(typeof(Component)) && !field.FieldType.IsSubclassOf(typeof(Delegate));
}

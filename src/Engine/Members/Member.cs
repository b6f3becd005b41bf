/*
 * Puts one field or one property behind the same Get and Set, so that callers needn't tell them
 * apart. MemberMap asks the IsState filters first and makes a Member for what passes; whether a
 * value is required is worked out when first asked, then kept.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Serialization;

namespace Engine;

/// <summary>A public field or property that holds a component's or record's state.</summary>
public sealed class Member
{
    static readonly NullabilityInfoContext s_Nullability = new();

    /// <summary>
    /// One of the two is set, by the constructor that ran; this is why the other branches may use
    /// m_Property with "!".
    /// </summary>
    readonly FieldInfo? m_Field;
    readonly PropertyInfo? m_Property;
    bool? m_Required;

    internal Member(FieldInfo field) => (m_Field, Name, Type) = (field, field.Name, field.FieldType);
    internal Member(PropertyInfo property) => (m_Property, Name, Type) = (property, property.Name, property.PropertyType);

    public string Name { get; }
    public Type Type { get; }
    public bool IsField => m_Field != null;

    /// <summary>Declared without a question mark, so that code relies on it.</summary>
    public bool Required => m_Required ??= !Type.IsValueType && IsNotNull();

    public object? Get(object owner) => m_Field != null ? m_Field.GetValue(owner) : m_Property!.GetValue(owner);

    public void Set(object owner, object? value)
    {
        if (m_Field != null) m_Field.SetValue(owner, value);
        else m_Property!.SetValue(owner, value);
    }

    internal static bool IsState(FieldInfo field) => !field.IsInitOnly && !field.IsDefined(typeof(NonSerializedAttribute));

    /// <summary>
    /// Setting a property can run code, so outside the engine's assembly it needs the mark or a
    /// getter that the compiler wrote.
    /// </summary>
    internal static bool IsState(PropertyInfo property) =>
        property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } && property.GetIndexParameters().Length == 0
        && property.DeclaringType != typeof(Component) && !property.IsDefined(typeof(IgnoreDataMemberAttribute))
        && (property.DeclaringType!.Assembly == typeof(Member).Assembly || property.IsDefined(typeof(SettingAttribute))
            || property.GetMethod.IsDefined(typeof(CompilerGeneratedAttribute)));

    bool IsNotNull()
    {
        // The context is shared and caches what it reads without being thread-safe, hence the
        // lock.
        lock (s_Nullability)
            return (m_Field != null ? s_Nullability.Create(m_Field) : s_Nullability.Create(m_Property!)).WriteState == NullabilityState.NotNull;
    }
}

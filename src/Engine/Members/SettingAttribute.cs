namespace Engine;

/// <summary>
/// Marks a property as state that templates may set and copies take over, as they do with public fields.
/// The engine's own widgets and automatic properties need no mark; others may do anything when set, so they do.
/// What only tells of the moment, such as how far a list is scrolled, carries <see cref="System.Runtime.Serialization.IgnoreDataMemberAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class SettingAttribute : Attribute;

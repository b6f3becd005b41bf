namespace Engine;

/// <summary>Marks a class or member that others can call already, but that doesn't do its work yet. It goes when the work is done.</summary>
[Unbuilt]
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class UnbuiltAttribute : Attribute;

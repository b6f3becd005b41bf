namespace Engine;

/// <summary>On a finished component that stands in no template and that no code adds, where that is meant so. The content check names all others.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UnusedAttribute(string reason) : Attribute
{
    public string Reason { get; } = reason;
}

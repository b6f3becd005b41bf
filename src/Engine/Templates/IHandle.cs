namespace Engine;

/// <summary>
/// A record that stands for the component in its first field, and knows more of it. Templates fill it like a reference to that component:
/// with "#Name", or by the name of the field.
/// </summary>
public interface IHandle
{
    /// <summary>What doesn't fit between the component, as the template made it, and those who use it; null where all does.</summary>
    string? Fault { get; }
}

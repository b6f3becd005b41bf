namespace Game;

/// <summary>The device's own code, outside the game: its activity, plug-ins and the shops' kits.</summary>
public interface IPhone
{
    /// <summary>
    /// Calls a method of a class by name and returns its result, if it has one. Whatever takes time is answered later, through
    /// <see cref="NativeBridge.Answer"/>.
    /// </summary>
    object? Call(string type, string method, object?[] arguments);
}

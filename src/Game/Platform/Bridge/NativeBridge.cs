namespace Game;

/// <summary>
/// The only way between the game and the device's own code. Calls go out by class,
/// method and arguments; answers come in by object, method and text.
/// </summary>
public static class NativeBridge
{
    /// <summary>Stands for the running program itself, as a class to call and as an argument.</summary>
    public const string Activity = "activity";

    /// <summary>Without one, calls do nothing and nobody answers.</summary>
    public static IPhone? Phone { get; set; }

    public static void Call(string type, string method, params object?[] arguments) => Phone?.Call(type, method, arguments);

    /// <summary>Calls for a result; the default when there is none of this type.</summary>
    public static T? Call<T>(string type, string method, params object?[] arguments) => Phone?.Call(type, method, arguments) is T result ? result : default;

    /// <summary>Brings an answer to the scene object that is named for it. Comes on the main thread.</summary>
    public static void Answer(string target, string method, string text = "")
    {
        if (Scenes.Find(target) is { } receiver) receiver.Send(method, text);
        else Debugger.LogWarning($"Nobody is there to hear {method} for {target}");
    }
}

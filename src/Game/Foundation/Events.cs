namespace Game;

/// <summary>
/// Raises events that are plain callback fields. A listener whose component is gone is passed over, and one that throws is logged,
/// so that the others still hear. Null means that nobody listens.
/// </summary>
public static class Events
{
    public static void Raise(this Delegates.VoidCallback? listeners) =>
        Call(listeners, 0, static (listener, _) => listener());

    public static void Raise(this Delegates.IntCallback? listeners, int value) =>
        Call(listeners, value, static (listener, value) => listener(value));

    public static void Raise(this Delegates.UIntCallback? listeners, uint value) =>
        Call(listeners, value, static (listener, value) => listener(value));

    public static void Raise<T>(this Delegates.ObjectCallback<T>? listeners, T value) =>
        Call(listeners, value, static (listener, value) => listener(value));

    public static void Raise<T1, T2>(this Delegates.ObjectCallback2<T1, T2>? listeners, T1 first, T2 second) =>
        Call(listeners, (first, second), static (listener, value) => listener(value.first, value.second));

    /// <summary>Answers a callback and forgets it, so that it is called once, even if it leads back here.</summary>
    public static T? Take<T>(ref T? callback) where T : class
    {
        T? taken = callback;
        callback = null;
        return taken;
    }

    /// <summary>Whether there is somebody to call: a callback ends with the component that it belongs to.</summary>
    internal static bool IsHeard([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Delegate? callback) =>
        callback != null && (OwnerOf(callback.Target) is not { } owner || owner.Alive());

    static Component? OwnerOf(object? target)
    {
        // A lambda that uses local values belongs to an object made for them, which knows the component or the next such object.
        while (target != null && target.GetType().Name.StartsWith("<>"))
            target = MemberMap.Of(target.GetType()).Fields
                .FirstOrDefault(static field => field.Name.EndsWith("__this") || field.Name.Contains("__locals"))?.GetValue(target);
        return target as Component;
    }

    static void Call<TCall, TValue>(TCall? listeners, TValue value, Action<TCall, TValue> call) where TCall : Delegate
    {
        foreach (TCall listener in Delegate.EnumerateInvocationList(listeners))
        {
            if (!listener.IsHeard()) continue;
            try { call(listener, value); }
            catch (Exception error) { Engine.Log.Exception(error, $"{listener.Method.Name} of {listener.Target ?? listener.Method.DeclaringType}"); }
        }
    }
}

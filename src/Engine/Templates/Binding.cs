using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>A call that a template binds to an event: a method with constant arguments, on the nearest component of its class.</summary>
sealed class Binding(SceneObject from, Type type, MethodInfo method, object?[] arguments)
{
    /// <summary>Stands among the arguments for the event's own value.</summary>
    public const string EventValue = "$";

    public void Call(object? value)
    {
        object? target = method.IsStatic ? null : Target();
        if (target == null && !method.IsStatic)
        {
            Log.Error($"{this}: there is no {type.Name} on the object or above it");
            return;
        }
        ParameterInfo[] parameters = method.GetParameters();
        var given = new object?[arguments.Length];
        for (int i = 0; i < given.Length; i++)
            given[i] = arguments[i] is EventValue ? Fit(value, parameters[i].ParameterType) : arguments[i];
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, given, null);
    }

    /// <summary>The same call, seen from the copy of its object.</summary>
    public Binding Copy(Func<object?, object?> counterpart) =>
        new((SceneObject)counterpart(from)!, type, method, [.. arguments.Select(counterpart)]);

    public override string ToString() => $"{type.Name}.{method.Name} called by {from}";

    object? Target()
    {
        if (type == typeof(SceneObject)) return from.Alive() ? from : null;
        for (SceneObject? at = from; at != null; at = at.Parent)
            foreach (Component component in at.Components)
                if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    static object? Fit(object? value, Type wanted) =>
        value == null || wanted.IsInstanceOfType(value) ? value
        : wanted == typeof(string) ? Convert.ToString(value, CultureInfo.InvariantCulture)
        : Convert.ChangeType(value, wanted, CultureInfo.InvariantCulture);
}

using System.Reflection;

namespace Engine;

/// <summary>Calls methods by name, for senders that know no type: pools, the platform, data files.</summary>
public static class Messages
{
    static readonly Dictionary<(Type, string), (MethodInvoker? Call, int Arguments)> s_Methods = [];

    /// <summary>Calls the method of this name, private ones too, on each component that has it; a receiver is optional.</summary>
    public static void Send(this SceneObject to, string method, object? argument = null)
    {
        // By index: receivers may add components, or destroy them.
        for (int i = 0; i < to.Components.Count; i++)
            if (to.Components[i] is { Created: true } component) Call(component, method, argument);
    }

    /// <summary>The same to this object and all below it.</summary>
    public static void SendBelow(this SceneObject to, string method, object? argument = null)
    {
        to.Send(method, argument);
        for (int i = 0; i < to.Children.Count; i++) to.Children[i].SendBelow(method, argument);
    }

    static void Call(Component component, string method, object? argument)
    {
        (Type, string) key = (component.GetType(), method);
        if (!s_Methods.TryGetValue(key, out var found)) s_Methods[key] = found = Find(key.Item1, method);
        if (found.Call == null) return;
        try
        {
            if (found.Arguments == 0) found.Call.Invoke(component);
            else found.Call.Invoke(component, argument);
        }
        catch (Exception error) { Log.Exception(error, $"{method} of {component}"); }
    }

    static (MethodInvoker?, int) Find(Type type, string name)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (Type? level = type; level != null; level = level.BaseType)
            foreach (MethodInfo method in level.GetMethods(Own))
                if (method.Name == name && method.GetParameters().Length <= 1)
                    return (MethodInvoker.Create(method), method.GetParameters().Length);
        return default;
    }
}

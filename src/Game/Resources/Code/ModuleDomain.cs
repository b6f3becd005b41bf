using System.Reflection;
using System.Runtime.Loader;

namespace Game;

/// <summary>
/// A hot-update module, in a load context of its own. It shares the game's assemblies, so its classes derive from the game's and hand
/// over callbacks and routines without any adaptor. The first thing that it throws sets all of it aside.
/// </summary>
public sealed class ModuleDomain
{
    const BindingFlags c_Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    readonly Assembly m_Module;
    readonly Dictionary<(Type, string), MethodInvoker?> m_Methods = [];
    volatile bool m_SetAside;

    /// <summary>Throws where the bytes are no assembly.</summary>
    public ModuleDomain(string name, byte[] assembly) =>
        m_Module = new AssemblyLoadContext(name, isCollectible: true).LoadFromStream(new MemoryStream(assembly));

    public bool IsSetAside => m_SetAside;

    /// <summary>Null where the module has no such class.</summary>
    public Type? Find(string className) => m_Module.GetType(className);

    /// <summary>Calls the method of this name, if the class has one. False once the module is set aside.</summary>
    public bool Invoke(IUI instance, string method, params Span<object?> arguments)
    {
        if (m_SetAside) return false;
        try
        {
            (Type, string) key = (instance.GetType(), method);
            if (!m_Methods.TryGetValue(key, out MethodInvoker? call))
                m_Methods[key] = call = key.Item1.GetMethod(method, c_Any) is { } found ? MethodInvoker.Create(found) : null;
            call?.Invoke(instance, arguments);
        }
        catch (Exception error) { SetAside(error); }
        return !m_SetAside;
    }

    /// <summary>May be called from any thread.</summary>
    public void SetAside(Exception why)
    {
        if (!m_SetAside) Log.Exception(why, "The hot-update module is set aside");
        m_SetAside = true;
    }
}

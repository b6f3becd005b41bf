using System.Reflection;

namespace Engine;

/// <summary>Finds the types that data files name, in the assemblies that were registered.</summary>
public static class Types
{
    static readonly List<Assembly> s_Assemblies = [];
    static readonly Dictionary<string, Type> s_ByName = [];

    static Types() => Register(typeof(Types).Assembly);

    /// <summary>A name that several types have means the component, else the one that was registered last.</summary>
    public static void Register(Assembly assembly)
    {
        if (s_Assemblies.Contains(assembly)) return;
        s_Assemblies.Add(assembly);
        foreach (Type type in assembly.GetTypes())
            if (!type.IsNested && !type.IsGenericTypeDefinition && (IsComponent(type) || !IsComponent(Find(type.Name)))) s_ByName[type.Name] = type;
    }

    public static Type? Find(string name) => s_ByName.GetValueOrDefault(name);

    static bool IsComponent(Type? type) => type?.IsSubclassOf(typeof(Component)) == true;

    /// <summary>All that can be made and are <typeparamref name="T"/>.</summary>
    public static IEnumerable<Type> All<T>() => s_ByName.Values.Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(T)));
}

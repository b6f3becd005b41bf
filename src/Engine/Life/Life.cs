using System.Diagnostics.CodeAnalysis;

namespace Engine;

public static class Life
{
    /// <summary>There is an object, and it has not been destroyed.</summary>
    public static bool Alive([NotNullWhen(true)] this SceneObject? thing) => thing is { Destroyed: false };

    public static bool Alive([NotNullWhen(true)] this Component? thing) => thing is { Destroyed: false };

    /// <summary>The component while it lives, else null.</summary>
    public static T? IfAlive<T>(this T? thing) where T : Component => thing.Alive() ? thing : null;
}

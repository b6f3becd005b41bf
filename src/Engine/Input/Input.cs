using System.Numerics;

namespace Engine;

/// <summary>Keys and pointers as they are in this frame.</summary>
public static class Input
{
    static readonly InputState s_State = new();
    static readonly HashSet<Key> s_Before = [];

    public static bool Held(Key key) => s_State.Keys.Contains(key);
    public static bool Pressed(Key key) => Held(key) && !s_Before.Contains(key);
    public static bool Released(Key key) => !Held(key) && s_Before.Contains(key);
    public static Vector2 Mouse => s_State.Mouse;

    internal static void Read()
    {
        s_Before.Clear();
        s_Before.UnionWith(s_State.Keys);
        Renderer.Device.Read(s_State);
    }
}

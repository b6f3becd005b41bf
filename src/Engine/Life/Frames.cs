namespace Engine;

/// <summary>What happens in a frame, always in this order.</summary>
public static class Frames
{
    static readonly CallList s_Started = new(), s_Frame = new(), s_Late = new();
    static readonly Dictionary<Type, (bool Frame, bool Late)> s_Hooks = [];

    /// <summary>Runs one frame of <paramref name="seconds"/> of real time.</summary>
    public static void Step(double seconds)
    {
        Clock.Advance(seconds);
        Input.Read();
        Routines.RunFrame();
        TimedCalls.Run();
        s_Started.Each(static x => x.StartOnce(), once: true);
        s_Frame.Each(static x => x.Frame());
        Tweens.Run();
        s_Late.Each(static x => x.LateFrame());
        Layout.SettleAll();
        Renderer.Draw();
        Routines.RunEndOfFrame();
    }

    internal static void Join(Component component)
    {
        Type type = component.GetType();
        if (!s_Hooks.TryGetValue(type, out var hooks))
            s_Hooks[type] = hooks = (Component.Overrides(type, "OnFrame"), Component.Overrides(type, "OnLateFrame"));
        s_Started.Add(component);
        if (hooks.Frame) s_Frame.Add(component);
        if (hooks.Late) s_Late.Add(component);
    }

    internal static void Leave(Component component)
    {
        s_Started.Remove(component);
        s_Frame.Remove(component);
        s_Late.Remove(component);
    }
}

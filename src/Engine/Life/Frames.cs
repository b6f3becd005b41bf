namespace Engine;

/// <summary>The game loop: what happens in a frame, always in this order.</summary>
public static class Frames
{
    static readonly CallList s_Started = new(), s_Fixed = new(), s_Frame = new(), s_Late = new();
    static readonly Dictionary<Type, (bool Fixed, bool Frame, bool Late)> s_Hooks = [];

    static readonly Action[] s_Stages =
    [
        Input.Read, WebRequest.RunFrame, Pointers.Run, InputField.RunFrame, Dropdown.RunFrame, Scenes.RunLoads, Routines.RunFrame,
        TimedCalls.Run, static () => s_Started.Each(static x => x.StartOnce(), once: true),
        RunFixedSteps, Redraws.Run,
        static () => s_Frame.Each(static x => x.Frame()),
        Tweens.Run,
        static () => s_Late.Each(static x => x.LateFrame()),
        Sounds.Run, Layout.SettleAll, Renderer.Draw, Routines.RunEndOfFrame, Store.RunFrame,
        static () => Stepped?.Invoke(), Renderer.ReturnToWindow,
    ];

    /// <summary>After each frame, for what has no object in a scene.</summary>
    public static event Action? Stepped;

    /// <summary>Runs one frame of <paramref name="seconds"/> of real time.</summary>
    public static void Step(double seconds)
    {
        MainThread.Check();
        Clock.Advance(seconds);
        foreach (Action stage in s_Stages)
            try { stage(); }
            catch (Exception error) { Log.Exception(error, "Frame"); }
    }

    /// <summary>Destroys everything and begins again at time zero, with the calling thread as the main one. Every test starts with it.</summary>
    public static void Reset()
    {
        MainThread.Claim();
        Scenes.Reset();
        WebRequest.Reset();
        TimedCalls.Reset();
        Routines.Reset();
        Redraws.Reset();
        Tweens.Reset();
        Sounds.Reset();
        Clock.Reset();
        Store.Reset();
        Input.Reset();
        Pointers.Reset();
        Application.Reset();
    }

    static void RunFixedSteps()
    {
        while (Clock.TakeFixedStep()) s_Fixed.Each(static x => x.FixedStep());
    }

    internal static void Join(Component component)
    {
        Type type = component.GetType();
        if (!s_Hooks.TryGetValue(type, out var hooks))
            s_Hooks[type] = hooks = (Component.Overrides(type, "OnFixedStep"), Component.Overrides(type, "OnFrame"), Component.Overrides(type, "OnLateFrame"));
        if (!component.Started) s_Started.Add(component);
        if (hooks.Fixed) s_Fixed.Add(component);
        if (hooks.Frame) s_Frame.Add(component);
        if (hooks.Late) s_Late.Add(component);
    }

    internal static void Leave(Component component)
    {
        s_Started.Remove(component);
        s_Fixed.Remove(component);
        s_Frame.Remove(component);
        s_Late.Remove(component);
    }
}

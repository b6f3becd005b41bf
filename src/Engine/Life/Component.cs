using System.Reflection;

namespace Engine;

/// <summary>
/// Behaviour on a scene object. Created when its object is first active, then enabled, then started before its first frame.
/// Each hook is isolated: one that throws is logged with its object's name, and everything else goes on.
/// </summary>
public abstract class Component
{
    enum Stage { New, Created, Enabled, Ended }

    Stage m_Stage;
    bool m_Enabled = true;
    List<ISubscribed>? m_Heard;

    public SceneObject Owner { get; internal set; } = null!;

    internal bool Destroyed => m_Stage == Stage.Ended || Owner is { Destroyed: true };
    internal bool Created => m_Stage is Stage.Created or Stage.Enabled;
    internal bool Started { get; private set; }

    /// <summary>Spares the search through all routines and timed calls at the end of those that never had any.</summary>
    internal bool HasRoutines, HasTimedCalls;

    public bool Enabled
    {
        get => m_Enabled && !Destroyed;
        set
        {
            MainThread.Check();
            if (m_Enabled == value || Destroyed) return;
            m_Enabled = value;
            RefreshActive();
        }
    }

    /// <summary>Enabled on an active object: its frame hooks run.</summary>
    public bool Running => m_Stage == Stage.Enabled;

    protected virtual void OnCreated() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnStart() { }

    /// <summary>Every <see cref="Clock.FixedDelta"/> seconds of game time, whatever the frame rate; for the few things that count steps.</summary>
    protected virtual void OnFixedStep() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    /// <summary>Nobody sees the window any more (true), or somebody does again (false).</summary>
    protected virtual void OnPaused(bool paused) { }
    protected virtual void OnQuit() { }

    /// <summary>Lets go of what is large: something may hold on to the component for long.</summary>
    internal virtual void Ended() { }

    /// <summary>The object's rectangle has another size, or may have; it is not to be read in here.</summary>
    internal virtual void Resized() { }

    /// <summary>Removes this component alone; its object stays.</summary>
    public void Destroy()
    {
        if (Destroyed) return;
        Enabled = false;
        End();
        Owner?.Remove(this);
    }

    internal void RefreshActive()
    {
        if (m_Stage == Stage.Ended || Owner == null) return;
        if (Owner.Active && m_Stage == Stage.New)
        {
            m_Stage = Stage.Created;
            Run(static x => x.OnCreated());
        }
        bool run = Owner.Active && m_Enabled;
        if (run && m_Stage == Stage.Created)
        {
            m_Stage = Stage.Enabled;
            Frames.Join(this);
            Run(static x => x.OnEnabled());
        }
        else if (!run && m_Stage == Stage.Enabled)
        {
            m_Stage = Stage.Created;
            Frames.Leave(this);
            if (!Owner.Active) Routines.StopAll(this);
            Run(static x => x.OnDisabled());
        }
    }

    internal void End()
    {
        if (m_Stage == Stage.Ended) return;
        Frames.Leave(this);
        // Only when one hook ends what another is just about to disable.
        if (m_Stage == Stage.Enabled) Run(static x => x.OnDisabled());
        bool created = m_Stage != Stage.New;
        m_Stage = Stage.Ended;
        Routines.StopAll(this);
        TimedCalls.CancelAll(this);
        if (created) Run(static x => x.OnDestroyed());
        Ended();
        if (m_Heard == null) return;
        foreach (ISubscribed signal in m_Heard) signal.Forget(this);
        m_Heard = null;
    }

    /// <summary>The signal is told when this component has ended.</summary>
    internal void Hears(ISubscribed signal)
    {
        m_Heard ??= [];
        if (!m_Heard.Contains(signal)) m_Heard.Add(signal);
    }

    internal void StartOnce()
    {
        if (Started || !Running) return;
        Started = true;
        Run(static x => x.OnStart());
    }

    /// <summary>What it had set going ends, and it starts once more before its next frame.</summary>
    internal void StartAgain()
    {
        TimedCalls.CancelAll(this);
        Tweens.Kill(this);
        Started = false;
        if (Running) Frames.Join(this);
    }

    internal void FixedStep() => Run(static x => x.OnFixedStep());
    internal void Frame() => Run(static x => x.OnFrame());

    /// <summary>What joined in this very frame waits for its start in the next.</summary>
    internal void LateFrame()
    {
        if (Started) Run(static x => x.OnLateFrame());
    }

    internal void Pause(bool paused) => Run(paused ? static x => x.OnPaused(true) : static x => x.OnPaused(false));
    internal void Quit() => Run(static x => x.OnQuit());

    void Run(Action<Component> hook)
    {
        try { hook(this); }
        catch (Exception error) { Log.Exception(error, ToString()); }
    }

    /// <summary>Asks a component something. One that throws is logged, and has said no.</summary>
    internal static bool Ask<T, TState>(T component, TState state, Func<T, TState, bool> question) where T : class
    {
        try { return question(component, state); }
        catch (Exception error)
        {
            Log.Exception(error, $"{component}");
            return false;
        }
    }

    /// <summary>The class and the path of the object, as logs name it.</summary>
    public override string ToString() => $"{GetType().Name} on {Owner}";

    internal static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}

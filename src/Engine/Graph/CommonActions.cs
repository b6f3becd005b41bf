namespace Engine;

// The small actions that nearly every graph needs.

/// <summary>Finishes after a time, of the game or real.</summary>
public sealed class WaitSeconds : StateAction
{
    public Var<float> time = 1;
    public bool real;
    double m_Begun;

    double Now => real ? Clock.RealTime : Clock.Time;
    protected internal override void OnEnter() => m_Begun = Now;
    protected internal override void OnFrame()
    {
        if (Now - m_Begun >= time) Finish();
    }
}

/// <summary>Tells whether something is so, once or until it has an event to send.</summary>
public sealed class Check : StateAction
{
    public Var<bool> value = false;
    public GraphEvent yes, no;
    public bool everyFrame;

    protected internal override void OnEnter() => OnFrame();
    protected internal override void OnFrame()
    {
        Send(value ? yes : no);
        if (!everyFrame) Finish();
    }
}

/// <summary>Tells how a number compares with another, once or until it has an event to send.</summary>
public sealed class Compare : StateAction
{
    public Var<float> value = 0, with = 0;
    public GraphEvent less, equal, greater;
    public bool everyFrame;

    protected internal override void OnEnter() => OnFrame();
    protected internal override void OnFrame()
    {
        Send(value < with ? less : value > with ? greater : equal);
        if (!everyFrame) Finish();
    }
}

/// <summary>Gives a variable a number.</summary>
public sealed class SetNumber : StateAction
{
    public Var<float> store = 0, value = 0;

    protected internal override void OnEnter()
    {
        store.Value = value;
        Finish();
    }
}

/// <summary>Shows or hides an object.</summary>
public sealed class Activate : StateAction
{
    public Var<SceneObject?> target = new();
    public Var<bool> active = true;

    protected internal override void OnEnter()
    {
        target.Value?.SetActive(active);
        Finish();
    }
}

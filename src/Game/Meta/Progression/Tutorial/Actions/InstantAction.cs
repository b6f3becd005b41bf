namespace GameActions;

/// <summary>Does its work when its state begins, and is finished with that.</summary>
public abstract class InstantAction : StateAction
{
    protected abstract void Run();

    protected sealed override void OnEnter()
    {
        Run();
        Finish();
    }
}

/// <summary>Writes an answer into a variable of the graph: once, or in each frame of its state.</summary>
public abstract class QueryAction(bool repeats) : StateAction
{
    public bool everyFrame = repeats;

    protected abstract void Ask();

    protected override void OnEnter() => OnFrame();

    protected sealed override void OnFrame()
    {
        Ask();
        if (!everyFrame) Finish();
    }
}

/// <summary>Counts real seconds from the beginning of its state, which go on while the arena stands still.</summary>
public abstract class TimedAction : StateAction
{
    double m_Start;

    protected float Timer => (float)(Clock.RealTime - m_Start);

    protected virtual void Begin() { }

    protected sealed override void OnEnter()
    {
        m_Start = Clock.RealTime;
        Begin();
    }
}

namespace Game;

/// <summary>Tells a subclass when its object has come to rest, and when it moves again.</summary>
public abstract class CheckMovementSleep : Component
{
    public enum State { Moving = 0, Stopping = 1, Sleeping = 2 }

    /// <summary>Less than this in a frame is rest, which must last for the time.</summary>
    public float m_MoveThreshold = .1f, m_TimeThreshold = .2f;

    [NonSerialized] public State m_State;
    Vector3 m_LastPosition;
    double m_LastStopTime;

    protected abstract void OnEnterSleeping();
    protected abstract void OnExitSleeping();

    protected override void OnStart() => m_LastPosition = Owner.Position;

    protected override void OnFrame()
    {
        bool moved = Vector3.Distance(Owner.Position, m_LastPosition) >= m_MoveThreshold;
        switch (m_State)
        {
            case State.Moving:
                m_LastPosition = Owner.Position;
                if (!moved) (m_State, m_LastStopTime) = (State.Stopping, Clock.Time);
                break;
            // From the place where it stopped on, even a slow drift counts in the end.
            case State.Stopping when !moved && Clock.Time - m_LastStopTime >= m_TimeThreshold:
                m_State = State.Sleeping;
                OnEnterSleeping();
                break;
            case State.Stopping when moved:
                m_State = State.Moving;
                break;
            case State.Sleeping when moved:
                m_State = State.Moving;
                OnExitSleeping();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        if (m_State == State.Sleeping) OnExitSleeping();
    }
}

namespace Game;

/// <summary>Shows another object some time after its own appears.</summary>
public class ActivateOtherDelay : Component
{
    public SceneObject m_Target;
    public float m_Time = 1;

    /// <summary>Each time anew, not only until it was shown once.</summary>
    public bool m_EveryEnable;

    public void Activate() => m_Target.SetActive(true);

    protected override void OnCreated() => m_Target.SetActive(false);

    protected override void OnEnabled()
    {
        if (!m_EveryEnable && m_Target.ActiveSelf) return;
        m_Target.SetActive(false);
        if (m_Time > 0) this.After(m_Time, Activate);
        else Activate();
    }

    protected override void OnDisabled() => this.CancelAll();
}

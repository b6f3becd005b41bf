/*
 * Destroys its object m_Time after it is enabled. With m_DestroyOnDisable, disabling drops that
 * timer and destroys the object after c_AfterDisabling instead.
 */
namespace Game;

/// <summary>Destroys its object some time after it was shown.</summary>
public class DestroyOnTime : Component
{
    const float c_AfterDisabling = .02f;

    public float m_Time = 1;
    public bool m_DestroyOnDisable;

    protected override void OnEnabled() => this.After(m_Time, DestroyMySelf);

    protected override void OnDisabled()
    {
        if (!m_DestroyOnDisable) return;
        this.CancelAll();
        this.After(c_AfterDisabling, DestroyMySelf);
    }

    void DestroyMySelf() => Owner.Destroy();
}

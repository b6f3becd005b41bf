namespace Game;

/// <summary>Deactivates its object some time after it was shown.</summary>
public class DisableOnTime : Component
{
    public float m_Time = 1;

    protected override void OnEnabled() => this.After(m_Time, DisableMySelf);
    protected override void OnDisabled() => this.Cancel(DisableMySelf);

    void DisableMySelf() => Owner.SetActive(false);
}

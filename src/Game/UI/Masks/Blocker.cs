namespace Game;

/// <summary>Keeps presses from what it covers while something plays there. It lifts by itself: when its time is up, and whenever its screen is hidden.</summary>
public class Blocker : Component
{
    public float m_Longest = 8;

    protected override void OnEnabled() => this.After(m_Longest, Lift);

    protected override void OnDisabled()
    {
        this.Cancel(Lift);
        Lift();
    }

    void Lift() => Owner.SetActive(false);
}

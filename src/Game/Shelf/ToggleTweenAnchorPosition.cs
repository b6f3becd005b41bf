namespace Game;

/// <summary>Slides its object to the other end each time it is asked to.</summary>
[Unused("A general part that no template needs so far.")]
public class ToggleTweenAnchorPosition : Component
{
    public Vector2 m_From, m_To, m_Start;
    public float m_Delay, m_Duration = 1;
    public Ease m_Ease;

    /// <summary>The next play runs backwards.</summary>
    [NonSerialized] public bool m_Backwards;

    public void TogglePlayDirection()
    {
        Owner.MoveTo(m_Backwards ? m_From : m_To, m_Duration).Ease(m_Ease).Delay(m_Delay);
        m_Backwards = !m_Backwards;
    }

    protected override void OnStart() => Owner.AnchoredPosition = m_Start;
}

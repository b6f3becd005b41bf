namespace Game;

/// <summary>Keeps the same distances from its anchors as another object.</summary>
[Unused("A general part that no template needs so far.")]
public class MatchRectTransform : Component
{
    public SceneObject m_Target;

    public void Match()
    {
        if (!m_Target.Alive()) return;
        if (Owner.OffsetMin != m_Target.OffsetMin) Owner.OffsetMin = m_Target.OffsetMin;
        if (Owner.OffsetMax != m_Target.OffsetMax) Owner.OffsetMax = m_Target.OffsetMax;
    }

    protected override void OnLateFrame() => Match();
}

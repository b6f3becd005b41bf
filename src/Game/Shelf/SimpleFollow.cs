namespace Game;

/// <summary>Keeps its object beside another.</summary>
[Unused("A general part that no template needs so far.")]
public class SimpleFollow : Component
{
    public SceneObject? m_Target;
    public Vector3 m_DistanceOffset;

    /// <summary>Turns its upper side towards the target.</summary>
    public bool m_AdjustRotation;

    protected override void OnFrame()
    {
        if (!m_Target.Alive()) return;
        Owner.Position = m_Target.Position + m_DistanceOffset;
        if (m_AdjustRotation) Owner.Rotation = MathUtility.GetRotation(new Vector2(-m_DistanceOffset.X, -m_DistanceOffset.Y));
    }
}

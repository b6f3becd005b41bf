namespace Game;

/// <summary>Keeps its angle in the scene while its parents turn, as the cabins of a big wheel do.</summary>
[Unused("A general part that no template needs so far.")]
public class FixedRotation : Pin
{
    public Vector3 m_Rotation;

    public void SetRotation()
    {
        Vector3 inherited = Vector3.Zero;
        for (SceneObject? at = Owner.Parent; at != null; at = at.Parent) inherited += at.Angles;
        Owner.Angles = m_Rotation - inherited;
    }

    protected override void Apply() => SetRotation();
}

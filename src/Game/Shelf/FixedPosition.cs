namespace Game;

/// <summary>Stays at one place of the scene.</summary>
[Unused("A general part that no template needs so far.")]
public class FixedPosition : Pin
{
    public Vector3 m_WorldPosition;

    public void SetPosition() => Owner.Position = m_WorldPosition;

    protected override void Apply() => SetPosition();
}

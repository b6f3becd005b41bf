namespace Game;

/// <summary>The camera beside it sees the same proportions on every screen, and stretches them.</summary>
[Unused("A general part that no template needs so far.")]
public class FixedCameraAspect : Pin
{
    public float m_Aspect = 1;

    public void SetAspect() => Owner.Get<Camera>()?.FixedAspect = m_Aspect;

    protected override void Apply() => SetAspect();
}

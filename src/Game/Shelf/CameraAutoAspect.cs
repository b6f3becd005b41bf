namespace Game;

/// <summary>The camera beside it sees the same width on every screen.</summary>
[Unused("A general part that no template needs so far.")]
public class CameraAutoAspect : Component
{
    public float m_ReferenceOrthographicSize = 1;
    public float m_ReferenceAspect = 1.777778f;

    protected override void OnLateFrame() => Owner.Get<Camera>()?.HalfHeight = m_ReferenceOrthographicSize * m_ReferenceAspect / ScreenResolution.Aspect;
}

namespace Game;

/// <summary>Frames a scene between two settings made for two shapes of the screen, each a place and an angle of view.</summary>
[Unused("A general part that no template needs so far.")]
public class PerspectiveCameraAutoAdapter : Component
{
    public float m_ReferenceFOV1 = 60;
    public float m_ReferenceFOV2 = 60;
    public Vector3 m_ReferenceLocalPosition1;
    public Vector3 m_ReferenceLocalPosition2;
    public float m_ReferenceAspect1 = 1.777778f;
    public float m_ReferenceAspect2 = 1.333333f;

    protected override void OnLateFrame()
    {
        float t = (ScreenResolution.Aspect - m_ReferenceAspect1) / (m_ReferenceAspect2 - m_ReferenceAspect1);
        if (!float.IsFinite(t)) t = 0;
        Owner.LocalPosition = Vector3.Lerp(m_ReferenceLocalPosition1, m_ReferenceLocalPosition2, t);
        float degrees = float.Lerp(m_ReferenceFOV1, m_ReferenceFOV2, Math.Clamp(t, 0, 1));
        // The scene is flat: distance and angle only say how much of it is seen.
        Owner.Get<Camera>()?.HalfHeight = Math.Abs(Owner.LocalPosition.Z) * MathF.Tan(float.DegreesToRadians(degrees / 2));
    }
}

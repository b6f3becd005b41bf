namespace Game;

/// <summary>Stretches an effect over a rectangle that is wider, or higher, than the one it was made for.</summary>
[Unused("A general part that no template needs so far.")]
public class EffectScreenAdapter : Component
{
    public enum AdaptType { WIDE_SCALE, HEIGHT_SCALE }

    public int m_DefaultWidth = 1920;
    public int m_DefaultHeight = 1080;
    public SceneObject m_TargetRect;
    public AdaptType m_Type;

    public void Adapt()
    {
        Vector2 size = m_TargetRect.Size;
        float ratio = size.X / size.Y / ((float)m_DefaultWidth / m_DefaultHeight);
        if (!float.IsNormal(ratio)) return;
        if (m_Type == AdaptType.WIDE_SCALE && ratio > 1) Owner.Scale *= new Vector3(ratio, 1, 1);
        else if (m_Type == AdaptType.HEIGHT_SCALE && ratio < 1) Owner.Scale /= new Vector3(1, ratio, 1);
    }

    protected override void OnStart() => Adapt();
}

namespace Game;

/// <summary>Sizes its camera once for the screen's shape, whichever way round that is held.</summary>
[Unused("A general part that no template needs so far.")]
public class OrthographicSizeAdjust : Component
{
    public float m_BaseOrthographicSize = 3.6f;

    /// <summary>The long side divided by the short one.</summary>
    public float GetAspect()
    {
        float aspect = Owner.Get<Camera>()?.Aspect ?? ScreenResolution.Aspect;
        return ScreenResolution.Aspect > 1 ? aspect : 1 / aspect;
    }

    public void UpdateOrthographicSize() => Owner.Get<Camera>()?.HalfHeight = 1.777777f / GetAspect() * m_BaseOrthographicSize;

    protected override void OnCreated() => UpdateOrthographicSize();
}

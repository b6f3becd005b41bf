/*
 * Scales its object from m_From to m_To, full size by default, on enabling.
 */
namespace Game;

public class TweenScale : TweenOnEnable<Vector3>
{
    public bool m_DisableOnComplete;

    public TweenScale() => m_To = Vector3.One;

    protected override void Set(Vector3 value) => Owner.Scale = value;
    protected override Tween Lead(Vector3 to, float seconds) => Owner.ScaleTo(to, seconds);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The callback hangs on the tween that the base has just started.
        if (m_DisableOnComplete) DisableOnComplete();
    }
}

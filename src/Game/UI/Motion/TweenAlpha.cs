namespace Game;

/// <summary>Fades its group or, without one, the graphic alone, which doesn't make its canvas gather all objects again.</summary>
public class TweenAlpha : TweenOnEnable<float>
{
    public bool m_DisableOnComplete;

    public TweenAlpha() => m_To = 1;

    protected override void Set(float value) => Lead(value, 0).Complete();
    protected override Tween Lead(float to, float seconds) => Owner.FadeTo(to, seconds);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (m_DisableOnComplete) DisableOnComplete();
    }
}

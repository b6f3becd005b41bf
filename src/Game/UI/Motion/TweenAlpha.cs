namespace Game;

public class TweenAlpha : TweenOnEnable<float>
{
    public bool m_DisableOnComplete;

    public TweenAlpha() => m_To = 1;

    protected override void Set(float value)
    {
        Owner.Get<CanvasGroup>()?.Alpha = value;
    }

    protected override Tween Lead(float to, float seconds) => Owner.Get<CanvasGroup>()?.FadeTo(to, seconds) ?? default;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (m_DisableOnComplete) DisableOnComplete();
    }
}

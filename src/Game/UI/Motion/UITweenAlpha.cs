namespace Game;

/// <summary>Fades the group of its object in and out.</summary>
public class UITweenAlpha : UITweenValue<float>
{
    [NonSerialized] public CanvasGroup? m_Alpha;

    public UITweenAlpha() => m_To = 1;

    protected override void OnCreated()
    {
        m_Alpha = Owner.Get<CanvasGroup>();
        base.OnCreated();
    }

    protected override void Set(float value)
    {
        m_Alpha?.Alpha = value;
    }

    protected override Tween Lead(float to, bool active) => m_Alpha?.FadeTo(to, m_Duration) ?? default;
}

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

    /// <summary>A page stays until the next can be seen: the lobby's sky would flash between two that are half gone.</summary>
    protected override Tween Lead(float to, bool active) => m_Alpha?.FadeTo(to, m_Duration).Ease(active ? Ease.Unset : Ease.InCubic) ?? default;
}

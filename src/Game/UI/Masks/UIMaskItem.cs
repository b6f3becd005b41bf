namespace Game;

/// <summary>An item of a list under a <see cref="UIMask"/>. Out of view it is culled: neither drawn nor pressed.</summary>
public class UIMaskItem : Component
{
    public enum MaskState { Unknown, Visible, Invisible }

    /// <summary>The alpha is somebody else's to set.</summary>
    public bool m_UseLightUI2;

    [NonSerialized] public MaskState maskState;
    [NonSerialized] public CanvasGroup m_Alpha;

    public virtual void OnVisibleInUIMask() => Show(true);
    public virtual void OnInvisibleInUIMask() => Show(false);

    public void ValidateCanvasGroup()
    {
        if (!m_Alpha.Alive()) m_Alpha = Owner.GetOrAdd<CanvasGroup>();
    }

    protected override void OnEnabled() => maskState = MaskState.Unknown;

    void Show(bool visible)
    {
        ValidateCanvasGroup();
        if (!m_UseLightUI2) m_Alpha.Alpha = visible ? 1 : 0;
        m_Alpha.BlocksPointers = visible;
        m_Alpha.Interactable = visible;
    }
}

namespace Game;

/// <summary>An element of a layout that grows with its content up to a limit, as a chat bubble does. It is measured whenever it appears.</summary>
[Unused("A general part that no template needs so far.")]
public class UILimitedLayout : Component
{
    const float Free = -1;

    /// <summary>Hidden until it has its size.</summary>
    public CanvasGroup? m_CanvasGroup;
    public float m_LimitWidth = Free;
    public float m_LimitHeight = Free;

    LayoutElement m_Layout;

    public void UpdateWidth()
    {
        if (m_LimitWidth != Free) m_Layout.PreferredWidth = Owner.Size.X >= m_LimitWidth ? m_LimitWidth : Free;
    }

    public void UpdateHeight()
    {
        if (m_LimitHeight != Free) m_Layout.PreferredHeight = Owner.Size.Y >= m_LimitHeight ? m_LimitHeight : Free;
    }

    protected override void OnCreated() => m_Layout = Owner.GetOrAdd<LayoutElement>();

    protected override void OnEnabled()
    {
        m_Layout.PreferredWidth = m_Layout.PreferredHeight = Free;
        m_CanvasGroup?.Alpha = 0;
        this.DrawSoon(Limit);
    }

    void Limit()
    {
        m_CanvasGroup?.Alpha = 1;
        UpdateWidth();
        UpdateHeight();
    }
}

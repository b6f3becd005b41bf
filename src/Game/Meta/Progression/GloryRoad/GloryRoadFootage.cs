namespace Game;

/// <summary>A backdrop that passes by once while its road is scrolled from end to end: the shorter it is, the farther away it seems.</summary>
public class GloryRoadFootage : Component
{
    public UIScrollRect m_ScrollRect;

    /// <summary>How far it travels; not kept, since the window can change its shape.</summary>
    float ScrollScopeY => Owner.Size.Y - Owner.Parent!.Size.Y;

    protected virtual void OnValueChanged(Vector2 pos) => Owner.AnchoredPosition = new(0, -Math.Clamp(pos.Y, 0, 1) * ScrollScopeY);

    protected override void OnCreated() => m_ScrollRect.ValueChanged.Add(OnValueChanged);
}

namespace Game;

/// <summary>A tab that is larger while it is selected.</summary>
[Unused("A general part that no template needs so far.")]
public class UITabButtonCustom : UITabButton
{
    /// <summary>How much it grows: in width, or where that is 0 in height.</summary>
    public Vector2 m_MarginBetweenDefaultAndSelected;

    /// <summary>The width or height that it grows to.</summary>
    public float m_SelectedMargin;

    [NonSerialized] public Vector2 m_SizeDelta;

    public override void Select(bool select)
    {
        base.Select(select);
        Vector2 margin = m_MarginBetweenDefaultAndSelected;
        if (margin == Vector2.Zero) return;
        if (m_SizeDelta == Vector2.Zero) m_SizeDelta = Owner.SizeDelta;
        Owner.SizeDelta = margin.X > 0
            ? m_SizeDelta with { X = m_SelectedMargin - (select ? 0 : margin.X) }
            : m_SizeDelta with { Y = m_SelectedMargin - (select ? 0 : margin.Y) };
    }
}

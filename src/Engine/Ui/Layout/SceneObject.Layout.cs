using System.Numerics;

namespace Engine;

/// <summary>What the layout keeps with an object.</summary>
public sealed partial class SceneObject
{
    internal LayoutGroup? Group;
    internal Fitter? Fitter;
    internal LayoutElement? Element;

    /// <summary>True when the fitter or group here has to run again.</summary>
    internal bool LayoutStale;

    /// <summary>The size it was given from outside, whatever a layout made of it since.</summary>
    internal Vector2 OwnSize { get; private set; }

    internal bool InLayout => ActiveSelf && Element is not { Ignore: true };
    internal bool PlacedByGroup => Parent?.Group != null && InLayout;

    /// <summary>
    /// What its group gives it along one axis: the sizes of its layout element, else the largest that its other components
    /// ask for. An object whose components ask for nothing keeps its own size.
    /// </summary>
    internal SizeWish Wish(int axis)
    {
        SizeWish wish = SizeWish.None;
        foreach (Component component in m_Components)
            if (component is ISized sized && component.Running && component != Element) wish = wish.Or(sized.Wish(axis));
        if (Element != null) wish = Element.Wish(axis).Before(wish);

        float own = Math.Max(OwnSize[axis], 0), flexible = Math.Max(wish.Flexible, 0);
        if (wish.Preferred < 0) wish = new(wish.Min < 0 && flexible == 0 ? own : wish.Min, own);
        float min = Math.Max(wish.Min, 0);
        return new(min, Math.Max(min, wish.Preferred), flexible);
    }

    internal Vector2 CurrentSize()
    {
        if (!m_SizeStale) return m_Size;
        m_Size = m_SizeDelta;
        if (m_AnchorMin != m_AnchorMax && Parent != null) m_Size += Parent.CurrentSize() * (m_AnchorMax - m_AnchorMin);
        m_SizeStale = false;
        return m_Size;
    }

    /// <summary>Gives it a size along one axis and leaves its anchors.</summary>
    internal void Fit(int axis, float size)
    {
        Vector2 delta = m_SizeDelta;
        delta[axis] += size - CurrentSize()[axis];
        Place(ref m_SizeDelta, delta, resizes: true);
    }

    /// <summary>Places it along one axis, <paramref name="start"/> behind the parent's left or upper edge.</summary>
    internal void Put(int axis, float start, float size)
    {
        Vector2 min = m_AnchorMin, max = m_AnchorMax, delta = m_SizeDelta, position = m_AnchoredPosition;
        min[axis] = max[axis] = axis;
        delta[axis] = size;
        position[axis] = axis == 0 ? start + size * m_Pivot.X : -start - size * (1 - m_Pivot.Y);
        Place(ref m_AnchorMin, min, resizes: true);
        Place(ref m_AnchorMax, max, resizes: true);
        Place(ref m_SizeDelta, delta, resizes: true);
        Place(ref m_AnchoredPosition, position);
    }
}

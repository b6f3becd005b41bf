using System.Numerics;

namespace Engine;

/// <summary>Shows which part of something long is in view; dragging its handle shows another. The track is its own rectangle.</summary>
public class ScrollBar : Selectable, IDrag
{
    const float c_ShortestHandle = 48;

    float m_Value, m_ViewShare = 1, m_Grip;

    /// <summary>As long as the part in view.</summary>
    public SceneObject? Handle;

    public bool Vertical = true;

    /// <summary>Told of each change, also of those that scrolling makes.</summary>
    public Signal<float> ValueChanged = new();

    public ScrollBar() => PressedScale = 1;

    /// <summary>0 is the left or lower end, 1 the right or upper one.</summary>
    public float Value { get => m_Value; set => Show(value, m_ViewShare); }

    /// <summary>How much of the whole is in view, from 0 to 1.</summary>
    public float ViewShare { get => m_ViewShare; set => Show(m_Value, value); }

    public void Show(float value, float viewShare)
    {
        value = Math.Clamp(value, 0, 1);
        viewShare = Math.Clamp(viewShare, 0, 1);
        if (value == m_Value && viewShare == m_ViewShare) return;
        bool moved = value != m_Value;
        (m_Value, m_ViewShare) = (value, viewShare);
        PlaceHandle();
        if (moved && Created) ValueChanged.Raise(value);
    }

    /// <summary>A press beside the handle brings it there.</summary>
    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        float from = m_Value * (1 - HandleShare), at = ShareOf(pointer);
        m_Grip = at >= from && at <= from + HandleShare ? at - from : HandleShare / 2;
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (IsInteractable && HandleShare < 1) Value = (ShareOf(pointer) - m_Grip) / (1 - HandleShare);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlaceHandle();
    }

    int Axis => Vertical ? 1 : 0;

    /// <summary>A long list still leaves something to grip.</summary>
    float HandleShare => Math.Min(Math.Max(m_ViewShare, c_ShortestHandle / Math.Max(Owner.Size[Axis], 1)), 1);

    float ShareOf(PointerEvent pointer) => ((pointer.In(Owner) - Owner.Corner) / Vector2.Max(Owner.Size, Vector2.One))[Axis];

    void PlaceHandle()
    {
        if (Handle is not { } handle) return;
        Vector2 min = handle.AnchorMin, max = handle.AnchorMax;
        min[Axis] = m_Value * (1 - HandleShare);
        max[Axis] = min[Axis] + HandleShare;
        (handle.AnchorMin, handle.AnchorMax) = (min, max);
    }
}

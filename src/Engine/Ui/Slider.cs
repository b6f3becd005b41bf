using System.Numerics;
using System.Runtime.Serialization;

namespace Engine;

/// <summary>A number that is set by dragging a knob along a track. The track is the slider's own rectangle.</summary>
public class Slider : Selectable, IDrag
{
    float m_Value;

    /// <summary>Stretched from the beginning of the track to the value.</summary>
    public SceneObject? Fill;

    /// <summary>Placed at the value.</summary>
    public SceneObject? Knob;

    /// <summary>Where the smallest value lies.</summary>
    public Side From = Side.Left;

    /// <summary>Told of each change, also of those that code makes.</summary>
    public Signal<float> ValueChanged = new();

    public Slider() => PressedScale = 1;

    public float Min { get; set { field = value; Value = m_Value; Show(); } }
    public float Max { get; set { field = value; Value = m_Value; Show(); } } = 1;
    public bool WholeNumbers { get; set { field = value; Value = m_Value; } }

    public float Value
    {
        get => m_Value;
        set
        {
            // A template may give the value before its range.
            if (Created) value = Fit(value);
            if (m_Value == value) return;
            m_Value = value;
            if (!Created) return;
            Show();
            ValueChanged.Raise(value);
        }
    }

    /// <summary>The value as a share of its range, from 0 to 1.</summary>
    [IgnoreDataMember]
    public float NormalizedValue
    {
        get => Max == Min ? 0 : Math.Clamp((m_Value - Min) / (Max - Min), 0, 1);
        set => Value = Min + (Max - Min) * value;
    }

    /// <summary>Changes it without telling anybody.</summary>
    public void SetSilently(float value)
    {
        m_Value = Fit(value);
        Show();
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnDrag(PointerEvent pointer) => Follow(pointer);

    /// <summary>Within a scroll view only drags along the track are the slider's.</summary>
    public bool TakesDrag(PointerEvent pointer)
    {
        Vector2 way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        return way[Axis] >= way[1 - Axis];
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetSilently(m_Value);
    }

    int Axis => From is Side.Left or Side.Right ? 0 : 1;
    bool Reversed => From is Side.Right or Side.Top;

    float Fit(float value)
    {
        if (float.IsNaN(value)) return m_Value;
        value = Math.Max(Math.Min(value, Max), Min);
        return WholeNumbers ? MathF.Round(value) : value;
    }

    void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || Owner.Size[Axis] <= 0) return;
        float share = ((pointer.In(Owner) - Owner.Corner) / Owner.Size)[Axis];
        NormalizedValue = Math.Clamp(Reversed ? 1 - share : share, 0, 1);
    }

    /// <summary>By anchors, so that it holds at every size.</summary>
    void Show()
    {
        float share = Reversed ? 1 - NormalizedValue : NormalizedValue;
        if (Fill is { } fill)
        {
            Vector2 min = fill.AnchorMin, max = fill.AnchorMax;
            (min[Axis], max[Axis]) = Reversed ? (share, 1f) : (0f, share);
            (fill.AnchorMin, fill.AnchorMax) = (min, max);
        }
        if (Knob is { } knob)
        {
            Vector2 min = knob.AnchorMin, max = knob.AnchorMax;
            min[Axis] = max[Axis] = share;
            (knob.AnchorMin, knob.AnchorMax) = (min, max);
        }
    }
}

namespace Engine;

/// <summary>Sizes that a layout group gives its object, before what its content asks for; -1 leaves one open.</summary>
public sealed class LayoutElement : Component, ISized
{
    float m_MinWidth = -1, m_MinHeight = -1, m_PreferredWidth = -1, m_PreferredHeight = -1, m_FlexibleWidth = -1, m_FlexibleHeight = -1;
    bool m_Ignore;

    public float MinWidth { get => m_MinWidth; set => Set(ref m_MinWidth, value); }
    public float MinHeight { get => m_MinHeight; set => Set(ref m_MinHeight, value); }
    public float PreferredWidth { get => m_PreferredWidth; set => Set(ref m_PreferredWidth, value); }
    public float PreferredHeight { get => m_PreferredHeight; set => Set(ref m_PreferredHeight, value); }

    /// <summary>The share of the width that is left over.</summary>
    public float FlexibleWidth { get => m_FlexibleWidth; set => Set(ref m_FlexibleWidth, value); }
    public float FlexibleHeight { get => m_FlexibleHeight; set => Set(ref m_FlexibleHeight, value); }

    /// <summary>The group above leaves it where it is.</summary>
    public bool Ignore { get => m_Ignore; set => Set(ref m_Ignore, value); }

    public SizeWish Wish(int axis) => axis == 0
        ? new(m_MinWidth, m_PreferredWidth, m_FlexibleWidth)
        : new(m_MinHeight, m_PreferredHeight, m_FlexibleHeight);

    protected override void OnEnabled()
    {
        Owner.Element = this;
        Layout.Changed(Owner);
    }

    protected override void OnDisabled()
    {
        Owner.Element = null;
        Layout.Changed(Owner);
    }

    void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        if (Running) Layout.Changed(Owner);
    }
}

namespace Engine;

/// <summary>Sizes that a layout group gives its object, before what its content asks for; -1 leaves one open.</summary>
public sealed class LayoutElement : LayoutPart, ISized
{
    public float MinWidth { get; set => Set(ref field, value); } = -1;
    public float MinHeight { get; set => Set(ref field, value); } = -1;
    public float PreferredWidth { get; set => Set(ref field, value); } = -1;
    public float PreferredHeight { get; set => Set(ref field, value); } = -1;

    /// <summary>The share of the width that is left over.</summary>
    public float FlexibleWidth { get; set => Set(ref field, value); } = -1;
    public float FlexibleHeight { get; set => Set(ref field, value); } = -1;

    /// <summary>The group above leaves it where it is.</summary>
    public bool Ignore { get; set => Set(ref field, value); }

    public SizeWish Wish(int axis) => axis == 0
        ? new(MinWidth, PreferredWidth, FlexibleWidth)
        : new(MinHeight, PreferredHeight, FlexibleHeight);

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
}

namespace Engine;

/// <summary>Sets the size of its own object. In a layout group the group does so instead, asking for the same size.</summary>
public abstract class Fitter : LayoutPart
{
    internal abstract void Fit();

    internal override void Resized() => Layout.Touch(Owner);

    protected override void OnEnabled()
    {
        Owner.Fitter = this;
        Layout.Changed(Owner);
    }

    protected override void OnDisabled()
    {
        if (Owner.Fitter == this) Owner.Fitter = null;
        Layout.Changed(Owner);
    }
}

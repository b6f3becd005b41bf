namespace Engine;

/// <summary>Sets the size of its own object. In a layout group the group does so instead, asking for the same size.</summary>
public abstract class Fitter : Component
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

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Running) Layout.Changed(Owner);
    }
}

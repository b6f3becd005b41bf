namespace Engine;

/// <summary>Makes its object as large as its content: a bubble around a text, the content of a scrolled list.</summary>
public sealed class SizeFitter : Fitter
{
    public bool Width { get; set => Set(ref field, value); }
    public bool Height { get; set => Set(ref field, value); }

    internal override void Fit()
    {
        if (Width) Owner.Fit(0, Owner.Wish(0).Preferred);
        if (Height) Owner.Fit(1, Owner.Wish(1).Preferred);
    }
}

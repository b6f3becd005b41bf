namespace Engine;

/// <summary>Makes its object as large as its content: a bubble around a text, the content of a scrolled list.</summary>
public sealed class SizeFitter : Fitter
{
    bool m_Width, m_Height;

    public bool Width { get => m_Width; set => Set(ref m_Width, value); }
    public bool Height { get => m_Height; set => Set(ref m_Height, value); }

    internal override void Fit()
    {
        if (m_Width) Owner.Fit(0, Owner.Wish(0).Preferred);
        if (m_Height) Owner.Fit(1, Owner.Wish(1).Preferred);
    }
}

namespace Game;

/// <summary>A bar that grows in width, so that its ends stay round.</summary>
[Unused("A general part that no template needs so far.")]
public class UISlicedProgress : UIProgressBar
{
    public int m_MaxWidth;

    public override float Ratio
    {
        get => m_Bar.Alive() && m_MaxWidth > 0 ? m_Bar.Owner.Size.X / m_MaxWidth : 0;
        set { if (m_Bar.Alive()) m_Bar.Owner.SizeDelta = m_Bar.Owner.SizeDelta with { X = Math.Min(value, 1) * m_MaxWidth }; }
    }
}

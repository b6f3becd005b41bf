namespace Game;

/// <summary>Names the image that a quality's effect lies on.</summary>
[Unused("A general part that no template needs so far.")]
public class QualityEffect : Component
{
    public Image? m_Frame;
}

namespace Game;

/// <summary>Names the image that a quality's effect lies on.</summary>
public class QualityEffect : Component
{
    public Image? m_Frame;
}

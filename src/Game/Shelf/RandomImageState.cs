namespace Game;

/// <summary>Shows any one of an image's sprites when it is told to.</summary>
[Unused("A general part that no template needs so far.")]
public class RandomImageState : Component
{
    public UIStateImage m_UIStateImage;

    public void RadomStateImage() => m_UIStateImage.State = Chance.Source.Next(m_UIStateImage.m_Sprites.Count);
}

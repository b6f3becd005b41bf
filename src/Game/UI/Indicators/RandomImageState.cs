namespace Game;

/// <summary>Shows any one of an image's sprites when it is told to.</summary>
public class RandomImageState : Component
{
    public UIStateImage m_UIStateImage;

    public void RadomStateImage() => m_UIStateImage.State = Random.Shared.Next(m_UIStateImage.m_Sprites.Count);
}

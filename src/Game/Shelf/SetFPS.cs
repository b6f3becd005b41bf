namespace Game;

/// <summary>Sets how many frames a second the game aims at.</summary>
[Unused("A general part that no template needs so far.")]
public class SetFPS : Component
{
    public int m_FPS = 60;

    protected override void OnCreated() => Application.FrameRate = m_FPS;
}

namespace Game;

/// <summary>Two captains clash; the left one wins.</summary>
public class InGameSlogonShutDown : Component
{
    public Image m_Left, m_Right;
}

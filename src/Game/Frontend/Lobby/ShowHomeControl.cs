namespace Game;

/// <summary>Stands on a page over which some parts of the lobby's home stay.</summary>
public class ShowHomeControl : Component
{
    public ShowHomeStatus m_HomeStatus = new();
}

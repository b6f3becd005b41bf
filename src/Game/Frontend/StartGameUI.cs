namespace Game;

/// <summary>The choice of play modes, still without content.</summary>
public class StartGameUI : Component
{
    public static StartGameUI? Inst => null;

    public void Show() { }
}

namespace Game;

/// <summary>A notice that the account is gone, whose button ends the game.</summary>
public class DuvizidLogOffTip : Component
{
    public void DoQuit() => Application.Quit();
}

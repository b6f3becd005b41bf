namespace Game;

/// <summary>A notice that the account is gone, whose button ends the game.</summary>
[Unused("The page of the cancellation says so itself.")]
public class DuvizidLogOffTip : Component
{
    public void DoQuit() => Application.Quit();
}

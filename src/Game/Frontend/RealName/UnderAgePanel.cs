namespace Game;

/// <summary>Tells a minor that play is over for today. Its only way out ends the game.</summary>
public class UnderAgePanel : Component
{
    public void ExitGame() => Application.Quit();
}

namespace Game;

/// <summary>The start of single modes. None starts yet.</summary>
public static class StartGameUIDemo
{
    public static void OnTeamClicked(object? data) { }
}

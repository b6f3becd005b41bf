namespace Game;

/// <summary>Plays an offline match without a lobby, for a player of its own.</summary>
public static class MatchStage
{
    public static readonly IReadOnlyList<string> Matches = ["free", "endless"];

    public static void Start(string match) => ScreenStage.LogIn("match", () => Enter(match));

    /// <summary>For the player who is logged in.</summary>
    public static void Enter(string match)
    {
        if (EnterMainGame.Inst == null) Templates.Make("Lasting");
        if (match == "endless") EnterMainGame.Inst!.StartInfinite(LocalPlayerDatabase.PlayerInfo!.publicInfo.name);
        else EnterMainGame.Inst!.StartSingleFree();
    }
}

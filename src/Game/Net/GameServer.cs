namespace Game;

/// <summary>Where this program's servers are. Set once at the start; the version file lies below it and names the rest.</summary>
public static class GameServer
{
    public static string Address = "";

    /// <summary>The built-in servers, where they run in this process. At any other address of this machine another user may listen.</summary>
    public static string? Own;
}

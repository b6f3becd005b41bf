namespace Game;

public static partial class GameRuntimeMP
{
    /// <summary>For each new fan, whether a match has still to tell of it.</summary>
    public static bool[]? NewFansNotificationState;
}

namespace Game;

/// <summary>No match runs yet.</summary>
public static partial class GameRuntimeMP
{
    public static bool InGame => false;
}

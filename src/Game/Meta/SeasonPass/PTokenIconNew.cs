namespace Game;

/// <summary>The lobby's way to the season pass, still missing.</summary>
[Unbuilt]
public class PTokenIconNew : Component
{
    /// <summary>The medals of a day's task.</summary>
    public const int MedalTotal = 10;

    /// <summary>Medals come flying in; called with their number.</summary>
    public static IntCallback? OnMedalChange;

    public static bool IsOpen() => false;
}

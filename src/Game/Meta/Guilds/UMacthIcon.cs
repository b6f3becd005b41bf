namespace Game;

/// <summary>The lobby's way to the contest of guilds, which doesn't take place yet.</summary>
[Unbuilt]
public class UMacthIcon : Component
{
    public static bool IsOpen() => false;
}

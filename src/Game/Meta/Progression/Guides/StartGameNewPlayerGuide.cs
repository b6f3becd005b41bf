namespace Game;

/// <summary>Hints at the start button, still missing.</summary>
[Unbuilt]
public class StartGameNewPlayerGuide : Component
{
    /// <summary>A finger points at free play.</summary>
    public static bool NeedShow() => false;
}

namespace Game;

/// <summary>Hints at the start button, still missing.</summary>
public class StartGameNewPlayerGuide : Component
{
    /// <summary>A finger points at free play.</summary>
    public static bool NeedShow() => false;
}

namespace Game;

/// <summary>The form that registers a player's name, still without content.</summary>
[Unbuilt]
public static class RealNameRegister
{
    public static bool isRealNameGuideShowing => false;
}

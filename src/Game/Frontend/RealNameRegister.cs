namespace Game;

/// <summary>The form that registers a player's name, still without content.</summary>
public static class RealNameRegister
{
    public static bool isRealNameGuideShowing => false;
}

namespace Engine;

/// <summary>Values that move to a goal over time.</summary>
public static class Tweens
{
    internal static void Run() { }
}

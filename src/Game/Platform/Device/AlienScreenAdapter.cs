namespace Game;

/// <summary>Makes room for the notch of long phones. A window has none.</summary>
public static class AlienScreenAdapter
{
    public static void Initialize() { }
}

namespace Game;

/// <summary>The way to a larger home, still missing.</summary>
[Unbuilt]
public class HomelandExpandUI : Component
{
    public static void Show(UIPopup? template, HomelandAreaSize targetSize, VoidCallback onSuccess) { }

    /// <summary>Whether there is a larger one, and the level that the player still needs for it.</summary>
    public static void IsCanExpandHomeland(out int targetLevel, out bool isFound) => (targetLevel, isFound) = (0, false);
}

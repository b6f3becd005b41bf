namespace Game;

public static class Entrance
{
    /// <summary>Shows an object anew, so that its animation, effect or sound begins again.</summary>
    public static void ShowAnew(this SceneObject? thing)
    {
        thing?.SetActive(false);
        thing?.SetActive(true);
    }
}

using Engine;
using Game;

namespace Desktop;

/// <summary>Shows one screen alone.</summary>
static class Stage
{
    static Stage() => GameContent.Register();

    public static IEnumerable<string> Screens => ScreenStage.Screens;

    /// <summary>False when there is no screen of this name.</summary>
    public static bool Show(string name) => ScreenStage.Open(name) != null;

    public static void Clear() => Scenes.Replace("Nothing");
}

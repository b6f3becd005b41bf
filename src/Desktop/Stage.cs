using Engine;
using Game;

namespace Desktop;

/// <summary>Shows one screen or match alone, to a player of its own.</summary>
static class Stage
{
    static Stage() => new GameSettings().ReLoadLocalResources();

    public static IEnumerable<string> Screens => ScreenStage.Screens;

    /// <summary>False when there is no screen of this name. It appears once the player is in.</summary>
    public static bool Show(string name)
    {
        if (!Templates.Has(name)) return false;
        if (LocalPlayerDatabase.LoginInfo != null) ScreenStage.Open(name);
        else ScreenStage.LogIn("stage", () => ScreenStage.Open(name));
        return true;
    }

    public static void Play(string match) => MatchStage.Start(match);

    public static void Clear() => Scenes.Replace("Nothing");
}

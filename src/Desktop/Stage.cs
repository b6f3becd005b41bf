using Engine;
using Game;

namespace Desktop;

/// <summary>Shows one screen or match alone, to a player of its own.</summary>
static class Stage
{
    static Stage() => new GameSettings().ReLoadLocalResources();

    /// <summary>The views of these screens, or of all.</summary>
    public static List<string> Views(IReadOnlyList<string> names) =>
        [.. (names.Count > 0 ? names : Templates.Names.Order(StringComparer.Ordinal).Where(ScreenStage.IsScreen)).SelectMany(ScreenStage.Views)];

    /// <summary>Says so when there is no such screen or state.</summary>
    public static bool Has(string view)
    {
        if (ScreenStage.Views(view).Count > 0) return true;
        Console.Error.WriteLine($"There is no screen {view}.");
        return false;
    }

    /// <summary>False when there is no screen of this name. It appears once the player is in.</summary>
    public static bool Show(string name)
    {
        if (!Has(name)) return false;
        ScreenStage.Show(name, "stage");
        return true;
    }

    public static void Play(string match) => MatchStage.Start(match);

    public static void Edit(string editor) => EditorStage.Open(editor);

    public static void Clear()
    {
        GameNetManager.Inst?.Disconnect();
        Scenes.Replace("Nothing");
    }
}

using System.Reflection;

namespace Game;

/// <summary>Tells the engine where the game's screens are and what their words mean.</summary>
public static class GameContent
{
    /// <summary>Comes before the first template is read; a second call does nothing new.</summary>
    public static void Register()
    {
        Types.Register(typeof(GameContent).Assembly);
        Resources.Register(static name => new DynamicTextAsset(name));
        Resources.Register(static name => Sprites.Has(name) ? new DynamicSprite(name) : null);
        Resources.Register(static name => Templates.Has(name) ? new DynamicPrefab(name) : null);
        // Templates take in the texts as they are read, before any scene is there.
        new GameSettings().ReLoadLocalization();
        Templates.Texts = Text;
        AddScreens();
        Scenes.Prepare = static scene => Template(scene);
        Scenes.Fill = static scene => Template(scene.Name)?.Copy(scene.Root);
    }

    /// <summary>A scene without content is empty.</summary>
    public static bool HasScene(string name) => Templates.Has(name + "Scene");

    static SceneObject? Template(string scene) => HasScene(scene) ? Templates.Find(scene + "Scene") : null;

    internal static void AddScreens() => Templates.AddFolder(Content.Folder("screens"));

    static string? Text(string name) =>
        typeof(Localization).GetField(name, BindingFlags.Public | BindingFlags.Static) is { } field ? (string?)field.GetValue(null) ?? "" : null;
}

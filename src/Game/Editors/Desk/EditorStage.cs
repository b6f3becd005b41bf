namespace Game;

/// <summary>Opens one of the editors in a scene of its own. The lobby has no way to them.</summary>
public class EditorStage : Component
{
    static readonly Dictionary<string, string> s_Scenes = new()
    {
        ["skins"] = "SnakeSkinEditor",
        ["maker"] = SnakeSkinMaker.SceneName,
        ["pendants"] = HangWidgeMaker.SceneName,
        ["config"] = "ConfigMaker",
    };

    public UIPage m_FirstPage;

    public static IReadOnlyCollection<string> Editors => s_Scenes.Keys;

    public static void Open(string editor) => ScreenStage.LogIn("editor", () =>
    {
        if (EnterMainGame.Inst == null) Templates.Make("Lasting");
        ShowWhatWasMade();
        Scenes.Replace(s_Scenes[editor]);
    });

    /// <summary>What the editors have written lies over the game's own tables and art, as it will for players once it is published.</summary>
    public static void ShowWhatWasMade()
    {
        DynamicResources.UnInitialize();
        DynamicResources.Initialize(new AssetBundle("update", EditorConfigPath.UpdateFolder));
        GameSettings.Inst.ReLoadLocalResources();
    }

    protected override void OnStart() => UILobby.Current?.Open(m_FirstPage);
}

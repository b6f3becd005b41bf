using GameMessages;

namespace Game;

/// <summary>What is shared about the current match. So far that is what a match is played by.</summary>
public static partial class GameRuntimeMP
{
    /// <summary>Describes the arena; none in a match on this device.</summary>
    public static RpcSceneInitialize? SceneInitialize;

    /// <summary>The answer that started the match.</summary>
    public static HttpResponseStartGame? ResponseStartGame;
    public static string? PlayerName;

    /// <summary>The player only watches.</summary>
    public static bool WitnessMode;

    public static bool InGame => InGameScene.Inst != null;

    /// <summary>An editor's arena, in which the player has no id.</summary>
    public static bool EditorMode => Scenes.Active.Name == "HangWidgeMaker";
}

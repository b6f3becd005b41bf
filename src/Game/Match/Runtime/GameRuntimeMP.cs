namespace Game;

/// <summary>No match runs yet.</summary>
public static partial class GameRuntimeMP
{
    public static bool InGame => false;

    /// <summary>An editor's arena, in which the player has no id.</summary>
    public static bool EditorMode => Scenes.Active.Name == "HangWidgeMaker";
    public static bool IsOfficialCompetition => false;
}

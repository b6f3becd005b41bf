namespace Game;

/// <summary>Opens the change of name, which doesn't exist yet.</summary>
[Unbuilt]
public static class ChangeAccountNameButton
{
    /// <summary>The name has to change because another player has it.</summary>
    public static void SetOldPlayer() { }
}

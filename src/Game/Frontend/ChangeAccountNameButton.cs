namespace Game;

/// <summary>Opens the change of name, which doesn't exist yet.</summary>
[Unbuilt]
public class ChangeAccountNameButton : Component
{
    /// <summary>The name has to change because another player has it.</summary>
    public static void SetOldPlayer() { }

    public void Show(bool show) => Owner.SetActive(false);
}

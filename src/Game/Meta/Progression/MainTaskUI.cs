namespace Game;

/// <summary>The centre of all tasks. It knows none yet.</summary>
[Unbuilt]
public static class MainTaskUI
{
    /// <summary>Tells the task that a match can advance, or null.</summary>
    public static void GetBattleTaskInfo(ObjectCallback<GameMessages.TimeLimitedTaskInfo?> callback) => callback(null);
}

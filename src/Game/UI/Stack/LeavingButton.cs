namespace Game;

/// <summary>
/// Marks a button that ends what is shown, such as a match's results, or a list of tasks. As with one that costs something, a press counts only
/// once the player can have read it: who presses "继续" again and again would else begin another match, and a second press on "收下" follow a task.
/// </summary>
public class LeavingButton : Component;

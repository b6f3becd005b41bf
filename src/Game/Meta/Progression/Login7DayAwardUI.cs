namespace Game;

/// <summary>The awards of the first seven days, still without content.</summary>
[Unbuilt]
public class Login7DayAwardUI : Component;

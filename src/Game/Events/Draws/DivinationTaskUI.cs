namespace Game;

/// <summary>The tasks of the divination, still without content.</summary>
[Unbuilt]
public class DivinationTaskUI : Component;

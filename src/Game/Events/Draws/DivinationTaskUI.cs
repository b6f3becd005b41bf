namespace Game;

/// <summary>The tasks of the divination, still without content.</summary>
public class DivinationTaskUI : Component;

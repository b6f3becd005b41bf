namespace Game;

/// <summary>Marks a button that one presses quickly on purpose, as to give flower after flower: each click counts, also while the servers are asked.</summary>
public class QuickButton : Component;

namespace Game;

/// <summary>The player's own line in a list has a look of its own.</summary>
public enum Whose { Other, Own }

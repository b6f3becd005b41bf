namespace Game;

/// <summary>The sign of a place in a rank list, the same in the guilds' contest and the official competition.</summary>
public enum PlaceMark { Plain, Gold, Silver, Bronze }

namespace Game;

/// <summary>The sign of a place in a rank list, the same in all of the contest.</summary>
public enum PlaceMark { Plain, Gold, Silver, Bronze }

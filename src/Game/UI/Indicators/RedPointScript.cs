namespace Game;

/// <summary>Marks an object as a red point, so that code can find it.</summary>
public class RedPointScript : Component;

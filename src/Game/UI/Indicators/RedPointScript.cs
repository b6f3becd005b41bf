namespace Game;

/// <summary>Marks an object as a red point, so that code can find it.</summary>
[Unused("A general part that no template needs so far.")]
public class RedPointScript : Component;

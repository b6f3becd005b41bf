namespace Game;

/// <summary>Marks the object of a scene that has to do with quitting.</summary>
[Unused("Only phones and other platforms need it.")]
public class QuitListener : Component;

namespace Game;

/// <summary>Marks the object of a scene that has to do with quitting.</summary>
public class QuitListener : Component;

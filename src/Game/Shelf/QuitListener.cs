namespace Game;

/// <summary>Marks the object of a scene that has to do with quitting.</summary>
[Unused("A marker without behaviour, which nothing looks for.")]
public class QuitListener : Component;

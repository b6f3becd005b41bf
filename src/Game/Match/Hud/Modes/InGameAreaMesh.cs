namespace Game;

/// <summary>A ring or a disc in the arena.</summary>
[Unbuilt]
public class InGameAreaMesh : Component;

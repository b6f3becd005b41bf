namespace Game;

/// <summary>A snake's body as its server told it, the head first.</summary>
public class StructBodyBaseInfo
{
    public uint id;
    public readonly List<Vector2> points = new(128);

    /// <summary>Always in units of the arena, whatever the points are in.</summary>
    public Vector2 speed;
    public float width;
}

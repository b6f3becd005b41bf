namespace Game;

/// <summary>Something with an id that lies somewhere.</summary>
public abstract class SpatialBased
{
    public abstract uint ID { get; }
    public abstract Vector2 Position { get; }
}

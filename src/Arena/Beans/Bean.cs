namespace Zavur_Uraz;

/// <summary>A thing that lies on the floor, so that a grid can find it. Its position never changes.</summary>
public interface ISpatialItem
{
    ushort Id { get; }
    Vector2 Position { get; }
}

/// <summary>Food.</summary>
public struct Bean : ISpatialItem
{
    public ushort id;
    public Vector2 position;
    /// <summary>Score that a snake gains by eating it.</summary>
    public float valReal;
    /// <summary>Size that the players see.</summary>
    public float valVisual;
    /// <summary>Left by a dying snake; computer snakes prefer these.</summary>
    public bool fromSlither;
    /// <summary>One of the field that the arena began with; these may grow again.</summary>
    public bool ofField;
    /// <summary>The skin of the snake that it came from, 0 for other beans.</summary>
    public uint skinID;
    /// <summary>The killer to whom the bean flies, 0 for a bean that anybody may eat.</summary>
    public uint slitherID;

    readonly ushort ISpatialItem.Id => id;
    readonly Vector2 ISpatialItem.Position => position;
}

/// <summary>A bean that left the floor.</summary>
public struct BeanDevoured
{
    public ushort id;
    public Vector2 position;
    /// <summary>The eater, 0 when nobody ate it.</summary>
    public uint slitherID;
    /// <summary>True for a bean that flew to its killer.</summary>
    public bool kill;
}

namespace Game;

/// <summary>An upright rectangle between its lower left and upper right corner.</summary>
readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    /// <summary>An object's rectangle in the scene.</summary>
    public static Box Of(SceneObject thing) => Between(thing.ToScene(thing.Corner), thing.ToScene(thing.Corner + thing.Size));

    /// <summary>The same place in an object's own coordinates.</summary>
    public Box In(SceneObject thing) => Between(thing.ToLocal(Min), thing.ToLocal(Max));

    public Box Within(Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public bool Touches(Box other) => Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y;

    static Box Between(Vector2 a, Vector2 b) => new(Vector2.Min(a, b), Vector2.Max(a, b));
}

using System.Numerics;

namespace Engine;

/// <summary>Where something stands in a space that is larger than it.</summary>
public enum Alignment
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}

public static class Alignments
{
    /// <summary>The share of the free space that lies to the left and above.</summary>
    public static Vector2 Share(this Alignment alignment) => new Vector2((int)alignment % 3, (int)alignment / 3) / 2;

    /// <summary>The same seen in a mirror: left is right.</summary>
    public static Alignment Mirrored(this Alignment alignment) => alignment + 2 - (int)alignment % 3 * 2;
}

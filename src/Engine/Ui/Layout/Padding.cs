using System.Numerics;

namespace Engine;

/// <summary>Free space along the four sides.</summary>
public record struct Padding
{
    public float Left, Top, Right, Bottom;

    public Padding(float left, float top, float right, float bottom)
    {
        Left = left;
        Top = top;
        Right = right;
        Bottom = bottom;
    }

    /// <summary>Left, top, right, bottom.</summary>
    public Padding(Vector4 sides) : this(sides.X, sides.Y, sides.Z, sides.W) { }

    /// <summary>Before the content: at the left, or at the top.</summary>
    internal readonly float Before(int axis) => axis == 0 ? Left : Top;
    internal readonly float Both(int axis) => axis == 0 ? Left + Right : Top + Bottom;
}

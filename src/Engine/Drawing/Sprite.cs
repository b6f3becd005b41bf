using System.Numerics;

namespace Engine;

/// <summary>A part of a texture with the size at which it is meant to be seen.</summary>
public sealed class Sprite
{
    /// <summary>Outside of canvases a sprite is this many times smaller.</summary>
    public const float PerSceneUnit = 100;

    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>Upper left and lower right corner in the texture, from 0 to 1.</summary>
    public Vector2 UvMin { get; init; } = Vector2.Zero;
    public Vector2 UvMax { get; init; } = Vector2.One;

    /// <summary>In canvas units.</summary>
    public Vector2 Size { get; init; }

    /// <summary>How far the corners reach that do not stretch: left, top, right, bottom, in canvas units.</summary>
    public Vector4 Border { get; init; }
    public Vector2 Pivot { get; init; } = new(.5f);
}

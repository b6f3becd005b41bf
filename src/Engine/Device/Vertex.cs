using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A corner of a triangle as the graphics library takes it: 24 bytes, colour premultiplied. Alpha 0 with colour adds light.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 at, uint color, Vector2 uv)
{
    public Vector3 Position = new(at, 0);
    public uint Color = color;
    public Vector2 Uv = uv;

    /// <summary>Red in the lowest byte, premultiplied with alpha; an additive colour keeps its light but covers nothing.</summary>
    public static uint Pack(in Color color, bool additive = false)
    {
        float alpha = Math.Clamp(color.a, 0, 1), scale = alpha * 255;
        uint r = (uint)(Math.Clamp(color.r, 0, 1) * scale + .5f), g = (uint)(Math.Clamp(color.g, 0, 1) * scale + .5f);
        uint b = (uint)(Math.Clamp(color.b, 0, 1) * scale + .5f), a = additive ? 0 : (uint)(scale + .5f);
        return r | g << 8 | b << 16 | a << 24;
    }

    /// <summary>The packed colour with all of its light and cover scaled by a number from 0 to 1.</summary>
    public static uint Fade(uint color, float alpha)
    {
        uint scale = (uint)(alpha * 256);
        return (color & 0xFF00FF) * scale >> 8 & 0xFF00FF | (color >> 8 & 0xFF00FF) * scale & 0xFF00FF00;
    }
}

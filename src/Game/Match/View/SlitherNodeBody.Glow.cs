/*
 * Turns the body's drawn points, head first in PosList, into quads on the mesh that each Build
 * method is given. Nothing is kept between calls: widths and opacities are read anew, and the
 * waves take their phase from Clock.Time. BuildGlow and BuildBand scale their light with
 * m_GlowOpacity, which SlitherMotion moves as the snake boosts; the shadow and BuildRim don't
 * depend on it. Points outside Seen add no quads.
 */
using System.Runtime.InteropServices;

namespace Game;

/// <summary>What is soft around the body: the shadow, the rim, the light of a boost and its band.</summary>
public partial class SlitherNodeBody
{
    /// <summary>Shadow and glow need a spot only every so many widths: more of them would drown the colour in white.</summary>
    const float c_SpotStep = 0.5f;

    /// <summary>The shadow's way down and its size, in widths.</summary>
    const float c_ShadowFall = 0.16f, c_ShadowSize = 0.8f;

    /// <summary>How many points lie between two spots.</summary>
    int SpotPoints => Math.Max(1, (int)(c_SpotStep / m_DensityInterval));

    void BuildGlow(MeshBuilder mesh)
    {
        // A view into the list itself, so PosList must not grow or shrink while the mesh is built.
        ReadOnlySpan<Vector2> points = CollectionsMarshal.AsSpan(PosList);
        if (points.Length == 0) return;
        float radius = GlowRadius;
        AtlasCells cells = new(mesh, m_GlowAtlas, GameSettings.TexType.Glow, 2 * radius);
        AABB seen = Seen;
        // Comes before the return below, so that a snake without light or glow cells still casts
        // its shadow.
        if (m_ShadowOpacity > 0 && !Dead) AddShadow(mesh, cells, points, seen);
        float opacity = m_Opacity * m_GlowOpacity * (m_BodyInfo?.GlowIntensity ?? 1);
        if (opacity <= 0 || m_BodyInfo is not { GlowIndexArray.Length: > 0 } body) return;
        float step = m_GlowParams.X * m_DensityInterval * Width;
        Wave wave = new(-(float)(m_GlowParams.Y * Clock.Time % Math.Tau), step);
        int spacing = SpotPoints;
        CountArray glow = default;
        glow.Begin(body.GlowCountArray);
        for (int i = 0; i < points.Length; i++)
        {
            // Cell and wave advance at every point, even one skipped below; otherwise the pattern
            // would shift with the spacing and with what is in view.
            int cell = At(body.GlowIndexArray, glow.Next());
            float strength = (wave.Next() * m_GlowParams.Z + m_GlowParams.W) * opacity;
            if (i % spacing != 0 || strength <= 0 || !seen.Contains(points[i])) continue;
            // Taper leaves out the swelling of a burst: a dead snake's light fades through
            // m_GlowOpacity instead.
            Vector2 axis = Axis(points, i) * (radius * Taper(i, points.Length));
            cells.Add(mesh, cell, points[i], axis, MathUtility.Right(axis), Light(strength));
        }
    }

    void AddShadow(MeshBuilder mesh, in AtlasCells cells, ReadOnlySpan<Vector2> points, in AABB seen)
    {
        int step = SpotPoints;
        // About two spots lie on each other.
        uint color = (uint)(m_ShadowOpacity * 0.5f * m_Opacity * 255) << 24;
        // These axes are fixed in the world, so the shadow falls straight down however the body
        // turns.
        Vector2 fall = new(0, -c_ShadowFall * Width), along = new(0, -c_ShadowSize * Width), across = MathUtility.Right(along);
        for (int i = 0; i < points.Length; i += step)
        {
            if (!seen.Contains(points[i])) continue;
            float size = SizeAt(i, points.Length);
            cells.Add(mesh, 0, points[i] + fall, along * size, across * size, color);
        }
    }

    void BuildRim(MeshBuilder mesh)
    {
        const float Head = 1.14f;
        ReadOnlySpan<Vector2> points = CollectionsMarshal.AsSpan(PosList);
        // Its discs would show through a body that fades.
        if (m_RimSprite == null || Dead || m_Opacity < 1) return;
        (Vector2 min, Vector2 max) = SpriteMesh.Use(mesh, m_RimSprite, 2 * Radius / m_RimSprite.Size.X);
        AABB seen = Seen;
        for (int i = 0; i < points.Length; i++)
        {
            if (!seen.Contains(points[i])) continue;
            // The rim's width is added after the taper, so it stays equally wide down to the tail:
            // radius 1 at size 0.42 with a rim of 0.1 gives 0.52.
            Vector2 half = new(Radius * (i == 0 ? Head : SizeAt(i, points.Length)) + m_RimWidth * Width);
            mesh.Quad(points[i] - half, points[i] + half, min, max, uint.MaxValue);
        }
    }

    void BuildBand(MeshBuilder mesh)
    {
        ReadOnlySpan<Vector2> points = CollectionsMarshal.AsSpan(PosList);
        float opacity = m_Opacity * m_GlowOpacity * (m_FXInfo?.Intensity ?? 0);
        if (opacity <= 0 || m_FXInfo is not { Material: not "" } band) return;
        (Vector2 corner, Vector2 end) = SpriteMesh.Use(mesh, Sprites.Find(band.Material), Width / 100);
        Vector2 all = end - corner, size = new Vector2(band.Width, band.Height) * Radius, cell = band.UVSize * all;
        AABB seen = Seen;
        float phase = (float)(band.WaveParams.Y * Clock.Time % Math.Tau);
        // At least 1, as an interval of 0 would never end the loop.
        for (int i = 0; i < points.Length; i += Math.Max(band.Interval, 1))
        {
            // Subtracting the phase sends the crests tailwards as time passes, if both wave
            // parameters are positive.
            float at = i * m_DensityInterval * Width * band.WaveParams.X - phase;
            float strength = (band.WaveParams.W + band.WaveParams.Z * MathF.Sin(at)) * opacity;
            if (strength <= 0 || !seen.Contains(points[i])) continue;
            // Frames run row by row: with 4 columns and 2 rows, frame 6 is column 2, row 1, and
            // begins halfway along both sides of the sheet.
            int frame = (int)(i * 0.5f + band.Fps * Clock.Time) % Math.Max(band.Frame, 1), columns = Math.Max(band.Xnum, 1);
            Vector2 min = corner + all * new Vector2((float)(frame % columns) / columns, (float)(frame / columns) / Math.Max(band.Ynum, 1));
            // Only the width tapers; the length along the body stays.
            Vector2 axis = Axis(points, i), along = axis * size.Y, across = MathUtility.Right(axis) * (size.X * Taper(i, points.Length));
            uint color = Light(strength);
            Span<Vertex> corners = mesh.Quad();
            corners[0] = new Vertex(points[i] + across + along, color, min + cell);
            corners[1] = new Vertex(points[i] - across + along, color, min + cell with { X = 0 });
            corners[2] = new Vertex(points[i] - across - along, color, min);
            corners[3] = new Vertex(points[i] + across - along, color, min + cell with { Y = 0 });
        }
    }

    /// <summary>Adds light without covering anything.</summary>
    static uint Light(float strength)
    {
        // Rounded and capped: 0.5 gives 128, and 1 or more gives 255. Callers skip strengths of 0
        // and below. The top byte, alpha, stays 0.
        uint level = (uint)(Math.Min(strength, 1) * 255 + 0.5f);
        return level | level << 8 | level << 16;
    }
}

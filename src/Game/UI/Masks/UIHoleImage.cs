namespace Game;

/// <summary>An image with a window where a <see cref="UIHole"/> above it is; under several, where all of them are.</summary>
public class UIHoleImage : Image
{
    const int c_StepsPerCorner = 12;

    /// <summary>The width of the edge that fades, which keeps the curves smooth.</summary>
    const float c_Feather = 3;

    (Box Box, float Radius)? m_Window;

    protected override void OnLateFrame()
    {
        if (FindWindow() != m_Window) Changed();
    }

    protected override void Build(MeshBuilder mesh)
    {
        m_Window = FindWindow();
        if (m_Window is not var (window, radius) || Sprite == null)
        {
            base.Build(mesh);
            return;
        }
        Box all = new(Owner.Corner, Owner.Corner + Owner.Size);
        var (upperLeft, lowerRight) = SpriteMesh.Use(mesh, Sprite, 1);
        uint color = Vertex.Pack(Tinted, Additive);
        // Rays go round the window. Along each the image is missing, fades in, and goes on to its own edge.
        for (int corner = 0; corner < 4; corner++)
        {
            Vector2 side = new(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            Vector2 centre = (window.Min + window.Max) / 2 + side * (window.Size / 2 - new Vector2(radius));
            Vector2 far = (all.Min + all.Max + side * all.Size) / 2;
            for (int step = 0; step <= c_StepsPerCorner; step++)
            {
                Vector2 way = MathUtility.Direction((corner + (float)step / c_StepsPerCorner) * MathF.PI / 2);
                Add(centre + way * Math.Max(radius - c_Feather, 0), 0);
                Add(centre + way * radius, color);
                Add(far, color);
            }
        }
        JoinRays(mesh);

        void Add(Vector2 at, uint tint)
        {
            at = Vector2.Clamp(at, all.Min, all.Max);
            Vector2 share = (at - all.Min) / all.Size;
            mesh.Vertex(at, Vector2.Lerp(upperLeft, lowerRight, share with { Y = 1 - share.Y }), tint);
        }
    }

    static void JoinRays(MeshBuilder mesh)
    {
        for (int ray = 0; ray < mesh.VertexCount; ray += 3)
        {
            int next = (ray + 3) % mesh.VertexCount;
            for (int i = 0; i < 2; i++)
            {
                mesh.Triangle(ray + i, ray + i + 1, next + i + 1);
                mesh.Triangle(ray + i, next + i + 1, next + i);
            }
        }
    }

    /// <summary>In its own coordinates. The graphic of a hole is that hole's shape, and stays whole.</summary>
    (Box, float)? FindWindow()
    {
        if (Owner.Get<UIHole>() is { Running: true }) return null;
        Box window = new(Owner.Corner, Owner.Corner + Owner.Size);
        float? radius = null;
        for (SceneObject? at = Owner.Parent; at != null; at = at.Parent)
        {
            if (at.Get<UIHole>() is not { } hole || !hole.MaskEnabled()) continue;
            window = window.Within(Box.Of(at).In(Owner));
            radius ??= hole.m_CornerRadius;
        }
        if (radius == null || window.IsEmpty) return null;
        return (window, Math.Min(radius.Value, Math.Min(window.Size.X, window.Size.Y) / 2));
    }
}

namespace Game;

/// <summary>The edge of the arena: a striped band around it, the dark beyond, and a warning light inside. Its object's scale is the arena's radius.</summary>
public class ArenaBorder : Component
{
    /// <summary>Laid along the edge. The band's lower side and the light's upper side are on it.</summary>
    public Sprite m_Band, m_Glow, m_Outside;

    /// <summary>The warning light comes and goes in so many seconds.</summary>
    public float m_GlowPeriod = 2.4f;

    /// <summary>How far beyond the band the dark reaches: farther than a camera ever sees.</summary>
    const float c_Beyond = 40;

    protected override void OnCreated()
    {
        MeshRenderer mesh = Owner.GetOrAdd<MeshRenderer>();
        mesh.Maker = Build;
        mesh.EveryFrame = true;
    }

    void Build(MeshBuilder mesh)
    {
        float radius = Owner.Scale.X;
        if (PlayerCamera.Inst?.Camera is not { } camera || radius <= 0) return;
        Vector2 middle = (camera.Owner.Position - Owner.Position).AsVector2();
        float reach = camera.HalfSize.Length(), band = m_Band.Size.Y / Sprite.PerSceneUnit;
        if (middle.Length() + reach < radius - band) return;
        // As many steps around as the band fits, and of them those that the camera can see.
        int steps = Math.Max(8, (int)(MathF.Tau * radius / (m_Band.Size.X / Sprite.PerSceneUnit)));
        float angle = MathF.Tau / steps, half = MathF.Asin(Math.Min(reach / Math.Max(middle.Length(), reach), 1)) + angle;
        int first = (int)MathF.Floor((MathF.Atan2(middle.Y, middle.X) - half) / angle), count = Math.Min(steps, (int)(2 * half / angle) + 2);
        float light = 0.6f + 0.4f * (float)Math.Sin(Clock.Time * Math.Tau / m_GlowPeriod);
        Lay(mesh, m_Outside, radius + band - 0.05f, radius + band + c_Beyond, uint.MaxValue);
        Lay(mesh, m_Glow, radius - m_Glow.Size.Y / Sprite.PerSceneUnit, radius, Vertex.Pack(Color.White.WithAlpha(light)));
        Lay(mesh, m_Band, radius, radius + band, uint.MaxValue);

        void Lay(MeshBuilder mesh, Sprite sprite, float inner, float outer, uint color)
        {
            (Vector2 min, Vector2 max) = SpriteMesh.Use(mesh, sprite, 1 / Sprite.PerSceneUnit);
            for (int i = first; i < first + count; i++)
            {
                Vector2 from = MathUtility.Direction(i * angle), to = MathUtility.Direction((i + 1) * angle);
                Span<Vertex> corners = mesh.Quad();
                // The mesh is scaled with its object.
                corners[0] = new Vertex(from * outer / radius, color, min);
                corners[1] = new Vertex(to * outer / radius, color, min with { X = max.X });
                corners[2] = new Vertex(to * inner / radius, color, max);
                corners[3] = new Vertex(from * inner / radius, color, max with { X = min.X });
            }
        }
    }
}

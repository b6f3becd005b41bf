namespace Game;

/// <summary>The ground between an inner and an outer circle, in one colour; without an inner radius a disc. It is built again only after a change.</summary>
public class InGameAreaMesh : Graphic
{
    /// <summary>Segments of each circle.</summary>
    public int m_Count = 128;

    /// <summary>Repeated along the inner circle at its own size, its lower side on it.</summary>
    public Sprite? m_Front;

    Vector2[] m_Directions = [];
    Vector2 m_Shift;

    public float BorderRadius { get; set => Set(ref field, value); }
    public float InnerRadius { get; set => Set(ref field, value); }
    public Vector2 BorderCenter { get; set => Set(ref field, value); }
    public Vector2 InnerCenter { get; set => Set(ref field, value); }

    /// <summary>Draws the area with the lower left corner of this first outer circle at the object's origin.</summary>
    public void InitMesh(float borderRadius, float innerRadius, Vector2 center)
    {
        BorderRadius = borderRadius;
        InnerRadius = innerRadius;
        BorderCenter = center;
        InnerCenter = center;
        m_Shift = new Vector2(borderRadius) - center;
        m_Directions = [.. Enumerable.Range(0, m_Count).Select(i => MathUtility.Direction(MathF.Tau * i / m_Count))];
        SetUpdate();
    }

    public void SetUpdate() => Changed();

    /// <summary>The first particles below it, drawn one unit across, are made to cover the disc.</summary>
    public void ShowDisc(Vector2 center, float radius)
    {
        InnerCenter = center;
        BorderCenter = center;
        InnerRadius = 0;
        BorderRadius = radius;
        Owner.SetActive(true);
        if (Owner.GetBelow<Particles>(inactiveToo: true)?.Owner is not { } effect) return;
        (effect.Scale, effect.LocalPosition) = (new Vector3(2 * radius), new Vector3(center, 0));
        effect.SetActive(true);
    }

    protected override void Build(MeshBuilder mesh)
    {
        if (InnerRadius >= BorderRadius) return;
        Vector2 white = mesh.UseWhite();
        uint color = Vertex.Pack(Tinted);
        foreach (Vector2 direction in m_Directions)
        {
            mesh.Vertex(m_Shift + InnerCenter + direction * InnerRadius, white, color);
            mesh.Vertex(m_Shift + BorderCenter + direction * BorderRadius, white, color);
        }
        for (int inner = 0; inner < 2 * m_Directions.Length; inner += 2)
        {
            int next = (inner + 2) % (2 * m_Directions.Length);
            mesh.Triangle(inner, inner + 1, next + 1);
            mesh.Triangle(inner, next + 1, next);
        }
        if (m_Front != null && InnerRadius > 0) LayFront(mesh, m_Front);
    }

    /// <summary>The last piece is cut, so that the others keep their length and seem to drift as the circle closes.</summary>
    void LayFront(MeshBuilder mesh, Sprite front)
    {
        // Each piece is laid in strips, which follow a small circle more closely.
        const int Strips = 4, MostStrips = 2000;
        (Vector2 min, Vector2 max) = SpriteMesh.Use(mesh, front, 1 / Sprite.PerSceneUnit);
        Vector2 size = front.Size / Sprite.PerSceneUnit, center = m_Shift + InnerCenter;
        float step = Math.Max(size.X / Strips / Math.Max(InnerRadius, size.X), MathF.Tau / MostStrips), outer = InnerRadius + size.Y;
        for (int i = 0; i * step < MathF.Tau; i++)
        {
            float end = Math.Min((i + 1) * step, MathF.Tau);
            Vector2 from = MathUtility.Direction(i * step), to = MathUtility.Direction(end);
            float left = float.Lerp(min.X, max.X, (float)(i % Strips) / Strips), right = left + (max.X - min.X) / Strips * (end / step - i);
            Span<Vertex> corners = mesh.Quad();
            corners[0] = new Vertex(center + from * outer, uint.MaxValue, new Vector2(left, min.Y));
            corners[1] = new Vertex(center + to * outer, uint.MaxValue, new Vector2(right, min.Y));
            corners[2] = new Vertex(center + to * InnerRadius, uint.MaxValue, new Vector2(right, max.Y));
            corners[3] = new Vertex(center + from * InnerRadius, uint.MaxValue, new Vector2(left, max.Y));
        }
    }
}

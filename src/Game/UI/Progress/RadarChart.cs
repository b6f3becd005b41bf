namespace Game;

/// <summary>A shape with a corner on each of several axes, which begin at the top and go round clockwise. Its colour is that of its edge.</summary>
public class RadarChart : Graphic
{
    const float c_Edge = 6, c_Soft = 1.5f;

    /// <summary>How much of the colour the inside has.</summary>
    public float m_Fill = .45f;

    float[] m_Values = [];

    public RadarChart() => Touchable = false;

    /// <summary>A share of the radius for each axis.</summary>
    [System.Runtime.Serialization.IgnoreDataMember]
    public float[] Values { get => m_Values; set => Set(ref m_Values, value); }

    protected override void Build(MeshBuilder mesh)
    {
        if (!Array.Exists(m_Values, static value => value > 0)) return;
        Vector2 white = mesh.UseWhite();
        uint edge = Vertex.Pack(Tinted), inside = Vertex.Pack(Tinted * new Color(1, 1, 1, m_Fill));
        // From the middle outwards. Two of the rings only keep the edge from looking stepped.
        (float Beyond, uint Color)[] rings = [(-c_Edge - c_Soft, inside), (-c_Edge, edge), (0, edge), (c_Soft, 0)];
        int middle = mesh.Vertex(Owner.Center, white, inside), count = m_Values.Length;
        foreach ((int axis, float value) in m_Values.Index())
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * axis / count);
            float length = Math.Min(value, 1) * Owner.Size.Y / 2;
            foreach ((float beyond, uint color) in rings) mesh.Vertex(Owner.Center + new Vector2(sin, cos) * Math.Max(length + beyond, 0), white, color);
        }
        for (int axis = 0; axis < count; axis++)
        {
            int here = middle + 1 + axis * rings.Length, next = middle + 1 + (axis + 1) % count * rings.Length;
            mesh.Triangle(middle, here, next);
            for (int ring = 1; ring < rings.Length; ring++)
            {
                mesh.Triangle(here + ring - 1, here + ring, next + ring);
                mesh.Triangle(here + ring - 1, next + ring, next + ring - 1);
            }
        }
    }
}

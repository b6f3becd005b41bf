namespace Game;

/// <summary>A sprite that fills from below like a glass, with a wave on top.</summary>
public class WaveFill : Graphic
{
    const int c_Strips = 32;
    const float c_Height = .04f;

    public Sprite m_Sprite;

    public float Fill { get; set => Set(ref field, value); }

    /// <summary>How far the wave has run, in radians.</summary>
    public float FillWave { get; set => Set(ref field, value); }

    protected override void Build(MeshBuilder mesh)
    {
        (Vector2 topLeft, Vector2 bottomRight) = SpriteMesh.Use(mesh, m_Sprite, Owner.Size.X / m_Sprite.Size.X);
        uint color = Vertex.Pack(Tinted);
        int Corner(float x, float y) =>
            mesh.Vertex(Owner.Corner + Owner.Size * new Vector2(x, y), topLeft + (bottomRight - topLeft) * new Vector2(x, 1 - y), color);

        for (int i = 0; i <= c_Strips; i++)
        {
            float x = (float)i / c_Strips;
            int foot = Corner(x, 0), crest = Corner(x, Math.Clamp(Fill + c_Height * MathF.Sin(FillWave + x * MathF.Tau), 0, 1));
            if (i == 0) continue;
            mesh.Triangle(foot - 2, crest - 2, crest);
            mesh.Triangle(foot - 2, crest, foot);
        }
    }
}

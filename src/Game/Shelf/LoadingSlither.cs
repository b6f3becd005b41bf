using System.Runtime.InteropServices;

namespace Game;

/// <summary>Shows progress as a band that grows along the line of the sampler on its object. A light greets its end.</summary>
[Unused("The loading page has a bar, and nothing drives a second display.")]
public class LoadingSlither : Component
{
    public float m_Width = .5f, m_LightFade = .3f;
    public SpriteRenderer? m_Light;

    /// <summary>Lies along the whole band.</summary>
    public Sprite m_Material;

    readonly List<Vector3> m_Edges = [];
    readonly List<Vector2> m_Uv = [];
    MeshRenderer m_Band;
    float m_Progress;

    public float GetProgress() => m_Progress;

    public void SetProgress(float p)
    {
        m_Progress = p;
        m_Band.Changed();
        if (p < 1 || !m_Light.Alive()) return;
        m_Light.Owner.SetActive(true);
        m_Light.FadeTo(1, m_LightFade);
    }

    protected override void OnCreated()
    {
        MeshUtility.SampleStripMesh(Owner.Get<ShapeSampler>()?.Sample() ?? [], m_Width, m_Edges, m_Uv, []);
        m_Band = Owner.GetOrAdd<MeshRenderer>();
        m_Band.Maker = Build;
        if (!m_Light.Alive()) return;
        m_Light.Owner.SetActive(false);
        m_Light.Color = Color.White with { a = 0 };
    }

    void Build(MeshBuilder mesh)
    {
        (Vector2 uvMin, Vector2 uvMax) = SpriteMesh.Use(mesh, m_Material, 1);
        ReadOnlySpan<Vector3> edges = CollectionsMarshal.AsSpan(m_Edges);
        for (int i = 0; i + 3 < edges.Length && m_Uv[i].Y < m_Progress; i += 2)
        {
            // The last piece ends where the progress does.
            float part = Math.Min(1, (m_Progress - m_Uv[i].Y) / (m_Uv[i + 2].Y - m_Uv[i].Y));
            Span<Vertex> corners = mesh.Quad();
            corners[0] = Corner(edges[i], m_Uv[i]);
            corners[1] = Corner(edges[i + 1], m_Uv[i + 1]);
            corners[2] = Corner(Vector3.Lerp(edges[i + 1], edges[i + 3], part), Vector2.Lerp(m_Uv[i + 1], m_Uv[i + 3], part));
            corners[3] = Corner(Vector3.Lerp(edges[i], edges[i + 2], part), Vector2.Lerp(m_Uv[i], m_Uv[i + 2], part));
        }

        Vertex Corner(Vector3 at, Vector2 uv) => new(Owner.ToLocal(new Vector2(at.X, at.Y)), uint.MaxValue, uvMin + (uvMax - uvMin) * uv);
    }
}

using System.Runtime.InteropServices;
using GameMessages;

namespace Game;

/// <summary>
/// Draws the body as overlapping squares, one for each point, from the tail to the head;
/// below it the shadow and the glow, above it the band of a boost.
/// </summary>
public partial class SlitherNodeBody : SlitherBody
{
    /// <summary>The pictures of the bodies that come with skins, and of those that are worn besides, by their number in the tables.</summary>
    public List<Sprite> m_SkinAtlas = [], m_SkinBodyAtlas = [];
    public Sprite m_GlowAtlas;
    public SceneObject m_BodyObject, m_GlowObject, m_FXObject;

    /// <summary>How dark the shadow is where it is darkest.</summary>
    public float m_ShadowOpacity = 0.35f;

    /// <summary>Over so many widths the body becomes thin towards its end; at 0 it is thick all along.</summary>
    public float m_TailLength;

    /// <summary>A rim all around, by which the own snake is known: a disc, and how far it stands out in widths.</summary>
    public SceneObject? m_RimObject;
    public Sprite? m_RimSprite;
    public float m_RimWidth = 0.085f;

    MeshRenderer m_BodyMesh, m_GlowMesh, m_FXMesh;
    MeshRenderer? m_RimMesh;
    protected Sprite? m_Atlas;

    /// <summary>The head is a sprite of its own, so the first point has no square.</summary>
    bool m_UseHeadSprite;

    float Radius => Width * 0.5f * (m_BodyInfo?.BodyScaler ?? 1);
    float GlowRadius => Width * 0.5f * (m_GlowWidth + 1) * (m_BodyInfo?.GlowScaler ?? 1);

    protected override void OnCreated()
    {
        m_BodyMesh = InitializeMesh(m_BodyObject, BuildBody);
        m_GlowMesh = InitializeMesh(m_GlowObject, BuildGlow);
        m_FXMesh = InitializeMesh(m_FXObject, BuildBand);
        if (m_RimObject != null) m_RimMesh = InitializeMesh(m_RimObject, BuildRim);
        UpdateMaterials(m_TeamType);
        base.OnCreated();
    }

    static MeshRenderer InitializeMesh(SceneObject thing, Action<MeshBuilder> maker)
    {
        MeshRenderer mesh = thing.GetOrAdd<MeshRenderer>();
        mesh.Maker = maker;
        return mesh;
    }

    protected override bool UpdateMeshes()
    {
        AABB seen = Seen;
        bool visible = false;
        ReadOnlySpan<Vector2> points = CollectionsMarshal.AsSpan(PosList);
        for (int i = m_UseHeadSprite ? 1 : 0; i < points.Length && !visible; i++) visible = seen.Contains(points[i]);
        OnlyHead = !visible;
        m_BodyMesh.Changed();
        m_GlowMesh.Changed();
        m_FXMesh.Changed();
        m_RimMesh?.Changed();
        return visible;
    }

    protected override void UpdateMaterials(TeamType teamType)
    {
        const int Besides = 1001;
        m_LaidCount = 0;
        m_UseHeadSprite = m_SkinInfo is { HeadSpritePath: not "" };
        if (m_BodyInfo is not { } body) return;
        int index = body.AtlasId >= Besides ? body.AtlasId - Besides : body.AtlasId;
        if (body.BaseBody == 0 && index < m_SkinBodyAtlas.Count) m_Atlas = m_SkinBodyAtlas[index];
        else if (index < m_SkinAtlas.Count) m_Atlas = m_SkinAtlas[index];
    }

    protected override void UpdateSortingOrder(int sortingOrder)
    {
        m_BodyMesh.Order = m_GlowMesh.Order = m_FXMesh.Order = sortingOrder;
        m_RimMesh?.Order = sortingOrder - 2;
        OrderWings(sortingOrder);
    }

    /// <summary>What lies outside of it isn't drawn.</summary>
    AABB Seen
    {
        get
        {
            if (DoNotCull || PlayerCamera.Inst is not { } camera) return AABB.Infinite;
            AABB box = camera.ViewAABB;
            box.Enlarge(GlowRadius);
            return box;
        }
    }

    /// <summary>The direction to the tail at a point.</summary>
    Vector2 Axis(ReadOnlySpan<Vector2> points, int i)
    {
        if (i == 0) return -HeadDirection;
        Vector2 way = points[i] - points[i - 1];
        float length = way.Length();
        return length > 1e-6f ? way / length : Vector2.Zero;
    }
}

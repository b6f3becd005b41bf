namespace Game;

/// <summary>A square patch of the arena's map. This kind lies on the ground, below the snakes.</summary>
public class TiledTerrain : Component
{
    /// <summary>One unit in each direction from its middle; it is scaled to the patch.</summary>
    public SceneObject? m_TerrainImage;

    [NonSerialized] public Vector2 m_WorldPos;

    protected bool m_Initialized;

    public InGameGrass.InGameGrassType Type { get; private set; }
    public AABB AABB { get; private set; }

    /// <summary>How far it reaches, for the question whether it touches the arena.</summary>
    public float ViewRadius { get; private set; }

    /// <summary>Whether the camera sees any of it.</summary>
    public bool IsInView => PlayerCamera.Inst is { } camera && AABB.Intersect(camera.ViewAABB);

    /// <summary>Places it, once. The centre is the one of the map's table.</summary>
    public void Initialize(Vector2 center, float radius, float viewRadius, InGameGrass.InGameGrassType type)
    {
        if (m_Initialized) return;
        m_Initialized = true;
        (m_WorldPos, Type, ViewRadius) = (center + new Vector2(InGameGrass.GetGrassOffset()), type, viewRadius);
        float reach = Build(radius);
        AABB = new AABB(new Vector3(m_WorldPos - new Vector2(reach), 0), new Vector3(m_WorldPos + new Vector2(reach), 0));
    }

    public virtual void Show(bool visible) => Owner.SetActive(visible);

    /// <summary>Makes what is seen of it, and answers the radius that it has then.</summary>
    protected virtual float Build(float radius)
    {
        Owner.Position = new Vector3(m_WorldPos, 0);
        m_TerrainImage?.Scale = new Vector3(radius);
        return radius;
    }
}

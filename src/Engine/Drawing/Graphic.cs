using System.Numerics;

namespace Engine;

/// <summary>Something that is drawn. Its mesh is cached, and built again only after it changed; moving or fading it costs no rebuild.</summary>
public abstract class Graphic : Component
{
    readonly MeshBuilder m_Mesh = new();
    Vector2 m_BuiltSize;
    Color m_Tint = Color.White;
    Tween m_Tinting;
    int m_Generation;
    float m_Zoom;
    bool m_Changed = true, m_Turned;

    public Color Color { get; set => Set(ref field, value); } = Color.White;

    /// <summary>The colour to build with.</summary>
    protected Color Tinted => Color * m_Tint;

    /// <summary>Multiplies the colour by another from now on, as buttons do with what is pressed or switched off.</summary>
    public void TintTo(Color tint, float seconds)
    {
        m_Tinting.Kill();
        if (seconds > 0 && m_Tint != tint) m_Tinting = this.Animate(m_Tint, tint, seconds, x => Set(ref m_Tint, x)).RealTime();
        else Set(ref m_Tint, tint);
    }

    /// <summary>The z-order: larger is drawn later, across all kinds; ties keep the order of the hierarchy.</summary>
    public int Order
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Running) Renderer.Regroup(Owner);
        }
    }

    /// <summary>Keeps pointers from what lies behind it. One that doesn't is still found where its own object handles pointers.</summary>
    public bool Touchable = true;

    internal MeshBuilder Mesh => m_Mesh;

    /// <summary>Counts how often the mesh was built.</summary>
    internal int MeshVersion { get; private set; }

    /// <summary>Sets the dirty flag: the mesh is built again before the next frame is drawn; a new size does the same.</summary>
    public void Changed() => m_Changed = true;

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>Fills the mesh in the object's own coordinates, whose origin is its pivot.</summary>
    protected internal abstract void Build(MeshBuilder mesh);

    /// <summary>Whether there is something to touch at a point of the scene.</summary>
    protected internal virtual bool Covers(Vector2 scenePoint) => Owner.Contains(scenePoint);

    protected override void OnEnabled() => Renderer.Regroup(Owner);
    protected override void OnDisabled() => Renderer.Regroup(Owner);

    internal override void Ended() => m_Mesh.Release();

    internal void Settle()
    {
        Vector2 size = Owner.Size;
        if (!m_Changed && size == m_BuiltSize && m_Generation == Atlas.Generation) return;
        m_Changed = false;
        m_BuiltSize = size;
        m_Generation = Atlas.Generation;
        MeshVersion++;
        m_Mesh.Clear();
        SetScale();
        int missed = RenderBudget.Missed;
        try { Build(m_Mesh); }
        catch (Exception error)
        {
            m_Mesh.Clear();
            Log.Exception(error, $"{GetType().Name} on {Owner}");
        }
        if (RenderBudget.Missed != missed) Changed();
    }

    /// <summary>The first time as it stands; from then on <see cref="Follow"/> decides, or whatever fades while it grows would be rendered in each size.</summary>
    void SetScale()
    {
        Matrix3x2 world = Owner.World;
        if (m_Zoom == 0) (m_Zoom, m_Turned) = (ZoomOf(world), IsTurned(world));
        float unit = Canvas.Of(Owner) == null ? Sprite.PerSceneUnit : 1;
        m_Mesh.Zoom = m_Zoom * unit;
        m_Mesh.Rim = m_Turned ? 1 / (ScaleOf(world) * unit * Renderer.Density) : 0;
    }

    /// <summary>
    /// Has it built again once its pictures don't suit its size or angle on the screen. While it still <paramref name="changes"/> them only what would be seen counts:
    /// a pulse or an entrance doesn't call for pictures of every size.
    /// </summary>
    internal void Follow(in Matrix3x2 world, bool changes)
    {
        const float Pulse = 1.35f, Same = .05f;
        float zoom = ZoomOf(world);
        bool turned = IsTurned(world) || changes && m_Turned;
        if (changes) zoom = m_Zoom < 1 && zoom > m_Zoom * Pulse ? Math.Max(zoom, 1) : m_Zoom;
        if (Math.Abs(zoom - m_Zoom) <= zoom * Same && (turned == m_Turned || !m_Mesh.HasEdges)) return;
        (m_Zoom, m_Turned) = (zoom, turned);
        Changed();
    }

    /// <summary>
    /// In steps, so that an entrance doesn't call for two pictures; what has no size yet is about to grow.
    /// A large scale in a canvas is no zoom: it stands there for other units.
    /// </summary>
    static float ZoomOf(in Matrix3x2 world) => ScaleOf(world) switch { 0 => 1, < .75f and var scale => scale, < 1.5f => 1, < 3 => 2, < 20 => 4, var scale => scale };

    static float ScaleOf(in Matrix3x2 world) => new Vector2(world.M11, world.M12).Length();

    static bool IsTurned(in Matrix3x2 world) => Math.Min(Math.Abs(world.M11), Math.Abs(world.M12)) > .002f * ScaleOf(world);
}

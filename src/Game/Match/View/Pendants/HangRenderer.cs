/*
 * Draws the rope that HangSimulation moves, and sets the handle and the effect at its last point.
 * SetInfo has to come first: it gives the mesh Build as its maker, and without it OnLateFrame does
 * nothing. From then on each late frame reads the simulation's points, marks the mesh as changed
 * and places both parts, while Build lays squares along a spline through the same points. Rope,
 * handle and effect take their size from the simulation's Scale.
 */
using System.Runtime.InteropServices;
using CubicSpline;

namespace Game;

/// <summary>Draws a pendant: a rope of small squares with their shadow, and what hangs from it.</summary>
public class HangRenderer : Component
{
    /// <summary>What hangs, and what glitters around it.</summary>
    public SceneObject m_Handle;
    public SceneObject? m_Effect;
    public List<Sprite> m_RopeAtlas = [];

    /// <summary>What the effects' distances in the tables are measured by.</summary>
    const float c_PreviewScale = 1.6408f;

    /// <summary>
    /// One for all pendants: what Sample returns is a view into it, good only until the next
    /// Sample.
    /// </summary>
    static readonly List<Vector2> s_Curve = new(50);

    HangSimulation m_Simulation;
    MeshRenderer m_Mesh;
    SpriteRenderer? m_HandleSprite;
    HangWidgetInfo? m_Info;
    SceneObject? m_EffectTemp;
    Vector2 m_HandleScale = Vector2.One;
    float m_Opacity = 1;

    public HangSimulation Simulation => m_Simulation ??= Owner.Get<HangSimulation>()!;

    public int SortingOrder
    {
        get => Mesh.Order;
        set
        {
            // The handle shares the rope's order and particles go one above, but those named
            // "_OriginOrder" keep their own.
            Mesh.Order = value;
            HandleSprite?.Order = value;
            foreach (Particles particles in m_EffectTemp?.GetAllBelow<Particles>(inactiveToo: true) ?? [])
                if (!particles.Owner.Name.EndsWith("_OriginOrder", StringComparison.Ordinal)) particles.Order = value + 1;
        }
    }

    public float Opacity
    {
        get => m_Opacity;
        set
        {
            // The handle fades at once, the rope when Build next packs this into its vertices.
            m_Opacity = value;
            HandleSprite?.Color = HandleSprite.Color.WithAlpha(value);
        }
    }

    MeshRenderer Mesh => m_Mesh ??= Owner.GetOrAdd<MeshRenderer>();
    SpriteRenderer? HandleSprite => m_HandleSprite ??= m_Handle.GetBelow<SpriteRenderer>(inactiveToo: true);

    public void SetInfo(HangWidgetInfo info)
    {
        m_Info = info;
        Mesh.Maker = Build;
        if (HandleSprite is { } handle)
        {
            handle.Sprite = DynamicPrefabSource.FindSprite(info.HandleSpritePath, true);
            m_HandleScale = handle.Sprite == null ? Vector2.One : info.HandleAdapt;
        }
        m_EffectTemp?.Destroy();
        m_EffectTemp = null;
        if (info.EffectName == "" || m_Effect == null) return;
        m_EffectTemp = PrefabSource.Inst.FindPrefab(info.EffectName)?.Copy(m_Effect);
        if (m_EffectTemp == null) Debugger.LogError($"Cannot find Handle effect name {info.EffectName}");
        // It waits until it has its place, and lies above the handle.
        m_Effect.SetActive(false);
        // Not idle: the setter hands the order on to the new particles. It also levels the handle
        // with the rope, so in a preview RefreshPreviewMode has to follow.
        SortingOrder = Mesh.Order;
    }

    /// <summary>On a snake that stands upright the pendant hangs down before the body.</summary>
    public void RefreshPreviewMode()
    {
        if (!Simulation.m_PreviewParams.m_PreviewMode || Owner.GetAbove<SlitherPreview>() is not { } preview) return;
        int order = preview.SlitherBody.SortingOrder;
        Simulation.m_PreviewParams.m_IsBodyUpward = preview.HangsDown;
        SortingOrder = preview.HangsDown ? order + 2 : order;
        // Takes back the rope alone: with a body at 10 that hangs down, the handle is at 12,
        // particles at 13 and the rope at 10.
        Mesh.Order = order;
    }

    protected override void OnLateFrame()
    {
        if (m_Info == null || Simulation.Masses.Count == 0) return;
        Mesh.Changed();
        HangMass last = Simulation.Masses[^1];
        float size = Simulation.Scale * m_Info.HandleSize;
        Place(m_Handle, last.pos, last.up, size * m_HandleScale);
        if (m_Effect == null || m_Info.EffectName == "") return;
        // The offset counts in full at a Scale of 1.6408 and shrinks or grows in proportion.
        Place(m_Effect, last.pos + Vector2.Normalize(last.up) * (m_Info.EffectOffset * Simulation.Scale / c_PreviewScale),
            last.up, new Vector2(size * m_Info.EffectSize));
        m_Effect.SetActive(true);
    }

    /// <summary>Places a part whose top looks back along the rope.</summary>
    static void Place(SceneObject thing, Vector2 at, Vector2 along, Vector2 scale)
    {
        thing.LocalPosition = new Vector3(at, 0);
        thing.Rotation = MathUtility.GetRotation(-along);
        thing.Scale = new Vector3(scale, 1);
    }

    void Build(MeshBuilder mesh)
    {
        if (m_Info is not { RopeIndexArray.Length: > 0 } info || Simulation.Masses.Count < 2 || m_RopeAtlas.Count == 0) return;
        // A ShadowWidth of 0.2 makes the shadow's squares 1.2 times as large as the rope's.
        float width = info.RopeWidth * Simulation.Scale, half = width / 2, shade = half * (info.ShadowWidth + 1);
        AtlasCells cells = new(mesh, m_RopeAtlas.ElementAtOrDefault(info.atlasID) ?? m_RopeAtlas[0], GameSettings.TexType.Rope, width);
        ReadOnlySpan<Vector2> points = Sample(Simulation.Masses, info.DensityInterval * width);
        uint shadow = Gray(m_Opacity * Math.Clamp(info.ShadowOpacity, 0, 1)), rope = Gray(m_Opacity);
        // All shadows lie below the rope.
        for (int i = 0; i < points.Length; i++) cells.Add(mesh, info.ShadowId, points[i], new Vector2(0, -shade), new Vector2(-shade, 0), shadow);
        CountArray runs = default;
        runs.Begin(info.RopeCountArray);
        for (int i = 0; i < points.Length; i++)
        {
            // The first point has none before it, so it borrows the direction to the second.
            Vector2 along = half * Vector2.Normalize(i == 0 ? points[1] - points[0] : points[i] - points[i - 1]);
            // Counts 2 and 1 lay the first cell twice, then the second once, and so on from the
            // tied end. RopeCountArray may not be longer than RopeIndexArray.
            cells.Add(mesh, info.RopeIndexArray[runs.Next()], points[i], along, MathUtility.Right(along), rope);
        }
    }

    /// <summary>A smooth line through the rope's points.</summary>
    static ReadOnlySpan<Vector2> Sample(List<HangMass> masses, float interval)
    {
        float[] x = FloatArrayCache.Acquire(masses.Count), y = FloatArrayCache.Acquire(masses.Count);
        for (int i = 0; i < masses.Count; i++) (x[i], y[i]) = (masses[i].pos.X, masses[i].pos.Y);
        CubicSpline.CubicSpline.FitParametricDt(masses.Count, x, y, interval, out int samples, out float[] xs, out float[] ys);
        s_Curve.Clear();
        for (int i = 0; i < samples; i++) s_Curve.Add(new Vector2(xs[i], ys[i]));
        // The spline's two arrays go back as well, which is possible only because the samples are
        // already copied.
        foreach (float[] array in (ReadOnlySpan<float[]>)[x, y, xs, ys]) FloatArrayCache.Release(array);
        return CollectionsMarshal.AsSpan(s_Curve);
    }

    static uint Gray(float opacity) => Vertex.Pack(Color.White.WithAlpha(opacity));
}

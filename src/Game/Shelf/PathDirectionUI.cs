namespace Game;

/// <summary>Lays arrows along the path of the <see cref="ShapeSampler"/> beside it, and lets a wave of light run along them.</summary>
[Unused("A general part that no template needs so far.")]
public class PathDirectionUI : Component
{
    /// <summary>An arrow that points up.</summary>
    public CanvasGroup? m_ItemTemplate;

    /// <summary>Radians of the wave from one arrow to the next, and in a second.</summary>
    public float m_Period = 1;
    public float m_Speed = 1;
    public float m_AlphaBase;
    public float m_AlphaScale = 1;

    readonly List<CanvasGroup> m_ItemList = [];
    double m_StartTime;

    public void GeneratePathDirection()
    {
        if (m_ItemTemplate == null || Owner.Get<ShapeSampler>() is not { } sampler) return;
        List<Vector3> points = sampler.Sample();
        ValidateItems(points.Count);
        for (int i = 0; i < points.Count; i++)
        {
            int to = Math.Min(i + 1, points.Count - 1);
            Vector2 way = to == 0 ? Vector2.UnitY : Owner.ToLocal(points[to].AsVector2()) - Owner.ToLocal(points[to - 1].AsVector2());
            m_ItemList[i].Owner.Position = points[i];
            m_ItemList[i].Owner.Rotation = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y));
            m_ItemList[i].Alpha = 0;
        }
    }

    public void ValidateItems(int count)
    {
        while (m_ItemTemplate != null && m_ItemList.Count < count)
        {
            m_ItemList.Add(m_ItemTemplate.Copy(Owner));
            m_ItemList[^1].Owner.SetActive(true);
        }
        while (m_ItemList.Count > count)
        {
            m_ItemList[^1].Owner.Destroy();
            m_ItemList.RemoveAt(m_ItemList.Count - 1);
        }
    }

    protected override void OnCreated() => m_ItemTemplate?.Owner.SetActive(false);

    protected override void OnStart()
    {
        GeneratePathDirection();
        m_StartTime = Clock.Time;
    }

    protected override void OnFrame()
    {
        float phase = (float)(Clock.Time - m_StartTime) * m_Speed;
        for (int i = 0; i < m_ItemList.Count; i++)
            m_ItemList[i].Alpha = Math.Clamp(MathF.Cos(i * m_Period - phase) * m_AlphaScale + m_AlphaBase, 0, 1);
    }
}

using System.Collections.Concurrent;

namespace Zavur_Uraz;

/// <summary>
/// The whole simulation of one match: a round arena, its snakes, its beans, and a view for each player. It holds no clock:
/// the host steps it with the time, sends commands between steps and asks the queries, all from one thread.
/// </summary>
public sealed partial class Scene
{
    /// <summary>Ids below belong to computer snakes, ids from here on to players.</summary>
    public const uint MAX_AI_ID = 1000000;
    public const uint MIN_AI_ID = 100000;
    public const int SPATIAL_NUM = 40;
    /// <summary>Arenas beyond the usual size get more cells, so that a search for beans doesn't grow with them.</summary>
    const float c_LargestCell = 5;
    public const uint ID_BUCKET_NUM = 1000;
    public const int SLITHER_ARR_UNIT_SIZE = 25;
    public const int BEAN_ARR_UNIT_SIZE = 50;

    InnerSceneParams m_Params = null!;
    // Another thread may ask whether a snake lives while a step changes these two; all else belongs to the thread that steps.
    readonly ConcurrentDictionary<uint, Slither> m_PlayerTable = [];
    readonly ConcurrentDictionary<uint, Slither> m_AITable = [];
    readonly FixedSpatialItemContainer<Bean> m_BeanTable = new(c_MaxBeans);
    readonly Dictionary<uint, View> m_ViewTable = [];
    readonly CollisionContext mCollisionContext = new();
    float m_LastTime = -1;
    float m_LastCompensateTime = -1;
    uint m_AIIDCounter = 1;
    uint m_ViewIDCounter = 1;
    Vector2 m_Center;
    readonly Dictionary<uint, InnerSlitherInfo> m_HistorySlitherInfo = [];
    readonly Queue<ushort> m_BeanIDQueue = new(c_MaxBeans);
    readonly List<Slither> m_AllSlithers = [];
    readonly List<Slither> m_CacheSlithersForQuery = [];
    readonly List<Bean> m_CacheKillBean = new(256);
    readonly List<BeanDevoured> m_CacheBeanDevoured = new(1024);
    readonly List<InnerSlitherInfo> m_CacheSlitherInfoForQuery = [];
    readonly SlitherGrid m_SlitherGrid = new();
    readonly List<Slither> m_SlithersNear = [];
    readonly AABB m_SearchBox = new();

    public FixedSpatialItemContainer<Bean> Beans() => m_BeanTable;
    public List<Slither> AllSlithers() => m_AllSlithers;
    public InnerSceneParams Params() => m_Params;
    public Vector2 Center() => m_Center;
    public int GetBeanCount() => m_BeanTable.Count();
    public int GetAICount() => m_AITable.Count;
    public int GetPlayerCount() => m_PlayerTable.Count;
    public int GetAllSlitherCount() => GetAICount() + GetPlayerCount();

    public void Initialize(InnerSceneParams sceneParams)
    {
        m_Params = sceneParams;
        m_Center = new Vector2(sceneParams.radius);
        int cells = Math.Max(SPATIAL_NUM, (int)(sceneParams.radius * 2 / c_LargestCell));
        m_BeanTable.Initialize(Vector2.Zero, m_Center * 2, cells, cells);
        m_SlitherGrid.Initialize(sceneParams.radius * 2);
        MeasureBodies();
        ResetBeanIDQueue();
        AdjustInitialBeans();
    }

    /// <summary>One step. The order of the phases, and of the snakes within each, decides who gets a contested bean or kill.</summary>
    public void UpdateScene(float time)
    {
        m_CacheBeanDevoured.Clear();
        mCollisionContext.dieMap.Clear();
        UpdateKillBeanDevour();
        UpdateMove(time);
        UpdateCollision(mCollisionContext);
        UpdateView();
        UpdateCacheSlitherInfoForQuery();
        CompensateBeans(time);
        RegrowBeans(time);
        NotifyBeanDevoured();
    }

    void UpdateMove(float time)
    {
        if (m_LastTime < 0) m_LastTime = time;
        float dt = time - m_LastTime;
        m_LastTime = time;
        for (int i = 0; i < m_AllSlithers.Count; i++)
        {
            m_AllSlithers[i].Update(time, dt);
            m_SlitherGrid.Place(i, m_AllSlithers[i].Bounds());
        }
    }

    void UpdateView()
    {
        foreach (View view in m_ViewTable.Values) view.Update();
    }

    void UpdateCacheSlitherInfoForQuery()
    {
        m_CacheSlitherInfoForQuery.Clear();
        foreach (Slither slither in m_AllSlithers) m_CacheSlitherInfoForQuery.Add(slither.Info());
        m_CacheSlitherInfoForQuery.Sort();
        for (int i = 0; i < m_CacheSlitherInfoForQuery.Count; i++) m_CacheSlitherInfoForQuery[i].rank = (uint)i + 1;
    }

    void NotifyBeanDevoured()
    {
        foreach (View view in m_ViewTable.Values) view.NotifyBeanDevoured(m_CacheBeanDevoured);
    }
}

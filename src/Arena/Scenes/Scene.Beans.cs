namespace Zavur_Uraz;

public sealed partial class Scene
{
    const int c_MaxBeans = 49999;
    const float c_RegrowScatter = 1;

    /// <summary>Where beans were eaten and when they grow again, the earliest first.</summary>
    readonly Queue<(Vector2 Place, float Time)> m_Regrowing = [];

    /// <summary>Beans that left the floor in the last step.</summary>
    public IReadOnlyList<BeanDevoured> Eaten => m_CacheBeanDevoured;

    /// <summary>Lays a bean for anybody to eat; refused while every bean id is in use.</summary>
    public void GenerateBean(Vector2 pos, float valVisual, float valReal) =>
        AddBean(new Bean { position = pos, valVisual = valVisual, valReal = valReal }, out _);

    /// <summary>The same for any kind of bean. <paramref name="added"/> has its id.</summary>
    public bool AddBean(Bean bean, out Bean added)
    {
        added = bean;
        if (!IsValid(bean.position) || !float.IsFinite(bean.valReal) || !m_BeanIDQueue.TryDequeue(out added.id)) return false;
        m_BeanTable.Add(added);
        return true;
    }

    internal void DevourBean(in Bean bean, uint slitherID, bool kill)
    {
        if (!m_BeanTable.Remove(bean)) return;
        m_CacheBeanDevoured.Add(new BeanDevoured { id = bean.id, position = bean.position, slitherID = slitherID, kill = kill });
        m_BeanIDQueue.Enqueue(bean.id);
        if (bean.ofField && m_Params.beanRegrowTime > 0) m_Regrowing.Enqueue((bean.position, m_LastTime + m_Params.beanRegrowTime));
    }

    void UpdateKillBeanDevour()
    {
        foreach (Bean bean in m_CacheKillBean) DevourBean(bean, bean.slitherID, true);
        m_CacheKillBean.Clear();
    }

    /// <summary>Clears the floor. Ids start again at 1, so the views forget what they were told; the host tells its players.</summary>
    public void DeleteAllBeans()
    {
        m_BeanTable.Clear();
        m_CacheKillBean.Clear();
        m_Regrowing.Clear();
        ResetBeanIDQueue();
        foreach (View view in m_ViewTable.Values) view.ResetBeanHistory();
    }

    public void AdjustSceneParams(InnerSceneAdjustableParams adjustable)
    {
        m_Params.initialBeanCount = adjustable.initialBeanCount;
        m_Params.compensateBeanThreshold = adjustable.compensateBeanThreshold;
        AdjustInitialBeans();
    }

    void ResetBeanIDQueue()
    {
        m_BeanIDQueue.Clear();
        for (int id = 1; id <= c_MaxBeans; id++) m_BeanIDQueue.Enqueue((ushort)id);
    }

    /// <summary>Tops the field up, densest in the middle of the arena.</summary>
    void AdjustInitialBeans()
    {
        float sigma = MathF.Sqrt(m_Params.radius) * m_Params.initialBeanSigma;
        float reach = MathF.Max(m_Params.radius - 1, 0);
        while (m_BeanTable.Count() < m_Params.initialBeanCount && m_BeanIDQueue.Count > 0)
        {
            Vector2 offset = random_gaussian_disk(sigma);
            if (offset.LengthSquared() < reach * reach) GenerateFieldBean(m_Center + offset, ofField: true);
            else if (reach == 0) return;
        }
        if (m_Params.beanRegrowTime > 0) m_Regrowing.EnsureCapacity(m_BeanTable.Count());
    }

    /// <summary>Where they were eaten, not anywhere: else the beans would gather in the corners that nobody visits.</summary>
    void RegrowBeans(float time)
    {
        while (m_Regrowing.TryPeek(out var next) && next.Time <= time)
        {
            Vector2 place = m_Regrowing.Dequeue().Place + random_gaussian_disk(c_RegrowScatter);
            GenerateFieldBean((place - m_Center).Length() < m_Params.radius - 1 ? place : next.Place, ofField: true);
        }
    }

    /// <summary>Lays food before the small snakes, toward the middle.</summary>
    void CompensateBeans(float time)
    {
        if (time - m_LastCompensateTime < m_Params.compensateBeanInterval) return;
        m_LastCompensateTime = time;
        foreach (Slither slither in m_AllSlithers)
        {
            if (slither.Score() >= m_Params.compensateBeanThreshold) continue;
            Vector2 head = slither.Position();
            Vector2 place = head + Normalize(m_Center - head) * m_Params.compensateBeanDistance
                + random_in_unitcircle() * m_Params.compensateBeanRadius;
            for (int i = 0; i < m_Params.compensateBeanCount; i++)
                GenerateFieldBean(ConfineInRange(place + random_in_unitcircle(), m_Center, m_Params.radius * 0.9f), ofField: false);
        }
    }

    void GenerateFieldBean(Vector2 pos, bool ofField)
    {
        float value = uniform_random(m_Params.initialBeanMin, m_Params.initialBeanMax);
        AddBean(new Bean { position = pos, valVisual = value * m_Params.scoreVisualScale, valReal = value, ofField = ofField }, out _);
    }
}

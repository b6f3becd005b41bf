namespace Zavur_Uraz;

/// <summary>One player's area of interest: what it sees, and which beans it has been told of.</summary>
public sealed class View
{
    const float VIEW_ASPECT = 2.2f;
    const int c_BeansEatenBetweenRefreshes = 2048;

    readonly UIntSet m_BeanQueriedTable = new();
    readonly List<BeanDevoured> m_BeanDevouredList = new(c_BeansEatenBetweenRefreshes);
    readonly List<BeanDevoured> m_KillBeanDevouredList = new(c_BeansEatenBetweenRefreshes);
    readonly List<uint> m_SlithersInView = [];
    Scene m_pScene = null!;
    uint m_SlitherID;
    readonly AABB m_AABB = new();

    public AABB Bounds() => m_AABB;
    public List<uint> SlithersInView() => m_SlithersInView;
    public List<BeanDevoured> DevouredBeans() => m_BeanDevouredList;
    public List<BeanDevoured> DevouredKillBeans() => m_KillBeanDevouredList;
    public InnerSlitherInfo? GetSlitherInfo() => m_pScene.GetHistorySlitherInfo(m_SlitherID);

    /// <summary>Follows a snake, or sees the whole arena for id 0.</summary>
    public void Initialize(Scene pScene, uint slitherID)
    {
        (m_pScene, m_SlitherID) = (pScene, slitherID);
        m_BeanQueriedTable.Initialize(Scene.ID_BUCKET_NUM);
        m_BeanDevouredList.Clear();
        if (slitherID == 0) Look(pScene.Center(), pScene.Params().radius);
    }

    /// <summary>Moves with the snake; after its death the view stays where it was.</summary>
    public void Update()
    {
        if (m_pScene.FindSlither(m_SlitherID) is { } slither)
            Look(slither.Position(), m_pScene.WidthToView(slither.Width()) * VIEW_ASPECT * slither.ViewFactor);
        else if (!m_AABB.IsValid() && GetSlitherInfo() is { } dead)
            Look(dead.head, m_pScene.WidthToView(dead.width) * VIEW_ASPECT);
    }

    void Look(Vector2 center, float half) => m_AABB.Set(center - new Vector2(half), center + new Vector2(half));

    /// <summary>Lets each bean through once.</summary>
    public bool FilterBean(in Bean bean)
    {
        if (m_BeanQueriedTable.Contains(bean.id)) return false;
        m_BeanQueriedTable.Add(bean.id);
        return true;
    }

    public void NotifyBeanDevoured(List<BeanDevoured> beanDevoured)
    {
        foreach (BeanDevoured bean in beanDevoured)
        {
            if (!m_BeanQueriedTable.Contains(bean.id)) continue;
            (bean.kill ? m_KillBeanDevouredList : m_BeanDevouredList).Add(bean);
            m_BeanQueriedTable.Remove(bean.id);
        }
    }

    public void ResetBeanHistory()
    {
        m_BeanQueriedTable.Clear();
        m_BeanDevouredList.Clear();
        m_KillBeanDevouredList.Clear();
    }
}

/// <summary>Finds the beans that a view has not been told of.</summary>
public sealed class ViewBeanFilter : FixedSpatialItemContainer<Bean>.DefaultFilter
{
    public View view = null!;

    public void SetView(View v) => view = v;
    public override bool DoOperate(in Bean item) => view.FilterBean(item);
}

/*
 * Tells a viewer's client which beans came into view and which were eaten. Each sync sends only
 * what is new; every few seconds the history is reset and the full list goes out instead. The view
 * holds the history and the lists of eaten beans, and UntoldBeans searches the arena through a
 * filter bound to it.
 */
using GameMessages;
using Bean = Zavur_Uraz.Bean;
using BeanDevoured = Zavur_Uraz.BeanDevoured;
using ViewBeanFilter = Zavur_Uraz.ViewBeanFilter;

namespace Backend;

sealed partial class Viewer
{
    /// <summary>Seconds between lists of all beans in view, by which the client drops those that it has left behind.</summary>
    const float c_BeanInterval = 5;

    /// <summary>Beans travel grouped by size, in steps that no eye tells apart.</summary>
    const float c_SizeStep = .02f;

    readonly ViewBeanFilter m_Untold = new();
    float m_BeansRefreshedAt;

    void SyncBeans()
    {
        List<Bean> beans = UntoldBeans();
        if (beans.Count > 0) Send(new RpcBeanSpawnedByWidth { beans = [], beansByWidth = BySize(beans) });
        // These beans are in the message above too, with their positions; this one adds only the
        // skin they came from.
        if (beans.Exists(static bean => bean.fromSlither)) Send(new RpcBeanFromSlitherSpawned { beans = Remains(beans) });
        TellEaten(m_View.DevouredKillBeans(), kill: true);
        TellEaten(m_View.DevouredBeans(), kill: false);

        if (match.Time - m_BeansRefreshedAt < c_BeanInterval) return;
        m_BeansRefreshedAt = match.Time;
        // This must come before the search below, or the list would lack beans already told and
        // the client would drop them.
        m_View.ResetBeanHistory();
        // Sent even when empty, so that a client with nothing in view drops what it has.
        Send(new RpcBeanRefreshByWidth { beans = [], beansByWidth = BySize(UntoldBeans()) });
    }

    List<Bean> UntoldBeans()
    {
        m_Untold.SetView(m_View);
        return match.Arena.Beans().FindInRange(Bounds.min, Bounds.max, m_Untold);
    }

    void TellEaten(List<BeanDevoured> eaten, bool kill)
    {
        if (eaten.Count == 0) return;
        BeanDevouredInfo[] meals = [.. eaten.GroupBy(static bean => bean.slitherID, static bean => bean.id)
            .Select(static meal => new BeanDevouredInfo { slitherID = meal.Key, beanIDs = [.. meal] })];
        Send(new RpcBeanDevoured_2 { kill = kill, beans = meals });
        // The list comes from the view, so it is emptied once told, or the same meals would go out
        // again in the next sync.
        eaten.Clear();
    }

    /// <summary>
    /// Sizes are rounded up to the next step: .05 is 2.5 steps, becomes 3 and travels as .06.
    /// </summary>
    static BeanInfoByWidth[] BySize(List<Bean> beans) =>
    [
        .. beans.GroupBy(static bean => MathF.Ceiling(bean.valVisual / c_SizeStep), static bean => new BeanIdAndPos { id = bean.id, pos = bean.position })
            .Select(static group => new BeanInfoByWidth { value = group.Key * c_SizeStep, beans = [.. group] }),
    ];

    /// <summary>
    /// Groups the ids by skin and leaves out beans that did not come from a snake.
    /// </summary>
    static BeanFromSlitherInfo[] Remains(List<Bean> beans) =>
    [
        .. beans.Where(static bean => bean.fromSlither).GroupBy(static bean => bean.skinID, static bean => bean.id)
            .Select(static group => new BeanFromSlitherInfo { skinID = (int)group.Key, beanIDs = [.. group] }),
    ];
}

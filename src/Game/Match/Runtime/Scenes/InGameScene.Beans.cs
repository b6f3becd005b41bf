/*
 * Passes the server's bean messages on to the BeanManager, which holds the field; no bean is kept
 * here. Eaten beans come with the id of their eater, which FindSlither turns into the body that
 * the manager gets. A message that arrives while there is no BeanManager is dropped, not queued.
 */
using GameMessages;

namespace Game;

// Beans are told of one by one or grouped by their worth; both mean the same.
public abstract partial class InGameScene
{
    public override void OnBeanSpawned(RpcBeanSpawned msg) => Add(msg.beans, null);
    public override void OnBeanSpawned_2(RpcBeanSpawnedByWidth msg) => Add(msg.beans, msg.beansByWidth);
    public override void OnBeanRefresh(RpcBeanRefresh msg) => BeanManager.Inst?.Refresh(msg.beans, null);
    public override void OnBeanRefresh_2(RpcBeanRefreshByWidth msg) => BeanManager.Inst?.Refresh(msg.beans, msg.beansByWidth);
    public override void OnBeanFromSlitherSpawned(RpcBeanFromSlitherSpawned msg) => Update(msg.beans);
    public override void OnBeanFromSlitherRefresh(RpcBeanFromSlitherRefresh msg) => Update(msg.beans);

    public override void OnBeanDevoured(RpcBeanDevoured msg)
    {
        // The two arrays run in parallel: bean i was eaten by snake i, so slitherIDs must be at
        // least as long as beanIDs. An eater out of view gives a null body, and the bean is
        // devoured all the same.
        for (int i = 0; i < msg.beanIDs.Length; i++) BeanManager.Inst?.DevoureBean(msg.beanIDs[i], FindSlither(msg.slitherIDs[i])?.Body, msg.kill);
    }

    public override void OnBeanDevoured_2(RpcBeanDevoured_2 msg)
    {
        foreach (BeanDevouredInfo meal in msg.beans)
        {
            SlitherBody? eater = FindSlither(meal.slitherID)?.Body;
            foreach (ushort id in meal.beanIDs) BeanManager.Inst?.DevoureBean(id, eater, msg.kill);
        }
    }

    static void Add(BeanInfo[]? beans, BeanInfoByWidth[]? groups)
    {
        if (BeanManager.Inst is not { } field) return;
        foreach (BeanInfo bean in beans ?? []) field.AddBean(bean);
        foreach (BeanInfoByWidth group in groups ?? [])
            foreach (BeanIdAndPos bean in group.beans) field.AddBean(bean, group.value);
    }

    /// <summary>In an official match all beans look alike.</summary>
    static void Update(BeanFromSlitherInfo[] beans)
    {
        foreach (BeanFromSlitherInfo info in beans)
        {
            // Changes the message's own record, so it has to come before UpdateBean reads it.
            if (GameRuntimeMP.IsOfficialMatch) info.skinID = 0;
            BeanManager.Inst?.UpdateBean(info);
        }
    }
}

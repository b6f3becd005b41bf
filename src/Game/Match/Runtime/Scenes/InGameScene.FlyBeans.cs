/*
 * Keeps m_AllFlyBeans in step with the server. The plain sync drops dead entries, marks beans that
 * the server no longer lists, and then creates or updates the listed ones; the extra sync creates
 * or updates but takes nothing away. Both go through Sync, which finds a bean by id and asks the
 * given spawner for one if there is none. A devoured bean is marked first and leaves the list at a
 * later plain sync, once its object is gone or inactive.
 */
using GameMessages;

namespace Game;

// The special beans in view: flying ones, props and skills.
public abstract partial class InGameScene
{
    const int c_CommonFlyBean = 1;

    readonly List<FlyBean> m_AllFlyBeans = new(100);

    public FlyBean? FindFlyBean(uint id)
    {
        foreach (FlyBean bean in m_AllFlyBeans)
            if (bean.ID == id) return bean;
        return null;
    }

    /// <summary>Tells all that are in view. Those of skills come with more about them, see below.</summary>
    public override void OnFlyBeansSync(RpcFlyBeansSync msg)
    {
        // Goes first, so that the steps below neither mark a bean whose object is gone or inactive
        // nor find it by its id and update it in place of a new one.
        m_AllFlyBeans.RemoveAll(static bean => !bean.Alive() || !bean.Owner.Active);
        // A bean missing from the message goes without an eater: id 0 and no body. It is not
        // removed here, as the list is being walked.
        foreach (FlyBean bean in m_AllFlyBeans)
            if (!Has(msg.flybeans, bean.ID)) bean.MarkDevoured(0, null);
        foreach (FlyBeanInfo info in msg.flybeans)
            Sync(info, static (scene, config, _) =>
                config.MessSkillType != 0 && !config.IsSkillBean ? null : SpawnFlyBean(config, scene.m_FlyBeanContainer));
    }

    public override void OnFlyBeansExtraSync(RpcFlyBeansExtraSync msg)
    {
        // The cast in the spawner holds because this loop hands in FlyBeanInfoExtra records and
        // Sync passes the same object through.
        foreach (FlyBeanInfoExtra info in msg.flybeans)
            Sync(info, static (scene, config, info) => SpawnFlyBeanExtra(config, scene.m_FlyBeanContainer, (FlyBeanInfoExtra)info));
    }

    public override void OnFlyBeanDevoured(RpcFlyBeanDevoured msg)
    {
        // A bean that is not in view is ignored. The value has to be set before the bean is marked
        // as devoured.
        if (FindFlyBean(msg.flyBeanID) is not { } bean) return;
        if (LocalResources.FlyBeanTypeConfigTable.Find(msg.flyBeanType) is { } config && (config.IsFlyBean || config.IsMultiplier))
            bean.SetFlybeanValue($"+{msg.duration}");
        bean.MarkDevoured(msg.slitherID, FindSlither(msg.slitherID)?.Body);
    }

    /// <summary>Asked for each bean 20 times a second, so without a delegate.</summary>
    static bool Has(FlyBeanInfo[] beans, uint id)
    {
        foreach (FlyBeanInfo bean in beans)
            if (bean.id == id) return true;
        return false;
    }

    /// <summary>
    /// The spawner gets the scene and the record as arguments, so the static lambdas capture
    /// nothing. If it returns null, nothing is added, and the next message with this id tries
    /// again.
    /// </summary>
    void Sync(FlyBeanInfo info, Func<InGameScene, FlyBeanConfigInfo, FlyBeanInfo, FlyBean?> spawn)
    {
        if (FindFlyBean(info.id) is not { } bean)
        {
            if (LocalResources.FlyBeanTypeConfigTable.Find(info.type) is not { } config || spawn(this, config, info) is not { } made) return;
            bean = made;
            // Props grow with their duration within limits: 10 gives scale 1, 40 gives 2, and 100
            // is held at 3.
            if (config.IsProps) bean.m_BaseScale = Math.Clamp(info.duration / 20f, 1, 3);
            m_AllFlyBeans.Add(bean);
        }
        bean.Sync(info);
    }

    static FlyBean? SpawnFlyBean(FlyBeanConfigInfo config, SceneObject container)
    {
        // Festivals give the common one another look.
        string? festive = config.TypeId == c_CommonFlyBean && !GameRuntimeMP.IsCustomRoom ? LocalPlayerDatabase.Settings?.GetActivtyName() : null;
        return Spawn(string.IsNullOrEmpty(festive) ? config.PrefabName : festive, container)?.Get<FlyBean>();
    }

    /// <summary>
    /// Bags get no object. Skill beans and beans without a skill type take the plain way; the rest
    /// may wear the look of their skill's skin.
    /// </summary>
    static FlyBean? SpawnFlyBeanExtra(FlyBeanConfigInfo config, SceneObject container, FlyBeanInfoExtra info)
    {
        if (config.MessSkillType == MessSkillType.Bag) return null;
        if (config.IsSkillBean || config.MessSkillType == 0) return SpawnFlyBean(config, container);
        string name = LocalResources.BRSkillSkinTable.Find(info.skillSkin)?.PrefabName ?? config.PrefabName;
        // The skin's prefab is used if it is loaded by now, else the type's own one stands in, so
        // nothing waits for a download.
        SceneObject? made = Spawn(DynamicPrefabSource.IsLoaded(name) ? name : config.PrefabName, container);
        // The record's distance says how many times as strong as usual it is.
        if (info.enterDist > 0) made?.Get<InGameStreng>()?.SetLevel(info.enterDist, (int)config.MessSkillType);
        made?.Get<InGameSkill>()?.SetInfo(config, info);
        return made?.Get<FlyBean>();
    }

    static SceneObject? Spawn(string name, SceneObject container)
    {
        if (PrefabSource.Inst.FindPrefab(name) is { } template) return PoolSpawner.Spawn(template, container);
        Debugger.LogError($"Prefab source is missing for : {name}");
        return null;
    }
}

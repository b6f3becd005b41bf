/*
 * Turns messages about props into groups of items that follow the snakes' heads. OnFlyBeanDevoured
 * shows a prop at once if its snake is found and stores it otherwise, while OnNameSync only
 * stores. OnLateFrame moves props between the two: it stores those of snakes that are gone, shows
 * what is stored for snakes with a head but no group, and then places the groups. Groups are used
 * again through m_Pool, and the end of a prop is kept in Clock.RealTime, so stored props run on.
 */
using GameMessages;

namespace Game;

/// <summary>The props that snakes have, over their heads. Those of a snake that is out of sight are kept until it comes back.</summary>
public partial class InGamePropsUI : GameNetBehaviour
{
    public const int Shield = 67, Drain = 68, Speed = 69;

    public InGamePropsItemGroup m_ItemGroupPrefab;

    /// <summary>From the rim of the head to the group, in units of the arena.</summary>
    public Vector2 m_Offset = new(0, 0.5f);

    /// <summary>Canvas units that it comes down when the snake's name isn't there.</summary>
    public float m_NameHeight = 60;

    /// <summary>Carries the groups that are not in use.</summary>
    public SceneObject m_PoolRoot;

    /// <summary>
    /// A group is either here or in m_Pool. RecyclePropsItemGroup moves it to the pool,
    /// AddToPropsItemGroup takes it out.
    /// </summary>
    readonly Dictionary<uint, InGamePropsItemGroup> m_SlitherPropsItemGroupLookup = [];
    /// <summary>
    /// Props that wait for their snake, at most one for each config, as CachePropsItem replaces the
    /// older one.
    /// </summary>
    readonly Dictionary<uint, List<FlyBeanDevouredInfo>> m_SlitherFlyBeanDevouredLookup = [];
    readonly Queue<InGamePropsItemGroup> m_Pool = new();

    static InGameSceneMP? Scene => GameRuntimeSP.IsSingleFree ? null : InGameSceneMP.Inst;

    /// <summary>The own snake has its first prop of a kind, and what that does stands above it.</summary>
    public bool IsExplaining => Scene is { } scene && GroupOf(scene.PlayerID)?.activeItems.Exists(static item => item.m_Tip.ActiveSelf) == true;

    public InGamePropsItemGroup? GroupOf(uint slitherID) => m_SlitherPropsItemGroupLookup.GetValueOrDefault(slitherID);

    public override void OnFlyBeanDevoured(RpcFlyBeanDevoured msg)
    {
        if (Scene is not { } scene || ShownKind(msg.flyBeanType, msg.slitherID) is not { } kind) return;
        FlyBeanDevouredInfo prop = Prop(kind, Clock.RealTime + msg.duration, msg.duration);
        if (scene.FindSlither(msg.slitherID) is not { } snake)
        {
            CachePropsItem(msg.slitherID, prop);
            return;
        }
        // The ring of speed starts at a fixed length before the end, Param3 of its skill, and not
        // at the duration of this message.
        if (kind.Id == Speed) prop.startTime = prop.endTime - LocalResources.SkillTable.Get(kind.SkillID).Param3;
        AddToPropsItemGroup(snake.ID, prop, ShownTip(snake.ID, kind.Id));
        UpdateItem(snake);
    }

    /// <summary>A broken link is back. What came or ended meanwhile was never told; the names that follow say what there is now.</summary>
    public override void OnSceneInitialize(RpcSceneInitialize msg)
    {
        foreach (uint slitherID in m_SlitherPropsItemGroupLookup.Keys.ToArray()) RecyclePropsItemGroup(slitherID);
        m_SlitherFlyBeanDevouredLookup.Clear();
    }

    public override void OnNameSync(RpcNameSync msg)
    {
        if (Scene == null) return;
        foreach (NameInfo name in msg.names)
        {
            // An empty list says that the snake has no props, so stored ones go. Null says
            // nothing, and they stay.
            if (name.propsInfo is []) m_SlitherFlyBeanDevouredLookup.Remove(name.id);
            // End stamps are in server time and are moved to the local clock by what is left: a
            // stamp 12 ahead of now, at RealTime 50, ends at 62. Props that have ended or are
            // already in the group are passed over.
            foreach (PropsInfo prop in name.propsInfo ?? [])
                if (ShownKind(prop.type, name.id) is { } kind && prop.endTimeStamp > UtcTimeStamp.Now && GroupOf(name.id)?.Has(kind.Id) != true)
                    CachePropsItem(name.id, Prop(kind, Clock.RealTime + (prop.endTimeStamp - UtcTimeStamp.Now), prop.duration));
        }
    }

    public override void OnRpcKiller(RpcKiller msg)
    {
        if (Scene is not { } scene || GroupOf(scene.PlayerID) is not { } group) return;
        foreach (InGamePropsItem item in group.activeItems)
            if (item.info.config.Trigger == 1) item.End();
    }

    public override void OnRpcRoleDieSync(RpcRoleDieSync msg)
    {
        // Nothing is stored here, unlike for a snake out of sight: death ends its props.
        RecyclePropsItemGroup(msg.roleID);
        m_SlitherFlyBeanDevouredLookup.Remove(msg.roleID);
    }

    // After the camera has moved.
    protected override void OnLateFrame()
    {
        if (Scene is not { } scene) return;
        foreach ((uint id, InGamePropsItemGroup group) in m_SlitherPropsItemGroupLookup)
        {
            // Out of sight, the props that still run go to the store first, because recycling
            // empties the group. Removing entries inside this loop is allowed for a Dictionary,
            // adding them is not.
            if (scene.FindSlither(id) != null) continue;
            foreach (InGamePropsItem item in group.activeItems)
                if (!item.isEnded) CachePropsItem(id, item.info);
            RecyclePropsItemGroup(id);
        }
        foreach (Slither snake in scene.Slithers)
        {
            if (!HeadAnchor.HasHead(snake)) continue;
            // Props can only be stored for a snake without a group here. A group that has run
            // empty, or whose snake is no longer alive, goes back to the pool, and its props are
            // not stored.
            if (GroupOf(snake.ID) is not { } group) ShowStored(snake.ID);
            else if (group.activeItems.Count == 0 || IsGhost(scene.GetNameInfo(snake.ID))) RecyclePropsItemGroup(snake.ID);
            UpdateItem(snake);
        }
    }

    /// <summary>
    /// A snake whose name info hasn't come yet counts as alive.
    /// </summary>
    static bool IsGhost(NameInfo? name) => name != null && Survival.Of(name) != Survival.Alive;

    /// <summary>
    /// Null for types that are unknown or no props, and for props of other snakes that only their
    /// owner may see.
    /// </summary>
    static FlyBeanConfigInfo? ShownKind(int type, uint slitherID) =>
        LocalResources.FlyBeanTypeConfigTable.Find(type) is { IsProps: true } kind && (kind.IsAllVisible || slitherID == Scene?.PlayerID) ? kind : null;

    /// <summary>Times of speed add up, and are shown in two rounds.</summary>
    static FlyBeanDevouredInfo Prop(FlyBeanConfigInfo kind, double endTime, float seconds)
    {
        // A Param5 of 12 gives a limit of 12 and rounds of 6. Other kinds carry -1 in both.
        float limit = kind.Id == Speed ? LocalResources.SkillTable.Get(kind.SkillID).Param5 : -1;
        return new()
        {
            config = kind, endTime = endTime, startTime = endTime - seconds, roundMaxLimit = limit, singleRound = kind.Id == Speed
                ? limit / 2 : -1
        };
    }

    /// <summary>True once in a player's life for each kind.</summary>
    static bool ShownTip(uint slitherID, int typeId)
    {
        string key = $"{LocalDataCenter.MyRoleID}_Props_{typeId}_TipHasShown";
        // Asking also marks the tip as shown, so call this only when the prop is about to be
        // displayed.
        if (slitherID != Scene?.PlayerID || Store.Get(key, 0) >= 1) return false;
        Store.Set(key, 1);
        return true;
    }

    void ShowStored(uint slitherID)
    {
        // The list leaves the store as a whole, so nothing is shown twice. Props that ended
        // meanwhile are dropped.
        if (!m_SlitherFlyBeanDevouredLookup.Remove(slitherID, out List<FlyBeanDevouredInfo>? stored)) return;
        foreach (FlyBeanDevouredInfo prop in stored)
            if (prop.endTime > Clock.RealTime) AddToPropsItemGroup(slitherID, prop, showTip: false);
    }

    void CachePropsItem(uint slitherID, FlyBeanDevouredInfo prop)
    {
        if (!m_SlitherFlyBeanDevouredLookup.TryGetValue(slitherID, out List<FlyBeanDevouredInfo>? stored))
            m_SlitherFlyBeanDevouredLookup[slitherID] = stored = [];
        // Backwards, so that a removal doesn't shift entries still to be checked.
        for (int i = stored.Count - 1; i >= 0; i--)
            if (stored[i].config == prop.config) stored.RemoveAt(i);
        stored.Add(prop);
    }

    void AddToPropsItemGroup(uint slitherID, FlyBeanDevouredInfo prop, bool showTip)
    {
        if (GroupOf(slitherID) is not { } group)
        {
            m_SlitherPropsItemGroupLookup[slitherID] = group = m_Pool.TryDequeue(out InGamePropsItemGroup? parked) ? parked : m_ItemGroupPrefab.Copy(Owner);
            // A parked group hangs below m_PoolRoot and has to come back to this object, whose
            // space UpdateItem places it in.
            group.Owner.SetParent(Owner, keepWorldPlacement: false);
        }
        group.Add(prop, showTip, slitherID);
    }

    void RecyclePropsItemGroup(uint slitherID)
    {
        // Snakes without a group are passed over, so callers needn't check. The group is emptied
        // before it is parked, as the next snake gets it as it is.
        if (!m_SlitherPropsItemGroupLookup.Remove(slitherID, out InGamePropsItemGroup? group)) return;
        group.Reset();
        group.Owner.SetParent(m_PoolRoot, keepWorldPlacement: false);
        m_Pool.Enqueue(group);
    }

    void UpdateItem(Slither snake)
    {
        if (GroupOf(snake.ID) is not { } group || !HeadAnchor.HasHead(snake) || PlayerCamera.Inst?.Camera is not { } camera) return;
        group.Owner.AnchoredPosition = HeadAnchor.Place(Owner, camera, snake, m_Offset, widthOffset: -.5f)
            - new Vector2(0, InGameNameUI.IsAbove(snake) ? 0 : m_NameHeight);
    }
}

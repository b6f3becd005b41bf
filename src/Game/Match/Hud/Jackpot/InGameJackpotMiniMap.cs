/*
 * Keeps the map's marks in step with three sources: each map sync places the other snakes and the
 * multipliers, each frame moves the player's own mark, and single messages remove an eaten bean or
 * mark a death. Marks are kept by id in two dictionaries, so a sync reuses what an earlier one
 * made. A snake that drops out of a sync only has its mark hidden, while a multiplier's mark is
 * destroyed.
 */
using GameMessages;

namespace Game;

/// <summary>The map of a jackpot: the other contestants by their places, the wild snakes, and the multipliers. Marks hang on its upper left corner.</summary>
public class InGameJackpotMiniMap : GameNetBehaviour
{
    /// <summary>A mark that has further to go, squared, jumps.</summary>
    const float c_Jump = 300;
    /// <summary>
    /// Seconds of a glide, and the size of the mark in first place.
    /// </summary>
    const float c_Glide = 1, c_LeaderScale = 1.2f;

    public SceneObject m_PlayerIndicator, m_PlayerDeathIndicator;

    /// <summary>Templates: one with a picture for each place, and one for all who are not of the contest.</summary>
    public UIStateImage m_ContestantIndicator;
    public SceneObject? m_ParticipantIndicator;
    public InGameRankingNetBehaviour m_RankingNet;

    /// <summary>Raised with the number of multipliers that have just appeared.</summary>
    public Signal<int> onFreshMultiplierEmerge = new();

    readonly Dictionary<uint, SceneObject?> m_Snakes = [], m_MultiplierIndLookup = [];

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        // Until the own name record is known, the team to compare with is missing and the whole
        // sync is dropped.
        if (InGameSceneMP.Inst is not { PlayerNameInfo: { } own } scene) return;
        MiniSlitherInfo[] snakes = msg.slithers ?? [];
        foreach ((uint id, SceneObject? mark) in m_Snakes) mark?.SetActive(Array.Exists(snakes, snake => snake.id == id));
        // The own snake gets no mark here, since OnFrame moves its own one. A snake whose name has
        // not arrived is left for a later sync.
        foreach (MiniSlitherInfo snake in snakes)
            if (snake.id != own.id && scene.GetNameInfo(snake.id) is { } name) ShowSnake(snake, name.teamOrderID == own.teamOrderID);
        ShowMultipliers(msg.flyBeans ?? [], own.teamOrderID);
    }

    public override void OnFlyBeanDevoured(RpcFlyBeanDevoured msg) => Forget(msg.flyBeanID);

    public override void OnRpcKiller(RpcKiller msg) => InGameMiniMap.MarkDeath(m_PlayerDeathIndicator, m_PlayerIndicator);

    protected override void OnFrame()
    {
        if (PlayerController.Inst?.SlitherBody is not { m_Head: { } head } body) return;
        m_PlayerIndicator.SetActive(!body.Dead);
        (m_PlayerIndicator.AnchoredPosition, m_PlayerIndicator.Rotation) = (PointOf(head.Position.AsVector2()), head.Rotation);
    }

    Vector2 PointOf(Vector2 worldPos) => InGameMiniMap.GetMiniMapPosition(worldPos, Owner);

    SceneObject? CreateIndicator(SceneObject? template, Vector2 worldPos)
    {
        // Without a template the result is null. Callers store that null too, so the id counts as
        // handled and is not tried again.
        SceneObject? mark = template?.Copy(Owner);
        mark?.AnchoredPosition = PointOf(worldPos);
        // Each copy joins the same parent, so the own mark is moved behind it again to stay last.
        SiblingOrder.SetAsLastSibling(m_PlayerIndicator);
        return mark;
    }

    void ShowSnake(MiniSlitherInfo snake, bool contends)
    {
        // The template is chosen only when the id is first seen; later syncs just move the mark.
        if (!m_Snakes.TryGetValue(snake.id, out SceneObject? mark))
            m_Snakes[snake.id] = mark = CreateIndicator(contends ? m_ContestantIndicator.Owner : m_ParticipantIndicator, snake.head);
        if (mark == null) return;
        Vector2 point = PointOf(snake.head);
        // An unfinished glide would go on pulling the mark towards its old goal.
        mark.KillTweens();
        // With 300 as the square, a step of 17 (289) glides and one of 18 (324) jumps.
        if (Vector2.DistanceSquared(mark.AnchoredPosition, point) > c_Jump) mark.AnchoredPosition = point;
        else mark.MoveTo(point, c_Glide).Ease(Ease.Linear);
        if (!contends) return;
        // Counted from 0, so the leader has picture 0 and the larger scale. Who isn't ranked gives
        // -1 and keeps the last picture at normal scale.
        int place = m_RankingNet.sortedRankInfo.FindIndex(rank => rank.id == snake.id);
        if (place >= 0) mark.Get<UIStateImage>()!.State = place;
        mark.Scale = new Vector3(place == 0 ? c_LeaderScale : 1);
    }

    void ShowMultipliers(MiniFlyBeanInfo[] beans, int contest)
    {
        // One may have been eaten while the link was broken.
        foreach (uint id in m_MultiplierIndLookup.Keys)
            if (!Array.Exists(beans, bean => bean.id == id)) Forget(id);
        int fresh = 0;
        foreach (MiniFlyBeanInfo bean in beans)
        {
            // Beans already marked are passed over, so only new ones count towards the signal.
            if (bean.teamOrderId != contest || m_MultiplierIndLookup.ContainsKey(bean.id)) continue;
            if (LocalResources.FlyBeanTypeConfigTable.Find(bean.type) is not { IsMultiplier: true } row) continue;
            m_MultiplierIndLookup[bean.id] = CreateIndicator(PrefabSource.Inst.FindPrefab(row.MiniMapPrefabName), bean.position);
            fresh++;
        }
        if (fresh > 0) onFreshMultiplierEmerge.Raise(fresh);
    }

    /// <summary>
    /// Also called while the keys are being enumerated, which a dictionary allows for removals but
    /// not for additions. An id without a mark is ignored.
    /// </summary>
    void Forget(uint beanID)
    {
        if (m_MultiplierIndLookup.Remove(beanID, out SceneObject? mark)) mark?.Destroy();
    }
}

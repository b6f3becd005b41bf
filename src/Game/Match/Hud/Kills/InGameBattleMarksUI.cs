using GameMessages;

namespace Game;

/// <summary>Marks the snakes in view that have killed many, and the one that last killed the player. Official matches have no marks.</summary>
public class InGameBattleMarksUI : GameNetBehaviour, IHudExample
{
    /// <summary>From the head to the mark, in units of the arena, and further down for each unit of the snake's width.</summary>
    public Vector2 m_Offset = new(0, -1);
    public float m_HeadScaleOffset = 0.5f;
    public SceneObject m_AnchorRoot;
    public InGameBattleMarksItem m_MarksItemPrefab;

    readonly Dictionary<uint, InGameBattleMarksItem> m_MarkItemDict = [];
    readonly Queue<InGameBattleMarksItem> m_Pool = [];
    readonly List<uint> m_PrevSlithersID = [];

    /// <summary>Everybody's kills as the map last told them, also of who is out of sight: the team's panel shows those of the mates.</summary>
    public Dictionary<uint, int> KillCountCache { get; } = [];

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        if (InGameScene.Inst is not { } scene) return;
        foreach (MiniSlitherInfo info in msg.slithers ?? [])
            KillCountCache[info.id] = info.id == scene.PlayerID && scene.FindSlither(info.id) is { } own ? own.TotalKill : info.totalKill;
    }

    public InGameBattleMarksItem GetActiveItem(uint slitherID)
    {
        if (m_MarkItemDict.TryGetValue(slitherID, out InGameBattleMarksItem? mark)) return mark;
        if (!m_Pool.TryDequeue(out mark)) mark = m_MarksItemPrefab.Copy(m_AnchorRoot);
        mark.Owner.SetActive(true);
        return m_MarkItemDict[slitherID] = mark;
    }

    public void Recycle(InGameBattleMarksItem item)
    {
        if (!m_MarkItemDict.Remove(item.ID)) return;
        item.Hide();
        m_Pool.Enqueue(item);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_MarksItemPrefab.Owner.SetActive(false);
        if (GameRuntimeMP.IsOfficialMatch) Owner.SetActive(false);
    }

    // After the camera has moved.
    protected override void OnLateFrame()
    {
        if (InGameScene.Inst is not { } scene || PlayerCamera.Inst?.Camera is not { } camera) return;
        foreach (uint id in m_PrevSlithersID)
            if (scene.FindSlither(id) == null || !IsEnemy(scene, id) && Kills(scene, id) < InGameBattleMarksItem.KillsPerLevel) Recycle(m_MarkItemDict[id]);
        m_PrevSlithersID.Clear();
        foreach (Slither snake in scene.Slithers)
        {
            (int kills, bool enemy) = (Kills(scene, snake.ID), IsEnemy(scene, snake.ID));
            if (kills < InGameBattleMarksItem.KillsPerLevel && !enemy) continue;
            InGameBattleMarksItem mark = GetActiveItem(snake.ID);
            mark.Show(snake.ID);
            mark.SetSerialKillSigns(kills);
            if (enemy) mark.MarkEnemy();
            else mark.ClearEnemy();
            mark.Owner.AnchoredPosition = HeadAnchor.Place(m_AnchorRoot, camera, snake, m_Offset, m_HeadScaleOffset);
            m_PrevSlithersID.Add(snake.ID);
        }
    }

    int Kills(InGameScene scene, uint id) => id == scene.PlayerID ? scene.PlayerInfo?.totalKillCount ?? 0 : KillCountCache.GetValueOrDefault(id);

    static bool IsEnemy(InGameScene scene, uint id) => id != 0 && id != scene.PlayerID && id == InGameSceneMP.Inst?.EnemyID;

    void IExample.ShowExample()
    {
        for (int level = 0; level < m_MarksItemPrefab.m_Sword.m_Sprites.Count; level++)
        {
            InGameBattleMarksItem mark = GetActiveItem((uint)level + 1);
            mark.SetSerialKillSigns((level + 1) * InGameBattleMarksItem.KillsPerLevel);
            if (level == 0) mark.MarkEnemy();
            mark.Owner.AnchoredPosition = new Vector2(level * 110 - 550, -200);
        }
    }
}

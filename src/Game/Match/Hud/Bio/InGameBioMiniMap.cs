/*
 * Draws the last map message as marks and discs, which are copied from templates when more are
 * needed and otherwise reused. The message is kept because names arrive separately and decide who
 * is drawn as a ghost, so a name message draws the same map again.
 */
using GameMessages;

namespace Game;

/// <summary>The map of biohazard: both sides, the boss, and the fumes.</summary>
public class InGameBioMiniMap : InGameBattleRoyaleMiniMap
{
    /// <summary>A survivor's mark has a second state, for a ghost.</summary>
    public SceneObject m_BlueTemplate, m_RedTemplate, m_BossTemplate;
    public InGameAreaMesh m_AreaTemplate;

    readonly List<SceneObject> m_BlueList = [], m_RedList = [], m_BossList = [];
    readonly List<InGameAreaMesh> m_AreaList = [];
    /// <summary>
    /// Filled while drawing, so that a call, which carries only a role's id, finds the mark to show
    /// it on. The own snake isn't in here; its calls use m_Player.
    /// </summary>
    readonly Dictionary<uint, SceneObject> m_ID2Target = [];
    RpcMiniMapSync? m_LastMsg;

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        m_LastMsg = msg;
        Draw();
    }

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(Draw);

    public override void OnRpcTeamBRCommandSync(RpcTeamBRCommandSync msg)
    {
        if (GameRuntimeMP.IsBioTeamMate(msg.roleID)
            && (msg.roleID == InGameSceneMP.Inst?.PlayerID ? m_Player : m_ID2Target.GetValueOrDefault(msg.roleID)) is { } mark) ShowCall(mark);
    }

    protected override void CheckIsInProtectedArea(Vector2 head) { }

    void Draw()
    {
        // Without the own id the own snake couldn't be left out of the marks.
        if (m_LastMsg is not { } map || InGameSceneMP.Inst is not { PlayerID: not 0 } scene) return;
        // Bosses come in the red list too and are told apart by totalKill: 1 or more is a boss, 0
        // a common red snake.
        Mark(m_BossList, m_BossTemplate, map.slithersRed?.Where(static snake => snake.totalKill >= 1), scene);
        Mark(m_RedList, m_RedTemplate, map.slithersRed?.Where(static snake => snake.totalKill < 1), scene);
        Mark(m_BlueList, m_BlueTemplate, map.slithersGreen, scene);
        MiniSlitherInfo[] areas = map.slithersYellow ?? [];
        float half = m_Map.Size.X / 2;
        while (m_AreaList.Count < areas.Length)
        {
            m_AreaList.Add(m_AreaTemplate.Copy(m_AreaTemplate.Owner.Parent));
            m_AreaList[^1].InitMesh(half, 0, new Vector2(half));
        }
        // For an area totalKill holds the radius in arena units. With half = 100 and an arena
        // radius of 500, a value of 50 gives a disc of radius 10.
        foreach ((int i, InGameAreaMesh disc) in m_AreaList.Index())
            if (i < areas.Length) disc.ShowDisc(GetMiniMapPositionForMesh(areas[i].head, m_Map), areas[i].totalKill * half / scene.Radius);
            else disc.Owner.SetActive(false);
    }

    void Mark(List<SceneObject> marks, SceneObject template, IEnumerable<MiniSlitherInfo>? snakes, InGameSceneMP scene)
    {
        int shown = 0;
        foreach (MiniSlitherInfo snake in snakes ?? [])
        {
            if (snake.id == scene.PlayerID) continue;
            if (shown == marks.Count) marks.Add(template.Copy(template.Parent));
            SceneObject mark = m_ID2Target[snake.id] = marks[shown++];
            Place(mark, snake.head);
            bool ghost = scene.GetNameInfo(snake.id) is { } name && Survival.Of(name) == Survival.Ghost;
            mark.Get<UIStateImage>()?.By<Mate>().State = ghost ? Mate.Ghost : Mate.Alive;
        }
        // Marks left over from a fuller map are hidden and kept: with five marks and three snakes,
        // those at 3 and 4.
        for (int i = shown; i < marks.Count; i++) marks[i].SetActive(false);
    }
}

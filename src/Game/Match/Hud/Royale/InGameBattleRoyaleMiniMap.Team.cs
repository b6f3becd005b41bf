/*
 * Shows the rest of the team on the map. OnMiniMapSync renews the marks, the ghost flags and the
 * supply boxes with each message, and UpdateGhostArrows turns the flags into arrows frame by
 * frame. OnRpcTeamBRCommandSync plays an effect on the caller's mark. SlotOf gives the index that
 * marks, states and ghost arrays share, and copies of boxes and effects are used again before new
 * ones are made.
 */
using GameMessages;
using static Game.InGameGuideArrowUI;

namespace Game;

// In a team: the mates and their ghosts, the boxes that any of them sees, and their calls.
public partial class InGameBattleRoyaleMiniMap
{
    public enum Mate { Alive, Ghost }

    const int c_TeamSize = 3, c_SupplyBox = 200;

    /// <summary>By the place in the team.</summary>
    public SceneObject[] m_TeamMems = [];
    public UIState<Mate>[] m_TeamMemsState = [];

    /// <summary>A command and a call for help. Those of others are copies of them.</summary>
    public Particles m_CmdPS, m_SosPS;
    public SceneObject m_SupplyBoxTemplate;

    /// <summary>From a snake's view size to half the side of the square in which it finds boxes.</summary>
    public float m_ViewToMiniFactor = 1;

    readonly List<SceneObject> m_SupplyBoxList = [];
    readonly List<Particles> m_CmdPSList = [], m_SosPSList = [];
    /// <summary>
    /// The flags of the latest message, and those that UpdateGhostArrows saw in the frame before.
    /// </summary>
    readonly bool[] ghostsState = new bool[c_TeamSize], ghostsLtState = new bool[c_TeamSize];
    readonly Vector2[] m_SlithersPos = new Vector2[c_TeamSize];

    public override void OnMiniMapSync(RpcMiniMapSync msg)
    {
        if (!GameRuntimeMP.TeamBattleRoyaleMode || InGameSceneMP.Inst is not { } scene) return;
        Span<bool> used = stackalloc bool[m_TeamMems.Length];
        // A mate that this message leaves out must lose its flag, or its arrow would go on
        // pointing at an old place.
        Array.Clear(ghostsState);
        foreach (MiniSlitherInfo mate in msg.slithers ?? [])
        {
            if (mate.id == scene.PlayerID || scene.GetNameInfo(mate.id) is not { } name) continue;
            int state = Survival.Of(name), slot = SlotOf(name);
            // As uint, a negative slot becomes a huge number, so one comparison rejects both ends:
            // -1 turns into 4294967295.
            if (state == Survival.Out || (uint)slot >= m_TeamMems.Length) continue;
            used[slot] = true;
            m_TeamMemsState[slot].State = state == Survival.Ghost ? Mate.Ghost : Mate.Alive;
            Place(m_TeamMems[slot], mate.head);
            // The ghost arrays hold c_TeamSize entries, while m_TeamMems may be longer, hence the
            // second bound.
            if (state == Survival.Ghost && slot < c_TeamSize) (ghostsState[slot], m_SlithersPos[slot]) = (true, mate.head);
        }
        for (int slot = 0; slot < used.Length; slot++) m_TeamMems[slot].SetActive(used[slot]);
        ShowSupplyBoxes(msg, scene);
    }

    public override void OnRpcTeamBRCommandSync(RpcTeamBRCommandSync msg)
    {
        if (!GameRuntimeMP.TeamBattleRoyaleMode || InGameSceneMP.Inst is not { } scene || scene.GetNameInfo(msg.roleID) is not { } name) return;
        // The own call goes to the own mark, which has no slot. A slot outside the array gives
        // null, and the call is dropped.
        if ((msg.roleID == scene.PlayerID ? m_Player : m_TeamMems.ElementAtOrDefault(SlotOf(name))) is not { } mark) return;
        // The own call for help is not played here; ShowSosPSSelf plays that on the originals.
        if (msg.wordID != InGameTeamBRCommand.SosID) ShowCall(mark);
        else if (msg.roleID != LocalDataCenter.MyRoleID) TryShowPS(m_SosPS, m_SosPSList, mark);
    }

    public void ShowSosPSSelf()
    {
        Play(m_SosPS);
        Play(m_CmdPS);
    }

    protected void ShowCall(SceneObject mark) => TryShowPS(m_CmdPS, m_CmdPSList, mark);

    /// <summary>
    /// The order counts from 1 and slots from 0: order 3 is slot 2.
    /// </summary>
    static int SlotOf(NameInfo name) => name.GetReservedValue((int)ParamKey.OrderID, 1) - 1;

    static void TryShowPS(Particles effect, List<Particles> copies, SceneObject mark)
    {
        // A copy that has finished is moved to the new mark. The list grows only when all its
        // copies are still playing.
        Particles? copy = copies.Find(static copy => !copy.Playing);
        if (copy == null) copies.Add(copy = effect.Copy(mark));
        copy.Owner.SetParent(mark, keepWorldPlacement: false);
        copy.Owner.LocalPosition = Vector3.Zero;
        Play(copy);
    }

    static void Play(Particles effect)
    {
        effect.Owner.SetActive(true);
        effect.Restart();
    }

    /// <summary>The second list has the width of each mate in its x.</summary>
    void ShowSupplyBoxes(RpcMiniMapSync msg, InGameScene scene)
    {
        int shown = 0;
        foreach (MiniFlyBeanInfo box in msg.flyBeans ?? [])
        {
            // Zip pairs each snake with the entry at the same index of slithersRed, so both lists
            // must keep one order. If either is missing, no box is shown.
            if (box.type != c_SupplyBox || !(msg.slithers ?? []).Zip(msg.slithersRed ?? [])
                .Any(mate => Sees(mate.First.head, mate.Second.head.X, box.position))) continue;
            // All copies so far are taken once shown reaches the count, so one more is made.
            if (shown == m_SupplyBoxList.Count) m_SupplyBoxList.Add(m_SupplyBoxTemplate.Copy(m_Map));
            Place(m_SupplyBoxList[shown++], box.position);
        }
        for (int i = shown; i < m_SupplyBoxList.Count; i++) m_SupplyBoxList[i].SetActive(false);

        // The larger of the two offsets decides, which makes the field a square: with a reach of
        // 20, a box 15 across and 19 up is seen, one 21 across is not.
        bool Sees(Vector2 head, float width, Vector2 place) =>
            Math.Max(Math.Abs(head.X - place.X), Math.Abs(head.Y - place.Y)) <= scene.m_WidthToView.Evaluate(width) * m_ViewToMiniFactor;
    }

    void UpdateGhostArrows()
    {
        for (int slot = 0; slot < c_TeamSize; slot++)
        {
            // An arrow starts in the second frame of a ghost and ends in the first frame after it.
            // The arrow types must follow one another in slot order.
            if (ghostsLtState[slot] && ghostsState[slot]) PointArrow(ArrowType.TBGhost1 + slot, m_SlithersPos[slot]);
            else if (ghostsLtState[slot]) FinishArrow(ArrowType.TBGhost1 + slot);
            ghostsLtState[slot] = ghostsState[slot];
        }
    }
}

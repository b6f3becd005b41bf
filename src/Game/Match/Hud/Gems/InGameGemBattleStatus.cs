/*
 * Lists the members of the player's team with their gems, one to a row. A name sync schedules
 * Draw, which walks AllNames, fills rows from the top through SetStatusInfo and hides those left
 * over. Without a scene or the player's own name info, the rows stay as they were.
 */
using GameMessages;

namespace Game;

/// <summary>The own team, and the gems that each of it carries.</summary>
public class InGameGemBattleStatus : GameNetBehaviour
{
    public enum Gems { Unknown, Count }

    [Serializable]
    public class TeamStatus
    {
        public SceneObject m_Status;

        public UIState<Gems> m_State;
        public Text m_Name, m_KillCount;

        /// <summary>The first picture is the player's own.</summary>
        public UIStateImage m_Frame;
        public UIOrderIcon? m_Order;
    }

    public TeamStatus[] m_TeamMembers = [];

    /// <summary>The player's own, then that of mates.</summary>
    public Color[] m_NameColor = [];

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(Draw);

    /// <summary>
    /// A null nameInfo shows 0 gems. The row must lie within m_TeamMembers.
    /// </summary>
    public void SetStatusInfo(int row, NameInfo? nameInfo)
    {
        m_TeamMembers[row].m_State.State = Gems.Count;
        m_TeamMembers[row].m_KillCount.Value = NumberText.Of(nameInfo?.GetReservedValue((int)ParamKey.GemCount, 0) ?? 0);
    }

    void Draw()
    {
        if (InGameSceneMP.Inst is not { PlayerNameInfo: { } own } scene) return;
        int used = 0;
        foreach (NameInfo name in scene.AllNames.Values)
        {
            // Members beyond the last row are skipped. Rows follow the order of AllNames, so the
            // player's own is not moved to the top.
            if (name.teamOrderID != own.teamOrderID || used == m_TeamMembers.Length) continue;
            TeamStatus row = m_TeamMembers[used];
            // Also the index into m_NameColor, which therefore needs two entries.
            int look = name.id == own.id ? 0 : 1;
            row.m_Name.Value = name.name;
            row.m_Name.Color = m_NameColor[look];
            row.m_KillCount.Color = m_NameColor[look];
            row.m_Frame.State = look;
            SetStatusInfo(used, name);
            // The own row passes 0 as its first value; a mate of team 3 in the second row gives
            // SetOrder(3, 2).
            row.m_Order?.SetOrder(look * own.teamOrderID, used + 1);
            used++;
        }
        for (int i = 0; i < m_TeamMembers.Length; i++) m_TeamMembers[i].m_Status.SetActive(i < used);
    }
}

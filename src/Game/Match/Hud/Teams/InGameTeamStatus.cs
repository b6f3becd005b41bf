using GameMessages;

namespace Game;

/// <summary>The team of a battle royale, a slot for each member.</summary>
public class InGameTeamStatus : GameNetBehaviour, IHudExample
{
    /// <summary>Knows the kills; without one the HUD's is taken.</summary>
    public InGameBattleMarksUI? m_BattleMarksUI;

    /// <summary>By the members' numbers.</summary>
    public List<InGameTeamStatusSlot> m_TeamMembers = [];

    bool m_IsNameInfoDirty, m_IsKillCountDirty;

    public override void OnMiniMapSync(RpcMiniMapSync msg) => m_IsKillCountDirty = true;

    public override void OnNameSync(RpcNameSync msg) => m_IsNameInfoDirty = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_BattleMarksUI ??= Owner.Parent?.GetBelow<InGameBattleMarksUI>();
        foreach (InGameTeamStatusSlot slot in m_TeamMembers) slot.Owner.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (!m_IsNameInfoDirty && !m_IsKillCountDirty) return;
        foreach ((uint roleID, TeamMemInfo member) in GameRuntimeMP.TeamMemDict)
        {
            if (member.orderID < 1 || member.orderID > m_TeamMembers.Count) continue;
            InGameTeamStatusSlot slot = m_TeamMembers[member.orderID - 1];
            slot.m_Name.Value = member.name;
            slot.Owner.SetActive(true);
            if (InGameSceneMP.Inst?.GetNameInfo(roleID) is not { } name) continue;
            if (m_IsNameInfoDirty) slot.SetStatusInfo(name);
            if (m_IsKillCountDirty && m_BattleMarksUI != null && m_BattleMarksUI.KillCountCache.TryGetValue(roleID, out int kills))
                slot.m_KillCount.Value = NumberText.Of(kills);
        }
        m_IsNameInfoDirty = m_IsKillCountDirty = false;
    }

    /// <summary>One of each state.</summary>
    void IExample.ShowExample()
    {
        const int GhostSeconds = 30;
        foreach ((int state, InGameTeamStatusSlot slot) in m_TeamMembers.Index())
        {
            slot.Owner.SetActive(true);
            slot.m_Head.SetInfo(LocalDataCenter.MyHeadInfo);
            slot.m_Name.Value = LocalResources.RandomNameTable[state].Name;
            slot.SetState(state, GhostSeconds, UtcTimeStamp.Now + GhostSeconds * 2 / 3);
        }
    }
}

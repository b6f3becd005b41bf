using GameMessages;

namespace Game;

/// <summary>The team of a battle royale, a slot for each member.</summary>
public class InGameTeamStatus : GameNetBehaviour, IHudExample
{
    /// <summary>Knows the kills; without one the HUD's is taken.</summary>
    public InGameBattleMarksUI? m_BattleMarksUI;

    /// <summary>By the members' numbers.</summary>
    public List<InGameTeamStatusSlot> m_TeamMembers = [];

    public override void OnMiniMapSync(RpcMiniMapSync msg) => this.DrawSoon(Draw);

    public override void OnNameSync(RpcNameSync msg) => this.DrawSoon(Draw);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_BattleMarksUI ??= Owner.Parent?.GetBelow<InGameBattleMarksUI>();
        foreach (InGameTeamStatusSlot slot in m_TeamMembers) slot.Owner.SetActive(false);
    }

    void Draw()
    {
        foreach ((uint roleID, TeamMemInfo member) in GameRuntimeMP.TeamMemDict)
        {
            if (member.orderID < 1 || member.orderID > m_TeamMembers.Count) continue;
            InGameTeamStatusSlot slot = m_TeamMembers[member.orderID - 1];
            slot.m_Name.Value = member.name;
            slot.Owner.SetActive(true);
            if (InGameSceneMP.Inst?.GetNameInfo(roleID) is not { } name) continue;
            slot.SetStatusInfo(name);
            if (m_BattleMarksUI != null && m_BattleMarksUI.KillCountCache.TryGetValue(roleID, out int kills))
                slot.m_KillCount.Value = NumberText.Of(kills);
        }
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

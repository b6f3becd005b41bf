/*
 * Sorts the players of a team match into tabs and, after a death, moves the spectator to the first
 * member of the watched player's team. Opening the panel only selects a tab; the member list fills
 * itself when it is enabled, through the panel above it. Members come from the minimap's last team
 * record, so without one the lists are empty and no automatic switch happens.
 */
using GameMessages;

namespace Game;

/// <summary>Offers the spectator of a team match all players, with a tab for each team.</summary>
public class InGameTeamSwitchPanel : WitnessSwitch
{
    const int c_Teams = 3;

    public UITabPage m_Tabs;

    protected override bool FitsMode => GameRuntimeMP.Has(Trait.Switch);

    static int WatchedTeam => InGameSceneMP.Inst?.PlayerNameInfo?.teamOrderID ?? 0;

    /// <summary>As of the last map, the captain first.</summary>
    public static IEnumerable<uint> MembersOf(int teamOrder)
    {
        RpcMiniMapSync? map = InGameMiniMap.Inst?.GetTeamInfo();
        return (teamOrder switch { 1 => map?.slithersRed, 2 => map?.slithersGreen, 3 => map?.slithersYellow, _ => null } ?? [])
            .Select(static member => member.id);
    }

    public static uint FindCurLeaderRoleID() => MembersOf(WatchedTeam).FirstOrDefault();

    protected override void OnStart()
    {
        // Tabs count from 0 but teams from 1, hence i + 1; buttons after the third keep their
        // labels.
        foreach ((int i, UITabButton tab) in m_Tabs.m_Buttons.Take(c_Teams).Index())
            foreach (Text label in tab.Owner.GetAllBelow<Text>(inactiveToo: true)) label.Value = LocalResources.TeamLocalTable.Find(i + 1)?.Name;
        base.OnStart();
    }

    /// <summary>
    /// Team 3 opens tab 2; an unknown team, 0, would give -1 and is clamped to the first tab.
    /// </summary>
    protected override void RefreshPanel() => m_Tabs.SetSelectedTabIndex(Math.Clamp(WatchedTeam - 1, 0, c_Teams - 1));

    protected override void OnWitnessPlayerDead()
    {
        if (GameRuntimeMP.AutoSwitchWitnessOn) this.After(AutoSwitchDelay, OnAutoSwitchWitness);
    }

    protected override void OnAutoSwitchWitness()
    {
        uint captain = FindCurLeaderRoleID();
        // Stays put if the team has no known members or its captain is the one already watched.
        if (captain != 0 && captain != WitnessRoleID) SwitchWitness(captain);
    }
}

/// <summary>The players of one team, listed anew whenever its tab is shown.</summary>
public class InGameTeamMemberList : Component
{
    public Team m_Team;

    protected override void OnEnabled() => Owner.GetAbove<InGameTeamSwitchPanel>()?.Fill(Owner, InGameTeamSwitchPanel.MembersOf((int)m_Team));
}

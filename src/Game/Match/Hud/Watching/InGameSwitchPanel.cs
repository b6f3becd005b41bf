/*
 * Keeps the newest ranking so that a spectator can pick a leader, and moves them on when the
 * watched player dies. The list is built when the base class opens it, from the ranking held at
 * that moment. A death starts a delayed switch, unless another player has been asked for and is
 * not yet shown.
 */
using GameMessages;

namespace Game;

/// <summary>Where everybody plays alone: offers a spectator the leaders, and the player for whom they came.</summary>
public class InGameSwitchPanel : WitnessSwitch
{
    /// <summary>How many of the leaders.</summary>
    public int m_SwitchCount = 3;

    RpcRankSync? m_GameRanks;
    uint m_SwitchRoleID;

    protected override bool FitsMode => GameRuntimeMP.Has(Trait.Switch) && !GameRuntimeMP.IsPlayWithTeam;

    IEnumerable<uint> Leaders => (m_GameRanks?.topRanks ?? []).Select(static rank => rank.id).Where(static id => InGameSceneMP.Inst?.IsNpc(id) == false);

    public override void OnRankSync(RpcRankSync msg) => m_GameRanks = msg;

    public override void SwitchWitness(uint roleID)
    {
        m_SwitchRoleID = roleID;
        base.SwitchWitness(roleID);
    }

    protected override void RefreshPanel()
    {
        uint initial = InGameWitnessUI.InitalWitnessRoleID;
        // The initial player is left out before the count is taken, so they use up no place. With
        // a count of 3, leaders 5, 8, 9, 4, initial 8 and watched 9, the ids are 5, 9, 4, 8.
        Fill(m_SwitchPanel, Leaders.Where(id => id != initial && HasName(id)).Take(m_SwitchCount).Append(WitnessRoleID).Append(initial).Distinct());

        static bool HasName(uint id)
        {
            if (InGameSceneMP.Inst?.GetNameInfo(id) != null) return true;
            Debugger.LogError($"InGameSwitchPanel Cannot find roleID={id}");
            return false;
        }
    }

    protected override void OnWitnessPlayerRespawn()
    {
        base.OnWitnessPlayerRespawn();
        // Whoever is watched now counts as the chosen one, so that their death passes the check in
        // OnWitnessPlayerDead.
        m_SwitchRoleID = WitnessRoleID;
    }

    protected override void OnWitnessPlayerDead()
    {
        // Asking for another player ends the old one's snake too.
        if (GameRuntimeMP.AutoSwitchWitnessOn && WitnessRoleID == m_SwitchRoleID && !this.IsWaiting(OnAutoSwitchWitness))
            this.After(AutoSwitchDelay, OnAutoSwitchWitness);
    }

    protected override void OnAutoSwitchWitness()
    {
        if (m_GameRanks == null) return;
        // The initial player comes last, as a fallback; 0 means that there is nobody else to
        // switch to.
        uint next = Leaders.Append(InGameWitnessUI.InitalWitnessRoleID).FirstOrDefault(static id => id != WitnessRoleID);
        if (next != 0) SwitchWitness(next);
    }
}

/*
 * Mirrors the watched player's skills from server messages and sends the request for another
 * player. Skill messages fill the slots and the counter, while name and respawn messages decide
 * which slots show the strengthening effect. The object is active only in witness mode, and the
 * button only where the mode allows switching.
 */
using GameMessages;

namespace Game;

/// <summary>Shows the spectator of a battle royale the watched player's skills, and lets them ask for another player.</summary>
public class InGameWitnessInBattleRoyale : GameNetBehaviour
{
    const float c_SwitchPause = 2;

    public InGameActiveSkillItem[] m_SkillItems;
    public Text m_TotalSkillCountTxt;
    public UINumberGrow m_MaxSkillCount;
    public Button m_SwitchWitnessButton;

    int m_LastMaxSkillCount;

    /// <summary>The server chooses whom.</summary>
    public void OnSwitchOther()
    {
        GameNetManager.Inst?.Send(new CmdSwitchWitness());
        // Locked for two seconds whether or not an answer comes, so that quick clicks don't send a
        // request each.
        m_SwitchWitnessButton.Interactable = false;
        this.After(c_SwitchPause, () => m_SwitchWitnessButton.Interactable = true);
    }

    public override void OnActiveSkillsSync(RpcActiveSkillsSync msg)
    {
        if (!GameRuntimeMP.WitnessMode) return;
        int[] skills = msg.skillIDs ?? [];
        for (int i = 0; i < m_SkillItems.Length; i++)
        {
            if (i < skills.Length) m_SkillItems[i].SetInfo(null, skills[i]);
            else m_SkillItems[i].Clear();
            // Filled slots and open sockets are separate: with 2 skills and a maximum of 4, slots
            // 2 and 3 are empty but visible, and later ones are hidden.
            m_SkillItems[i].m_Socket.SetActive(i < msg.maxSkillNum);
        }
        m_TotalSkillCountTxt.Value = $"{skills.Length}/";
        if (msg.maxSkillNum == m_LastMaxSkillCount) return;
        // Zero means that no maximum was shown yet, so the first one is set directly and only
        // later changes grow: 0 to 4 is set, 4 to 6 grows.
        if (m_LastMaxSkillCount == 0) m_MaxSkillCount.SetNumberPure(msg.maxSkillNum);
        else m_MaxSkillCount.GrowTo(msg.maxSkillNum);
        m_LastMaxSkillCount = msg.maxSkillNum;
    }

    public override void OnNameSync(RpcNameSync msg)
    {
        // The message may leave out the watched player; the search then gives null, and the
        // effects stay as they are.
        if (GameRuntimeMP.WitnessMode) UpdateStrengEff(Array.Find(msg.names ?? [], static name => name.id == WitnessSwitch.WitnessRoleID));
    }

    public override void OnReSpawn(RpcReSpawn msg) => UpdateStrengEff(msg.playerNameInfo);

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (InGameActiveSkillItem item in m_SkillItems) item.Clear();
        Owner.SetActive(GameRuntimeMP.WitnessMode);
        m_SwitchWitnessButton.Owner.SetActive(GameRuntimeMP.Has(Trait.Switch));
    }

    void UpdateStrengEff(NameInfo? watched)
    {
        if (watched == null || !Owner.Active) return;
        int count = watched.GetReservedValue((int)ParamKey.Streng_Count, 0);
        // The effect goes by position, not by skill: a count of 2 marks slots 0 and 1 and takes it
        // off the others.
        for (int i = 0; i < m_SkillItems.Length; i++) m_SkillItems[i].UpdateStrengEffect(i < count);
    }
}

/*
 * Keeps the row of skill slots in step with the server. Each OnActiveSkillsSync refills the slots
 * from the message, then starts the cooldown, plays the sound and settles the reach circle. Using
 * or throwing a skill only sends a command and leaves the list as it is until the next message.
 * OnNameSync separately sets how many slots glow.
 */
using GameMessages;

namespace Game;

/// <summary>The skills that the own snake carries. Only the first can be used or thrown away; the server answers each try with the list anew.</summary>
public partial class InGameActiveSkillSlots : GameNetBehaviour
{
    /// <summary>The bit of the servers' switches that lets skills be thrown away.</summary>
    const int c_MayThrow = 1;

    /// <summary>None where each slot cools down by itself.</summary>
    public UICdButton? m_CdButton;
    public InGameActiveSkillItem[] m_SkillItems = [];

    /// <summary>They read as "2/" and "3".</summary>
    public Text? m_TotalSkillCountTxt;
    public UINumberGrow? m_MaxSkillCount;
    public Button? m_ThrowSkill;

    /// <summary>This row is for those who watch; they see no other.</summary>
    public bool m_IsWitness;

    /// <summary>
    /// One item serves for all skills; PlaySkillAudio changes its clip before each play.
    /// </summary>
    readonly AudioItem m_SkillAudio = new();
    int m_LastSkillCount, m_LastMaxSkillCount;

    public override void OnActiveSkillsSync(RpcActiveSkillsSync msg)
    {
        int[] skills = msg.skillIDs ?? [];
        // Taken before the loop overwrites the first slot, since the sound below belongs to the
        // skill that was used and not to its successor.
        SkillInfo? used = m_SkillItems.FirstOrDefault()?.SkillInfo;
        for (int i = 0; i < m_SkillItems.Length; i++)
        {
            if (i < skills.Length) m_SkillItems[i].SetInfo(this, skills[i]);
            else m_SkillItems[i].Clear();
            // With two skills and a maximum of three, the third slot is an empty ring and a fourth
            // shows none.
            m_SkillItems[i].m_Socket.SetActive(i < msg.maxSkillNum);
            // Lets the first slot fire again after SendSkill has locked it.
            m_SkillItems[i].EnableButton = i == 0;
        }
        if (msg.lastSkillSuccess)
        {
            m_CdButton?.StartCdTotal(msg.cdMax);
            PlaySkillAudio(used);
        }
        // A failed try starts the cooldown in there, and only if the reach circle was waiting for
        // this answer.
        SkillRangeControl(msg);
        if (GameRuntimeMP.Has(Trait.Survival)) TryShowGuides(skills.Length, msg.maxSkillNum);
    }

    public override void OnNameSync(RpcNameSync msg)
    {
        if (GameRuntimeSP.IsSingleFree) return;
        foreach (NameInfo name in msg.names)
            if (name.id == LocalDataCenter.MyRoleID) UpdateStrengEff(name.GetReservedValue((int)ParamKey.Streng_Count, 0));
    }

    /// <summary>A skill has just been sent.</summary>
    public virtual void RecordSkillUse(int skillID) { }

    public void ThrowSkill()
    {
        // The W key gets here without the button, so a hidden button has to be checked for again.
        if (GameRuntimeMP.WitnessMode || !InGameActiveSkillItem.OwnSnakeLives || m_ThrowSkill is not { Owner.Active: true }) return;
        if (m_SkillItems.FirstOrDefault()?.SkillInfo is { } skill) GameNetManager.Inst?.Send(new CmdThrowSkill { skillID = skill.Id });
        else UILobby.Current?.ShowTips(Localization.TipsNoSkill);
    }

    protected override void OnCreated()
    {
        // Without settings the switches count as 0 and throwing stays off. A value of 3 has the
        // bit set, 2 does not.
        bool mayThrow = GameRuntimeMP.Has(Trait.Throws) && ((LocalPlayerDatabase.Settings?.BRSwitch ?? 0) & c_MayThrow) != 0;
        m_ThrowSkill?.Owner.SetActive(mayThrow);
        m_ThrowSkill?.Clicked.Add(ThrowSkill);
        base.OnCreated();
        foreach ((int i, InGameActiveSkillItem slot) in m_SkillItems.Index())
        {
            slot.EnableButton = i == 0;
            slot.Clear();
        }
    }

    protected override void OnStart()
    {
        if (GameRuntimeMP.WitnessMode && !m_IsWitness) Owner.SetActive(false);
        m_TotalSkillCountTxt?.Owner.Parent!.SetActive(true);
    }

    protected override void OnFrame()
    {
        if (Input.Released(Key.W)) ThrowSkill();
    }

    protected void PlaySkillAudio(SkillInfo? skill)
    {
        if (string.IsNullOrEmpty(skill?.AudioName)) return;
        m_SkillAudio.clip = Sounds.Find(skill.AudioName);
        if (m_SkillAudio.clip == null) Debugger.LogError($"Cannot find audio {skill.AudioName}");
        SoundManager.PlayOnce(m_SkillAudio);
    }

    protected void TryShowGuides(int skillCount, int maxSkillCount)
    {
        if (m_TotalSkillCountTxt == null || m_MaxSkillCount == null) return;
        if (skillCount != m_LastSkillCount) m_TotalSkillCountTxt.Value = $"{skillCount}/";
        // A last maximum of 0 means that none has been shown yet, so the number is set directly;
        // later changes, such as 3 to 4, let it grow.
        if (m_LastMaxSkillCount == 0) m_MaxSkillCount.SetNumberPure(maxSkillCount);
        else if (maxSkillCount != m_LastMaxSkillCount) m_MaxSkillCount.GrowTo(maxSkillCount);
        (m_LastSkillCount, m_LastMaxSkillCount) = (skillCount, maxSkillCount);
    }

    void UpdateStrengEff(int count)
    {
        // A count of 2 lights the first two slots and darkens the rest. This sets the glow
        // directly, without the sound of UpdateStrengEffect.
        for (int i = 0; i < m_SkillItems.Length; i++) m_SkillItems[i].m_StrengEffect?.SetActive(i < count);
    }
}

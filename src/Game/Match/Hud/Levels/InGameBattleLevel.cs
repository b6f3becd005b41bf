/*
 * Redraws the badge of a name tag when its snake changes or a name sync arrives. Both set
 * isNameDirty, and OnFrame answers with one UpdateUI, however many syncs came since the last
 * frame. UpdateUI reads the snake's reserved values, shows the own level, hands an offer to
 * InGameLevelUpPopup and the chosen skills to InGameLevelNSkillUI, and lets ExcuteSkills start the
 * effects. Forget drops what belongs to a body, so that the next UpdateUI starts the lasting
 * effects anew.
 */
using GameMessages;

namespace Game;

/// <summary>
/// On a name tag of the free battle: the level of the own or the watched snake, and the effects of any snake's skills. The own badge
/// also opens the choice of a skill and feeds the skill bar.
/// </summary>
public partial class InGameBattleLevel : GameNetBehaviour
{
    const int c_TopLevel = 18;
    const float c_EffectSeconds = 1;

    public Text m_Level;
    public Image m_Progress;

    /// <summary>Rides on the head of a snake that has chosen speed.</summary>
    public SceneObject m_JiashuEff;
    public SceneObject m_UpEff1, m_UpEff2, m_Ring;

    InGameNameItem? m_NameItem;
    SceneObject? m_jiashuEffeffInst;
    bool isNameDirty;
    int lastLevel = -1, lastSkillBytes;

    /// <summary>Tags pass from snake to snake.</summary>
    uint m_ShownID;

    /// <summary>
    /// False without a scene, since a missing PlayerID equals no number.
    /// </summary>
    bool IsOwn => m_ShownID == InGameSceneMP.Inst?.PlayerID;

    public override void OnNameSync(RpcNameSync msg) => isNameDirty = true;

    public override void OnRpcRoleDieSync(RpcRoleDieSync msg)
    {
        if (msg.roleID == m_ShownID) Forget();
    }

    public void UpdateUI()
    {
        // The dirty flag is already cleared here, so a missing name is looked up again with the
        // next sync or the next snake.
        if (InGameSceneMP.Inst?.GetNameInfo(m_ShownID) is not { } name) return;
        int skills = Read(ParamKey.FreeBattle_Skills);
        // Scale hides the badge of other snakes while the component stays enabled, which their
        // speed effect needs.
        Owner.Scale = new Vector3(IsOwn ? 1 : 0);
        if (IsOwn)
        {
            int exp = Read(ParamKey.FreeBattle_Exp), offer = Read(ParamKey.FreeBattle_Skill_Sel), offeredAt = Read(ParamKey.FreeBattle_Skill_Lv);
            // Must precede SetInfo below, which passes on the lastLevel that is set here.
            ShowLevel(exp);
            // A sync can repeat an offer that is already open; PopSelectSkill ignores it while one
            // is showing or being chosen.
            if (offer > 0 && offeredAt > 0 && !GameRuntimeMP.WitnessMode) InGameLevelUpPopup.Inst?.PopSelectSkill(offeredAt, offer, null);
            InGameLevelNSkillUI.Inst?.SetInfo(lastLevel, exp, skills);
        }
        ExcuteSkills(skills);

        int Read(ParamKey key) => name.GetReservedValue((int)key, 0);
    }

    public void ExcuteSkills(int skillsByte)
    {
        // Forget sets the remembered value to 0, so any chosen skills count as new after a death
        // or a change of snake.
        if (skillsByte == lastSkillBytes) return;
        lastSkillBytes = skillsByte;
        for (int position = 0; position < FreeBattleTable.Choices; position++)
        {
            int skill = FreeBattleTable.SkillAt(skillsByte, position);
            if (skill == 0) continue;
            // Add is true once for each position until the bar clears the set, so a new tag or a
            // new life doesn't repeat the entry.
            if (IsOwn && InGameLevelNSkillUI.Inst?.EnteredChoices.Add(position) == true) ExcuteSkillEnter(skill);
            ExcuteSustainSkillEnter(skill);
        }
    }

    /// <summary>Once for each choice of the own snake.</summary>
    public void ExcuteSkillEnter(int skill)
    {
        switch (Find(skill))
        {
            // The factor multiplies what is there: an Amount of .2 makes 1 into 1.2, and a second
            // entry would make it 1.44.
            case { Kind: FreeBattleSkill.View } row:
                // A prop sets the other factor, and takes it back.
                InGameScene.Inst?.m_ExtraViewSize *= 1 + row.Amount;
                break;
            case { Kind: FreeBattleSkill.Reach }:
                m_UpEff1.SetActive(true);
                m_Ring.SetActive(true);
                this.After(c_EffectSeconds, RefreshUpEff1);
                break;
            case { Kind: FreeBattleSkill.Length }:
                m_UpEff2.SetActive(true);
                this.After(c_EffectSeconds, RefreshUpEff2);
                break;
        }
    }

    public void ExcuteSustainSkillEnter(int skill)
    {
        // Runs for any snake, and again after each change of skills, so a living copy is kept and
        // not doubled. Without a head there is nothing to ride on.
        if (Find(skill) is { Kind: FreeBattleSkill.Speed } && !m_jiashuEffeffInst.Alive() && InGameScene.Inst?.FindSlither(m_ShownID)?.Body.m_Head is { } head)
            m_jiashuEffeffInst = m_JiashuEff.Copy(head);
    }

    public void RefreshUpEff1()
    {
        m_UpEff1.SetActive(false);
        m_Ring.SetActive(false);
    }

    public void RefreshUpEff2() => m_UpEff2.SetActive(false);

    protected override void OnEnabled()
    {
        RefreshUpEff1();
        RefreshUpEff2();
        Owner.Scale = Vector3.Zero;
        // Belongs to no snake, so OnFrame sees the tag's next id as a change and draws it.
        m_ShownID = 0;
    }

    protected override void OnDisabled() => Forget();

    protected override void OnFrame()
    {
        m_NameItem ??= Owner.Parent!.Get<InGameNameItem>()!;
        if (m_ShownID != m_NameItem.SlitherID)
        {
            // The speed effect sits on the former snake's head and has to go before the tag serves
            // another.
            Forget();
            (m_ShownID, isNameDirty) = (m_NameItem.SlitherID, true);
        }
        if (isTest) Test();
        else if (isNameDirty)
        {
            isNameDirty = false;
            UpdateUI();
        }
    }

    static FreebattleSkillInfo? Find(int skill)
    {
        FreebattleSkillInfo? row = LocalResources.FreebattleSkillTable.Find(skill);
        if (row == null) Debugger.LogError($"ExcuteSkillEnter Can`t find skill{skill}");
        return row;
    }

    void ShowLevel(float exp)
    {
        int level = FreeBattleTable.LevelOf(exp);
        m_Progress.FillAmount = FreeBattleTable.ProgressOf(exp);
        // The bar moves with every gain, the label with the level. Starting from -1 lets level 0
        // be written too.
        if (level == lastLevel) return;
        (lastLevel, m_Level.Value) = (level, $"Lv.{level}");
        // At level 17 the bar still shows; from 18 on it is hidden together with its parent.
        m_Progress.Owner.Parent!.SetActive(level < c_TopLevel);
    }

    /// <summary>The body is gone, and may come back as another snake's.</summary>
    void Forget()
    {
        lastSkillBytes = 0;
        if (m_jiashuEffeffInst.Alive()) m_jiashuEffeffInst.Destroy();
        m_jiashuEffeffInst = null;
    }
}

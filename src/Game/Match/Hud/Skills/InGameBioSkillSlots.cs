using GameMessages;

namespace Game;

/// <summary>The skills of the infected and of a gem battle: any of them can be fired, by Q, W, E and R too.</summary>
public class InGameBioSkillSlots : InGameActiveSkillSlots
{
    static readonly Key[] s_Keys = [Key.Q, Key.W, Key.E, Key.R];

    public InGameActiveSkillItem[] m_BioSkills = [];

    /// <summary>What was fired and not yet answered: an answer doesn't name its skill.</summary>
    readonly Queue<int> m_SkillQues = [];

    static bool HasSkills => InGameSceneMP.Inst is { OwnName: { } own }
        && (GameRuntimeMP.GemBattlMode || GameRuntimeMP.IsInfected(own));

    public override void RecordSkillUse(int skillID) => m_SkillQues.Enqueue(skillID);

    /// <summary>A broken link is back, and what was sent over it will never be answered.</summary>
    public override void OnSceneInitialize(RpcSceneInitialize msg) => m_SkillQues.Clear();

    public override void OnActiveSkillsSync(RpcActiveSkillsSync msg)
    {
        if (!HasSkills) return;
        int[] skills = msg.skillIDs ?? [];
        SetSkills(skills);
        if (GetLastSkill(m_BioSkills) is { } target)
        {
            target.Owner.GetBelow<UICdButton>()?.StartCdTotal(msg.cdMax);
            if (msg.lastSkillSuccess) PlaySkillAudio(target.SkillInfo);
            SkillRangeControl(msg);
        }
        TryShowGuides(skills.Length, msg.maxSkillNum);
    }

    public void SetSkills(int[] skills)
    {
        foreach ((int i, InGameActiveSkillItem slot) in m_BioSkills.Index())
        {
            slot.Owner.SetActive(i < skills.Length);
            slot.EnableButton = i < skills.Length;
            if (i < skills.Length) slot.SetInfo(this, skills[i]);
        }
    }

    public void KeyboardControl(int index, bool isUp)
    {
        if (!HasSkills || GameRuntimeMP.WitnessMode || index >= m_BioSkills.Length) return;
        if (isUp) m_BioSkills[index].OnPointerUp(null);
        else m_BioSkills[index].OnPointerDown(null);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        for (int i = 0; i < s_Keys.Length; i++)
        {
            if (Input.Pressed(s_Keys[i])) KeyboardControl(i, isUp: false);
            else if (Input.Released(s_Keys[i])) KeyboardControl(i, isUp: true);
        }
    }

    InGameActiveSkillItem? GetLastSkill(InGameActiveSkillItem[] slots) =>
        m_SkillQues.TryDequeue(out int skillID) ? Array.FindLast(slots, slot => slot.EnableButton && slot.SkillInfo?.Id == skillID) : null;
}

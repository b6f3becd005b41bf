using GameMessages;

namespace Game;

/// <summary>The talents that a jackpot has dealt. A capsule rolls to each place and opens; the places that a beginner lacks say when they come.</summary>
public class JackpotSkillsUI : Component
{
    const float c_Interval = .5f, c_Flight = .6f;

    /// <summary>This place is the last to open for a beginner.</summary>
    const int c_LastToOpen = 3;

    public SkillItem[] m_SkillBlocks = [];

    /// <summary>For each block: what stands in its place, with a text; its capsule; and what is seen and heard when that opens.</summary>
    public SceneObject[] m_DisableSkills = [], m_Capsules = [], m_AutoAudios = [];

    /// <summary>Where the capsules come from.</summary>
    public SceneObject m_Mouth;

    /// <summary>The switch "IsFullGold" celebrates the best of all hands.</summary>
    public Animator m_Animator;

    int m_NewbieCount, m_Dealt;
    Tween m_Show;

    public bool IsFullGold { get; private set; }

    public void SetNewBieCount(int count)
    {
        m_NewbieCount = count;
        Owner.SetActive(true);
    }

    public void SetSkillsInfo(int[] skillIDs, bool needAnimation)
    {
        Clear();
        SkillInfo[] skills = [.. skillIDs.Take(m_SkillBlocks.Length).Select(static id => LocalResources.SkillTable.Find(id) ?? new SkillInfo())];
        m_Dealt = needAnimation ? skills.Length : 0;
        IsFullGold = skills.Length == m_SkillBlocks.Length && Array.TrueForAll(skills, static skill => skill.Quality == (int)TalentedSkillQuality.QualityGold);
        foreach ((SkillItem block, SkillInfo skill) in m_SkillBlocks.Zip(skills))
        {
            block.SetInfo(skill);
            block.Show(!needAnimation);
        }
        TryDisableSkillBall(skills.Length);
    }

    public void TryDisableSkillBall(int skillCount)
    {
        HttpResponseJackpotInfo? info = LocalPlayerDatabase.JackpotInfo;
        for (int i = skillCount; i < m_SkillBlocks.Length; i++)
        {
            m_SkillBlocks[i].Owner.SetActive(false);
            m_DisableSkills[i].SetActive(true);
            int rounds = (i == c_LastToOpen ? info?.newbieSecondRound : info?.newbieFirstRound) ?? 0;
            m_DisableSkills[i].GetBelow<Text>()!.Value = StringUtility.Format(Localization.JackpotOpenAfterRounds, rounds - m_NewbieCount);
        }
    }

    public void StartAnimation()
    {
        m_Show = Tween.Sequence(this).OnComplete(() => m_Animator.Set("IsFullGold", IsFullGold));
        foreach (int place in Enumerable.Range(0, m_Dealt))
            m_Show.Insert(place * c_Interval, this.Animate(0f, 1f, c_Flight, done => Roll(place, done)).Ease(Ease.Linear));
    }

    public void Clear()
    {
        m_Show.Kill();
        m_Dealt = 0;
        m_Animator.Set("IsFullGold", false);
        foreach (SceneObject part in (SceneObject[])[.. m_DisableSkills, .. m_Capsules, .. m_AutoAudios]) part.SetActive(false);
        foreach (SkillItem block in m_SkillBlocks)
        {
            block.Owner.SetActive(true);
            block.Show(false);
        }
    }

    void Roll(int place, float done)
    {
        const float Height = 260, Turns = 1.5f;
        SceneObject capsule = m_Capsules[place];
        capsule.SetActive(done is > 0 and < 1);
        capsule.Position = Vector3.Lerp(m_Mouth.Position, m_SkillBlocks[place].Owner.Position, done);
        capsule.LocalPosition += Vector3.UnitY * Height * MathF.Sin(done * MathF.PI);
        (capsule.Rotation, capsule.Scale) = (-360 * Turns * done, new Vector3(1 + done));
        if (done < 1) return;
        m_SkillBlocks[place].Show(true);
        m_AutoAudios[place].SetActive(true);
    }
}

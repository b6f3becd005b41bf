/*
 * Draws one talent from what InGameTalentedSkillUI hands over: the details passed to Set, and the
 * state. Set brings icon, count and fill up to date on a sync, while OnFrame derives colour,
 * effects and mask from the state on each frame, so a new state needs no further call. A press
 * goes through CheckUseSkill to SendSkill, which sends the command.
 */
using GameMessages;

namespace Game;

/// <summary>One of the player's talents: it fills up, shines when it is ready, and is grey where it is of no use.</summary>
public class InGameTalentedSkillItem : Component
{
    /// <summary>A use needs more seconds than this since the last.</summary>
    public const int SkillTimeSpan = 6;

    public WaveFill m_ProgressBar;
    public float m_WaveSpeed = 8;
    public SceneObject m_InProgressVFX, m_ActivateVFX, m_ActivatingVFX;

    /// <summary>Ends by itself.</summary>
    public SceneObject m_SetOffVFX;
    public Color m_NormalColor = Color.White, m_DisableColor = Color.White;
    public Image category;

    /// <summary>A hint that goes by itself.</summary>
    public Text tip;
    public SceneObject tipObj;

    /// <summary>Darkens one that is not ready.</summary>
    public SceneObject? mask;
    public Text? m_SkillTimesTxt;

    Tween coolDownTween;
    Action<float>? m_SetProgress;
    /// <summary>
    /// The -1 matches no count that a sync can carry, so the first Set writes the text.
    /// </summary>
    int lastUseTime, skillTimes = -1;

    public TalentedSkillState state { get; set; } = TalentedSkillState.Active;
    public TalentedSkillInfoItem infoItem => field ??= Owner.Get<TalentedSkillInfoItem>()!;

    public float progress
    {
        get => m_ProgressBar.Fill;
        set
        {
            // The new animation starts from the fill now on screen; the old one has to stop first,
            // or both would write Fill.
            coolDownTween.Kill();
            coolDownTween = this.Animate(progress, value, .2f, m_SetProgress ??= fill => m_ProgressBar.Fill = fill);
        }
    }

    public Color tintColor
    {
        set => infoItem.tintColor = category.Color = value;
    }

    public void Set(SkillInfo skill, TalentedSkillInfo info)
    {
        infoItem.Set(skill);
        category.Sprite = SpriteSource.Inst.FindSprite(skill.DescIcon);
        progress = info.progressPercent;
        if (skillTimes == info.remainCount) return;
        skillTimes = info.remainCount;
        m_SkillTimesTxt?.Owner.SetActive(skillTimes < InGameTalentActiveSkillSlots.ActiveSkillCount);
        m_SkillTimesTxt?.Value = StringUtility.Format(Localization.SkillTimesStr, skillTimes);
    }

    /// <summary>A press on one that is not ready would use up the pause between two uses for nothing.</summary>
    public void CheckUseSkill()
    {
        if (state == TalentedSkillState.Active) SendSkill();
    }

    public void SendSkill()
    {
        const int Offset = InGameTalentActiveSkillSlots.ActiveSkillCount;
        // The count must lie strictly between one and two times Offset. The wait is strict too:
        // after a use at second 100, a press at 106 is still dropped (100 >= 106 - 6), and one at
        // 107 goes out.
        if (skillTimes is <= Offset or >= 2 * Offset || lastUseTime >= UtcTimeStamp.Now - SkillTimeSpan) return;
        lastUseTime = UtcTimeStamp.Now;
        GameNetManager.Inst?.Send(new CmdSendSkill { skillID = infoItem.skillID });
        if (!InGameTalentActiveSkillSlots.NeedsGuide) return;
        NewPlayerGuideManager.AddMark(GuideType.Active_Skin_Skill, 1);
        NewPlayerGuideManager.InvokeHide(GuideType.Active_Skin_Skill);
    }

    /// <summary>
    /// Plays a copy, so that m_SetOffVFX stays as the template and two quick set-offs can overlap.
    /// </summary>
    public void SetOff() => m_SetOffVFX.Copy(Owner).SetActive(true);

    /// <param name="showTime">0 lets it stay.</param>
    public void ShowTip(string text, float showTime)
    {
        tip.Value = text;
        tipObj.SetActive(true);
        if (showTime > 0) this.After(showTime, HideTip);
    }

    public void HideTip() => tipObj.SetActive(false);

    public void ReSetState()
    {
        // Brings the fill to its end value instead of leaving it halfway; clearing lastUseTime
        // lets the next life begin without a wait.
        coolDownTween.Kill(complete: true);
        lastUseTime = 0;
    }

    /// <summary>
    /// A random phase keeps several items from waving in step.
    /// </summary>
    protected override void OnStart() => m_ProgressBar.FillWave = Chance.Source.NextSingle() * 10;

    protected override void OnFrame()
    {
        // The fill on screen decides, not the last synced value: an inactive talent at exactly 0
        // or 1 shows no wave.
        bool ready = state == TalentedSkillState.Active, charging = state == TalentedSkillState.Inactive && progress is > 0 and < 1;
        tintColor = state == TalentedSkillState.Invalid ? m_DisableColor : m_NormalColor;
        if (charging) m_ProgressBar.FillWave += Clock.Delta * m_WaveSpeed;
        m_ProgressBar.Owner.SetActive(charging);
        m_InProgressVFX.SetActive(charging);
        m_ActivateVFX.SetActive(ready);
        m_ActivatingVFX.SetActive(ready);
        mask?.SetActive(!ready);
        if (Input.Pressed(Key.Q)) CheckUseSkill();
    }
}

namespace Game;

/// <summary>The sign of a skill above the head of the snake that acts it out, and the skill's effects on the stage.</summary>
public class SkillPreviewPropsItem : Component
{
    public const int Plain = 0, Absorbing = 1, Rapid = 2;

    /// <summary>Snakes farther away give nothing.</summary>
    const float c_AbsorbRange = 8;

    public Image m_Icon, m_Progress;
    public UIStateItem m_UiStates;

    /// <summary>From the head.</summary>
    public Vector2 m_Offset;

    /// <summary>What flies from the others to the head, how fast over its first second, and what it sets off on the sign.</summary>
    public Skill1_trail m_FlyingEffect;
    public Curve m_DevouredSpeed = new((0, 1));
    public SceneObject m_ArrivalEffect, m_RapidEffect;

    readonly List<Skill1_trail> m_Flying = [];
    SceneObject? m_Effect2Inst;
    float m_Duration;
    double m_StartTime;

    public void Show(SkillPreviewInfo skill, int look, float secondsGone = 0)
    {
        (m_StartTime, m_Duration) = (Clock.Time - secondsGone, Math.Max(skill.BuffTime, 1));
        m_Icon.Sprite = SpriteSource.Inst.FindSprite(skill.BuffIcon);
        m_UiStates.State = look;
        Owner.SetActive(true);
    }

    /// <summary>Hides it, and takes its effects off the stage.</summary>
    public void Clear()
    {
        Owner.SetActive(false);
        m_Effect2Inst?.Destroy();
        foreach (Skill1_trail light in m_Flying.ToArray()) light.Recall();
    }

    public void Follow(Vector2 head) => Owner.AnchoredPosition = head + m_Offset;

    public void Rush(SkillPreviewCamera stage) => m_Effect2Inst = m_RapidEffect.Copy(stage.m_MySlither.Body.m_Head!);

    /// <summary>A light comes from each of the others in turn.</summary>
    public void Absorb(SkillPreviewCamera stage) => this.StartRoutine(SendLights(stage));

    protected override void OnFrame() => m_Progress.FillAmount = Math.Clamp(1 - (float)(Clock.Time - m_StartTime) / m_Duration, 0, 1);

    System.Collections.IEnumerator SendLights(SkillPreviewCamera stage)
    {
        foreach (Vector2 from in stage.CompanyHeads)
        {
            if (Vector2.Distance(from, stage.Head) < c_AbsorbRange)
            {
                m_Flying.Add(PoolSpawner.Spawn(m_FlyingEffect, stage.m_SlitherContainer));
                m_Flying[^1].Fly(new Vector3(from, 0), stage.m_MySlither.Body, m_DevouredSpeed, OnFlown);
            }
            yield return Wait.Seconds(.1f);
        }
    }

    void OnFlown(Skill1_trail light, bool arrived)
    {
        m_Flying.Remove(light);
        if (arrived) m_ArrivalEffect.Copy(Owner);
    }
}

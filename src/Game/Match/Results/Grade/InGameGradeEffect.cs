/*
 * Walks a badge from its old grade up to the final one in single steps. SetGrade fixes the goal
 * and the first step, OnAnimate chooses the show for that step, and each show ends in
 * InvokeOnComplete, which either raises m_OnComplete or sets up the next step and calls OnAnimate
 * again. SetGrade has to run before the start delay ends, because OnAnimate works from the
 * mappings it loads. Without them OnAnimate only raises the signal.
 */
namespace Game;

/// <summary>Leads the badge beside it from one grade to another: star by star, and with a burst into each new grade.</summary>
public class InGameGradeEffect : Component
{
    /// <summary>Shines on a star that is new.</summary>
    public SceneObject? m_StarUpLightPrefab;
    public float m_LightDuration = 1;

    /// <summary>A star that flies to its place, from the first of these that is shown.</summary>
    public Image? m_MovingImage;
    public float m_MoveDuration = .2f;
    public List<SceneObject> m_MoveFromPoints = [];
    public SceneObject? m_GradeUpPrefab, m_GradeUpLightPrefab;

    /// <summary>Seconds from the burst to the new grade.</summary>
    public float m_GradeUpDuration = 4.3f;
    public SceneObject? m_GradeDownPrefab;
    public float m_GradeDownDuration = 1;

    /// <summary>Seconds from showing it to the first step.</summary>
    public float m_AnimateDelay = 2.4f;
    public AudioItem? m_GradeUpAudio;

    /// <summary>The last grade is shown.</summary>
    public Signal m_OnComplete = new();

    // The shown grade and the next step, and where they lead
    [NonSerialized] public GradeMappingInfo? m_OldMapping, m_NewMapping;
    [NonSerialized] public int m_FinalNewGrade, m_NewGrade;
    [NonSerialized] public bool m_Showed;

    GradeItem? Badge => Owner.Get<GradeItem>();

    public void SetGrade(int oldGrade, int newGrade)
    {
        m_FinalNewGrade = newGrade;
        // Math.Sign makes the step 1, 0 or -1: from 5 to 7 the first step is 6. With equal grades
        // both mappings are for the same grade, and OnAnimate finds nothing to play.
        m_NewGrade = oldGrade + Math.Sign(newGrade - oldGrade);
        (m_OldMapping, m_NewMapping) = (LocalResources.GetGradeMapping(oldGrade), LocalResources.GetGradeMapping(m_NewGrade));
        Badge?.SetGrade(oldGrade, false);
    }

    public void StartDelay(float delay)
    {
        m_AnimateDelay = delay;
        // Drops a wait that OnEnabled may have begun, so the steps don't start twice.
        this.Cancel(OnAnimate);
        this.After(delay, OnAnimate);
    }

    public void ForceFinishAnimate()
    {
        // Shine sets the grade halfway through its light, so the badge can be at the goal while
        // the end of the step is still due. Returning here leaves that timer to raise
        // m_OnComplete.
        if (Badge?.m_Grade == m_FinalNewGrade) return;
        this.CancelAll();
        // Makes InvokeOnComplete see the goal as reached instead of starting another step.
        m_NewGrade = m_FinalNewGrade;
        InvokeSetNewGrade();
        InvokeOnComplete();
    }

    protected override void OnEnabled()
    {
        if (m_Showed) Badge?.SetGrade(m_FinalNewGrade, false);
        else this.After(m_AnimateDelay, OnAnimate);
        m_Showed = true;
    }

    protected override void OnDisabled() => this.CancelAll();

    void OnAnimate()
    {
        // Whoever waits for the end must not wait for ever.
        if (m_OldMapping is not { } before || m_NewMapping is not { } after || Badge is not { } badge) m_OnComplete.Raise();
        else if (m_FinalNewGrade < before.Id)
        {
            // A fall skips the single steps and their effects: from 7 to 4 the badge goes straight
            // to 4.
            m_NewGrade = m_FinalNewGrade;
            InvokeSetNewGrade();
            InvokeOnComplete();
        }
        else if (badge.m_Grade < 0 && m_NewGrade > badge.m_Grade && badge.m_Locked is { } locked) Burst(locked);
        else if (before.GradeId < after.GradeId) Burst(badge.m_GradeIcon?.Owner);
        else if (before.Star == after.Star || before.GradeId != after.GradeId) InvokeOnComplete();
        else if (after.Star < before.Star) LoseStar(StarAt(badge, after));
        else GainStar(badge, StarAt(badge, after));
    }

    void LoseStar(SceneObject? star)
    {
        if (star != null) m_GradeDownPrefab?.Copy(star).SetActive(true);
        this.After(m_GradeDownDuration, InvokeSetNewGrade);
        this.After(m_GradeDownDuration, InvokeOnComplete);
    }

    /// <summary>The place that the next star fills.</summary>
    internal static SceneObject? StarAt(GradeItem badge, GradeMappingInfo step) =>
        badge.m_GradeStars?.GetProgressItem(badge.m_GradeStars.m_Progress - (step.StarCount < 1 ? 1 : 0));

    void GainStar(GradeItem badge, SceneObject? star)
    {
        if (star == null || !m_MovingImage.Alive() || m_MoveFromPoints.Count == 0)
        {
            Shine(star);
            return;
        }
        // A used point leaves the list, so the next star sets out from another. With no active
        // point the star starts at the badge.
        SceneObject? from = m_MoveFromPoints.Find(static point => point.Active);
        if (from != null) m_MoveFromPoints.Remove(from);
        m_MovingImage.Owner.SetActive(true);
        m_MovingImage.Owner.Position = (from ?? badge.Owner).Position;
        m_MovingImage.Owner.MoveWorldTo(star.Position, m_MoveDuration).OnComplete(() =>
        {
            m_MovingImage.Owner.SetActive(false);
            Shine(star);
        });
    }

    void Shine(SceneObject? star)
    {
        if (star != null) m_StarUpLightPrefab?.Copy(star).SetActive(true);
        // The grade changes while the light still shines: with a duration of 1, at 0.5 seconds,
        // and the step ends at 1.
        this.After(m_LightDuration / 2, InvokeSetNewGrade);
        this.After(m_LightDuration, InvokeOnComplete);
    }

    /// <summary>
    /// The timers run even without a place or a prefab, so the chain of steps goes on.
    /// </summary>
    void Burst(SceneObject? at)
    {
        if (at != null && m_GradeUpPrefab?.Copy(Owner) is { } burst)
        {
            burst.SetActive(true);
            burst.Position = at.Position;
        }
        if (Badge?.m_GradeStars?.Owner.Parent is { } stars) m_GradeUpLightPrefab?.Copy(stars).SetActive(true);
        SoundManager.PlayOnce(m_GradeUpAudio);
        // InvokeSetNewGrade reads m_NewGrade when it runs, so it is queued ahead of
        // InvokeOnComplete, which moves that field on to the next step.
        this.After(m_GradeUpDuration, InvokeSetNewGrade);
        this.After(m_GradeUpDuration, InvokeOnComplete);
    }

    void InvokeSetNewGrade() => Badge?.SetGrade(m_NewGrade, false);

    void InvokeOnComplete()
    {
        if (m_NewGrade == m_FinalNewGrade)
        {
            m_OnComplete.Raise();
            return;
        }
        SetGrade(m_NewGrade, m_FinalNewGrade);
        OnAnimate();
    }
}

namespace Game;

// The conditions appear one by one and make way; then the badge comes down onto its stand. The template has the times of the longest show.
public partial class InGameSummaryGrade
{
    const float c_StandHeight = -143.4f, c_OffPage = 832;

    /// <summary>The badge's stand, which rises to meet it.</summary>
    public SceneObject m_Bg;
    public SceneObject m_SkipButton;

    Tween m_Rising;

    SceneObject BadgePanel => m_GradeEffect.Owner.Parent!;
    TweenAnchorPosition BadgeSlide => BadgePanel.Get<TweenAnchorPosition>()!;
    TweenAnchorPosition LinesSlide => m_GradeConditions[0].Owner.Parent!.Parent!.Get<TweenAnchorPosition>()!;

    /// <summary>Goes on to the badge at once, unless it has come already.</summary>
    public void ForceFinishConditionAnimation()
    {
        if (Page.State != c_Badge || BadgePanel.LocalPosition.Y < c_OffPage) return;
        foreach (TweenAlpha fade in Page.ActiveObject!.GetAllBelow<TweenAlpha>()) fade.Finish();
        foreach (TweenScale growth in Page.ActiveObject.GetAllBelow<TweenScale>()) growth.Finish();
        LinesSlide.Restart(0);
        BringBadge(0, lands: .3f, steps: .5f);
    }

    protected override void OnDisabled()
    {
        foreach (WaitCallback wait in Owner.GetAllBelow<WaitCallback>(inactiveToo: true)) wait.CancelAll();
    }

    /// <summary>Plays the show, which is shorter where there is little to tell.</summary>
    void Play(int conditions, bool changes)
    {
        const int Rows = 3;
        Page.ActiveObject!.Get<WaitCallback>()!.StartWait();
        float saved = m_GradeConditions.Count < Rows || changes && conditions != 1 ? 0 : conditions == 2 ? 2 : 1.6f;
        if (saved > 0 && m_GradeConditions[Rows - 1].Owner.Get<TweenAlpha>() is { } last) last.Restart(last.m_Delay - .8f);
        LinesSlide.Restart(LinesSlide.m_Delay - saved);
        BringBadge(BadgeSlide.m_Delay - saved, BadgePanel.Get<WaitCallback>()!.m_WaitTime - saved, m_GradeEffect.m_AnimateDelay - saved);
    }

    /// <summary>Slides the badge in. The times are seconds from now.</summary>
    void BringBadge(float delay, float lands, float steps)
    {
        BadgeSlide.Restart(delay);
        m_Rising.Kill();
        m_Rising = m_Bg.MoveTo(m_Bg.AnchoredPosition with { Y = c_StandHeight }, BadgeSlide.m_Duration).Delay(BadgeSlide.m_Delay);
        WaitCallback landing = BadgePanel.Get<WaitCallback>()!;
        landing.m_WaitTime = lands;
        landing.StartWait();
        m_GradeEffect.StartDelay(steps);
    }
}

namespace Game;

/// <summary>Says that something takes its time. What is over within a moment is never seen, and short waits close together count as one.</summary>
public class UIWait : Component, IExample, IHitFilter
{
    /// <summary>Seconds of game time between two waits that still belong together.</summary>
    const float c_SameEpisode = .3f;

    /// <summary>How far the second press of a double click strays at most, and real seconds in which a press leads to a wait.</summary>
    const float c_SamePlace = 30, c_Reaction = 1;

    public float m_ShowDelay = 1, m_HideDelay = .1f, m_TweenDuration = .2f;
    public CanvasGroup? m_Alpha;

    [NonSerialized] public float m_LastHideTime, m_FirstShowTime;
    [NonSerialized] public bool m_ImediatelyShowing;

    /// <summary>Where the pointer was when the wait began.</summary>
    Vector2? m_PressedAt;
    bool m_FollowsPress, m_IsOver;

    public void Show(bool immediately)
    {
        if (m_ImediatelyShowing) return;
        m_ImediatelyShowing = immediately;
        (m_PressedAt, m_IsOver) = (null, false);
        m_FollowsPress = Clock.ExactRealTime - Pointers.LastPress < c_Reaction;
        Owner.SetActive(true);
        if (!m_Alpha.Alive()) return;
        Tweens.Kill(m_Alpha);
        if (Clock.Time - m_LastHideTime > c_SameEpisode) m_FirstShowTime = Clock.Time;
        float delay = immediately ? 0 : Math.Max(0, m_ShowDelay - (Clock.Time - m_FirstShowTime));
        m_Alpha.FadeTo(1, m_TweenDuration).Delay(delay);
    }

    public void Hide()
    {
        m_ImediatelyShowing = false;
        m_IsOver = true;
        m_LastHideTime = Clock.Time;
        if (!m_Alpha.Alive())
        {
            Owner.SetActive(false);
            return;
        }
        Tweens.Kill(m_Alpha);
        m_Alpha.FadeTo(0, m_TweenDuration).Delay(m_HideDelay).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>Once the answer is there, only the second press of a double click is caught, which was meant for the same button. All others get through.</summary>
    bool IHitFilter.Catches(Vector2 scenePoint)
    {
        Vector2 at = Owner.ToLocal(scenePoint);
        m_PressedAt ??= at;
        return !m_IsOver || m_FollowsPress && Vector2.Distance(at, m_PressedAt.Value) < c_SamePlace;
    }

    void IExample.ShowExample() => Show(true);

    protected override void OnCreated()
    {
        m_Alpha?.Alpha = 0;
    }
}

namespace Game;

/// <summary>
/// The spinner: says that something takes its time. What is over within a moment is never seen, and short waits close together count as one.
/// From its beginning no click counts, see <see cref="UILobby.Counts"/>; once it is seen it covers all.
/// </summary>
public class UIWait : Component, IExample, IHitFilter
{
    /// <summary>Seconds of game time between two waits that still belong together.</summary>
    const float c_SameEpisode = .3f;

    public float m_ShowDelay = 1, m_HideDelay = .1f, m_TweenDuration = .2f;
    public CanvasGroup? m_Alpha;

    [NonSerialized] public double m_LastHideTime, m_FirstShowTime;
    [NonSerialized] public bool m_ImediatelyShowing;

    /// <summary>The <see cref="Input.PressedAt"/> of its beginning; null once it is over.</summary>
    public double? Since { get; private set; }
    public bool IsOver => Since == null;

    public void Show(bool immediately)
    {
        if (m_ImediatelyShowing) return;
        m_ImediatelyShowing = immediately;
        Since ??= Input.PressedAt;
        Owner.SetActive(true);
        if (!m_Alpha.Alive()) return;
        Tweens.Kill(m_Alpha);
        if (Clock.Time - m_LastHideTime > c_SameEpisode) m_FirstShowTime = Clock.Time;
        float delay = immediately ? 0 : Math.Max(0, m_ShowDelay - (float)(Clock.Time - m_FirstShowTime));
        m_Alpha.FadeTo(1, m_TweenDuration).Delay(delay);
    }

    public void Hide()
    {
        m_ImediatelyShowing = false;
        Since = null;
        m_LastHideTime = Clock.Time;
        if (!m_Alpha.Alive())
        {
            Owner.SetActive(false);
            return;
        }
        Tweens.Kill(m_Alpha);
        m_Alpha.FadeTo(0, m_TweenDuration).Delay(m_HideDelay).OnComplete(() => Owner.SetActive(false));
    }

    bool IHitFilter.Catches(Vector2 scenePoint) => !IsOver && m_Alpha is not { Alpha: 0 };

    void IExample.ShowExample() => Show(true);

    protected override void OnCreated()
    {
        m_Alpha?.Alpha = 0;
    }

    protected override void OnDisabled() => Since = null;
}

using System.Globalization;

namespace Game;

/// <summary>
/// Fills a row of pictures one by one, or empties it, with an effect each time. In
/// the simple display one picture and a number stand for all.
/// </summary>
public class UIProgressImageEffect : Component
{
    public UIProgressImage? m_Progress;
    public Text? m_SimpleCount;
    public SceneObject? m_ProgressUpEffect, m_ClearProgressEffect;

    /// <summary>Seconds from an effect's beginning to the change that it announces.</summary>
    public float m_UpEffectDuration, m_ClearEffectDuration;

    [NonSerialized] public int m_NewProgress;
    [NonSerialized] public bool m_IsSimpleShow;
    [NonSerialized] public Delegates.VoidCallback? m_OnComplete;

    /// <summary>Fills at least one more, up to this count. Nothing happens where the row has fewer places.</summary>
    public void SetProgress(int progress, bool isSimpleShow, Delegates.VoidCallback? onComplete)
    {
        if (!m_Progress.Alive()) return;
        this.Cancel(Finish);
        if (progress > m_Progress.m_MaxProgress && !isSimpleShow) return;
        (m_OnComplete, m_NewProgress, m_IsSimpleShow) = (onComplete, progress, isSimpleShow);
        AddProgress();
    }

    /// <summary>Empties the row and gives it another number of places.</summary>
    public void ClearProgress(int newMaxProgress, bool isSimpleShow, Delegates.VoidCallback? onComplete)
    {
        this.Cancel(ClearFinish);
        (m_OnComplete, m_NewProgress, m_IsSimpleShow) = (onComplete, newMaxProgress, isSimpleShow);
        m_ClearProgressEffect.ShowAnew();
        this.After(m_ClearEffectDuration, ClearFinish);
    }

    public void Stop()
    {
        m_ProgressUpEffect?.SetActive(false);
        m_ClearProgressEffect?.SetActive(false);
        this.Cancel(Finish);
        this.Cancel(ClearFinish);
    }

    public void AddProgress()
    {
        if (!m_Progress.Alive()) return;
        if (m_ProgressUpEffect.Alive() && m_Progress.GetProgressItem(m_Progress.m_Progress - (m_IsSimpleShow ? 1 : 0)) is { } next)
            m_ProgressUpEffect.Position = next.Position;
        m_ProgressUpEffect.ShowAnew();
        this.After(m_UpEffectDuration, Finish);
    }

    public void Finish()
    {
        if (!m_Progress.Alive()) return;
        int count;
        if (m_IsSimpleShow && m_SimpleCount.Alive())
        {
            _ = int.TryParse(m_SimpleCount.Value, CultureInfo.InvariantCulture, out count);
            m_SimpleCount.Value = $"{++count}";
        }
        else count = ++m_Progress.m_Progress;
        m_ProgressUpEffect?.SetActive(false);
        if (count < m_NewProgress) AddProgress();
        else Complete();
    }

    public void ClearFinish()
    {
        bool simple = m_IsSimpleShow && m_SimpleCount.Alive();
        if (m_Progress.Alive()) (m_Progress.m_Progress, m_Progress.m_MaxProgress) = simple ? (1, 1) : (0, m_NewProgress);
        if (simple) m_SimpleCount!.Value = "0";
        m_ClearProgressEffect?.SetActive(false);
        Complete();
    }

    public static void PlayEffects(SceneObject? inst) => inst.ShowAnew();

    /// <summary>Forgets the callback first, since it may start the next count.</summary>
    void Complete() => Events.Take(ref m_OnComplete)?.Invoke();
}

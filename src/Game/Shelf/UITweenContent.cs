/*
 * OnStart notes the time and collects the CanvasGroups of the active children into m_Alphas, on
 * whose order all delays rest. OnActiveUI and OnDeActiveUI start their fades at once, or queue
 * them for OnFrame until the initial delay is over. Call OnContentObjChanged when the children
 * change, since the list isn't renewed by itself.
 */
namespace Game;

/// <summary>Fades the children of a container in one after the other, row by row or singly, and out again from the last.</summary>
[Unused("A general part that no template needs so far.")]
public class UITweenContent : UITweener
{
    public enum Mode { PerRow, PerItem }

    public Mode m_Mode;
    public float m_From, m_To = 1;
    public float m_DurationForward = .5f, m_IntervalForward = .1f, m_DurationBackward = .5f, m_IntervalBackward = .1f;

    /// <summary>Seconds that the container has to fill itself before anything fades.</summary>
    public float m_InitialDelay = .1f;
    public bool m_DeActiveOnComplete = true;
    public SceneObject m_Content;

    [NonSerialized] public bool m_ColumnUpdated;
    [NonSerialized] public int m_ColumnCount = 1;
    [NonSerialized] public Queue<Delegates.VoidCallback> m_DelayCallbacks = [];
    [NonSerialized] public List<CanvasGroup> m_Alphas = [];
    [NonSerialized] public UITweenElement? m_TweenElement;
    [NonSerialized] public double m_StartTime = double.PositiveInfinity;

    /// <summary>
    /// Before OnStart the start time is infinite, which makes this false, so requests that come
    /// early are queued as well.
    /// </summary>
    public bool IsAfterInitialDelay() => Clock.Time - m_StartTime > m_InitialDelay;

    /// <summary>Takes in the children that the container has now.</summary>
    public void OnContentObjChanged(bool complete)
    {
        m_Alphas.Clear();
        foreach (SceneObject child in m_Content.Children)
        {
            if (!child.ActiveSelf || child.Get<CanvasGroup>() is not { } group) continue;
            group.Alpha = m_From;
            m_Alphas.Add(group);
        }
        if (complete) CompleteUI(true);
    }

    public override void OnActiveUI(UITweenElement te)
    {
        m_TweenElement = te;
        RunWhenFilled(DoActiveUI);
    }

    public override void OnDeActiveUI(UITweenElement te)
    {
        m_TweenElement = te;
        RunWhenFilled(DoDeActiveUI);
    }

    public override void CompleteUI(bool active)
    {
        foreach (CanvasGroup group in m_Alphas)
        {
            // A fade still running would overwrite the alpha set next.
            Tweens.Kill(group);
            group.Alpha = active ? m_To : m_From;
        }
    }

    /// <summary>
    /// The last row starts after all the intervals before it: 6 children in 3 columns fade in
    /// within .5 + .1 * (2 - 1) = .6 seconds.
    /// </summary>
    public override float Duration(bool active) => active
        ? m_DurationForward + m_IntervalForward * (m_Alphas.Count / m_ColumnCount - 1)
        : m_DurationBackward + m_IntervalBackward * (m_Alphas.Count / m_ColumnCount - 1);

    protected override void OnStart()
    {
        m_StartTime = Clock.Time;
        OnContentObjChanged(false);
    }

    protected override void OnFrame()
    {
        while (m_DelayCallbacks.Count > 0 && IsAfterInitialDelay()) m_DelayCallbacks.Dequeue()();
    }

    void RunWhenFilled(Delegates.VoidCallback run)
    {
        if (IsAfterInitialDelay()) run();
        else m_DelayCallbacks.Enqueue(run);
    }

    void DoActiveUI()
    {
        CountColumns();
        // The whole-number division gives a row one common delay: with 3 columns, children 0 to 2
        // wait 0 seconds and 3 to 5 wait .1.
        for (int i = 0; i < m_Alphas.Count; i++) Fade(i, m_To, m_DurationForward, m_IntervalForward * (i / m_ColumnCount));
    }

    void DoDeActiveUI()
    {
        CountColumns();
        for (int i = 0; i < m_Alphas.Count; i++)
        {
            Tween tween = Fade(i, m_From, m_DurationBackward, m_IntervalBackward * ((m_Alphas.Count - 1 - i) / m_ColumnCount));
            // Counted from the end, the first child has the longest delay, so its fade is among
            // the last to finish and the element may be deactivated after it.
            if (i == 0 && m_DeActiveOnComplete && m_TweenElement.Alive()) DeActiveAfter(tween, m_TweenElement);
        }
    }

    Tween Fade(int index, float to, float seconds, float delay)
    {
        Tweens.Kill(m_Alphas[index]);
        return m_Alphas[index].FadeTo(to, seconds).Delay(delay);
    }

    /// <summary>As many as stand beside the first, once a second row shows where the first one ends.</summary>
    void CountColumns()
    {
        // Counted successfully just once. PerItem leaves the count at 1, so each child is a row of
        // its own.
        if (m_ColumnUpdated || m_Mode == Mode.PerItem) return;
        float? first = null;
        int count = 0;
        foreach (SceneObject child in m_Content.Children)
        {
            if (!child.ActiveSelf || child.Size.Y == 0) continue;
            first ??= child.AnchoredPosition.Y;
            // More than half a height away from the first child means a new row: with heights of
            // 100 and places 0, 0, 0 and -110, the fourth child ends the count at 3. While there
            // is a single row, nothing is stored and the next fade counts again.
            if (Math.Abs(child.AnchoredPosition.Y - first.Value) > child.Size.Y / 2)
            {
                (m_ColumnCount, m_ColumnUpdated) = (count, true);
                return;
            }
            count++;
        }
    }
}

namespace Game;

/// <summary>One award slides out of the front while another slides in. It is hidden at rest.</summary>
public class PTokenPreviewAnimation : Component
{
    public PTokenItemPreview m_Left, m_Right;

    /// <summary>How far a side goes, sideways and down.</summary>
    public float distance = 1100, joinY;
    public float duration = .3f;

    /// <summary>How quickly a side shrinks, and to what scale.</summary>
    public float power = 3, padding = .1f;

    Tween mSequence;
    VoidCallback? m_Callback;

    /// <summary>The right one from 1 on, else the left.</summary>
    public PTokenItemPreview Side(int dir) => dir >= 1 ? m_Right : m_Left;

    /// <summary>Lets both snakes sway in step with another.</summary>
    public void SyncSlitherTime(float time) => m_Left.m_PreviewAnimatingTime = m_Right.m_PreviewAnimatingTime = time;

    /// <summary>Slides to the left below 0 and to the right above it; with 0 it only shows itself.</summary>
    public void Animate(int dir, VoidCallback? callback)
    {
        Owner.SetActive(true);
        m_Callback = callback;
        if (dir == 0) return;
        mSequence.Kill();
        Step(0);
        mSequence = this.Animate(0, 1, duration, Step).Ease(Ease.Linear).OnComplete(() =>
        {
            VoidCallback? ended = m_Callback;
            Stop();
            ended.Raise();
        });

        void Step(float t)
        {
            Place(m_Left, -1, dir < 0 ? t : 1 - t);
            Place(m_Right, 1, dir < 0 ? 1 - t : t);
        }
    }

    /// <summary>Ends the animation without calling back.</summary>
    public void Stop()
    {
        mSequence.Kill();
        m_Callback = null;
        Owner.SetActive(false);
    }

    void Place(PTokenItemPreview side, int way, float away)
    {
        side.Owner.AnchoredPosition = new(way * distance * away, -joinY * away);
        side.Owner.Scale = new(padding + (1 - padding) * MathF.Pow(1 - away, power));
        side.Opacity = 1 - away;
    }
}

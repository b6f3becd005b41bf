namespace Game;

/// <summary>Leads one value of its object from here to there each time it is shown. Hiding it stops it where it is.</summary>
public abstract class TweenOnEnable<T> : Component where T : struct
{
    public T m_From, m_To;
    public float m_Delay, m_Duration = 1;

    /// <summary>Without end: back and forth, but a turn goes on and on.</summary>
    public bool m_Loop;
    public Ease m_Ease;

    Tween tween;

    /// <summary>The one that was started last, for those who want to end it early.</summary>
    public Tween Tween => tween;

    protected virtual bool Swings => true;
    protected abstract void Set(T value);
    protected abstract Tween Lead(T to, float seconds);

    /// <summary>Begins again, after another delay.</summary>
    public void Restart(float delay)
    {
        tween.Kill();
        m_Delay = Math.Max(delay, 0);
        if (Owner.Active) OnEnabled();
    }

    /// <summary>Jumps to the end.</summary>
    public void Finish()
    {
        tween.Kill();
        Set(m_To);
    }

    protected override void OnEnabled()
    {
        Set(m_From);
        tween = Lead(m_To, m_Duration).Ease(m_Ease).Delay(m_Delay);
        if (m_Loop) tween.Loop(yoyo: Swings);
    }

    protected override void OnDisabled() => tween.Kill();

    /// <summary>Switches itself off at the end, so that switching it on plays it again.</summary>
    protected void DisableOnComplete() => tween.OnComplete(() => Enabled = false);
}

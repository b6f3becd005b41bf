/*
 * A new transition kills the running one and leads on to the other end, while CompleteUI sets an
 * end value without a tween.
 */
namespace Game;

/// <summary>Leads one value of its object from hidden to shown and back.</summary>
public abstract class UITweenValue<T> : UITweener where T : struct
{
    public T m_From, m_To;
    public float m_Duration = .2f;
    public bool m_ResetOnAwake = true, m_DeActiveOnComplete = true;
    Tween m_Tween;

    protected abstract void Set(T value);
    protected abstract Tween Lead(T to, bool active);

    public override void OnActiveUI(UITweenElement te)
    {
        m_Tween.Kill();
        m_Tween = Lead(m_To, true);
    }

    public override void OnDeActiveUI(UITweenElement te)
    {
        m_Tween.Kill();
        m_Tween = Lead(m_From, false);
        // With several tweeners on one object, the first of these to end switches it off, even if
        // slower ones are still running.
        if (m_DeActiveOnComplete) DeActiveAfter(m_Tween, te);
    }

    public override void CompleteUI(bool active)
    {
        m_Tween.Kill();
        Set(active ? m_To : m_From);
    }

    public override float Duration(bool active) => m_Duration;

    protected override void OnCreated()
    {
        if (m_ResetOnAwake) Set(m_From);
    }
}

/*
 * Play only notes the time and sets a flag; each late frame works out the alpha from the time
 * elapsed, so calling Play again starts over.
 */
namespace Game;

/// <summary>Fades all sprites below its object.</summary>
[Unused("A general part that no template needs so far.")]
public class TweenSpriteRendererGroup : Component
{
    public float m_From, m_To = 1, m_Duration = 1;
    public bool m_PlayOnStart;
    public Signal m_OnEnd = new();

    [NonSerialized] public SpriteRendererGroup? m_Group;
    [NonSerialized] public double m_StartTime;
    [NonSerialized] public bool m_Playing;

    public void Play() => (m_StartTime, m_Playing) = (Clock.Time, true);

    protected override void OnStart()
    {
        m_Group = Owner.Get<SpriteRendererGroup>();
        if (m_PlayOnStart) Play();
    }

    protected override void OnLateFrame()
    {
        if (!m_Playing) return;
        float elapsed = (float)(Clock.Time - m_StartTime);
        // Decided before the alpha is written, so the frame that passes the duration still writes
        // m_To exactly, and m_OnEnd is raised after that.
        m_Playing = elapsed <= m_Duration;
        m_Group?.m_Alpha = float.Lerp(m_From, m_To, m_Duration > 0 ? Math.Clamp(elapsed / m_Duration, 0, 1) : 1);
        if (!m_Playing) m_OnEnd.Raise();
    }
}

namespace Game;

/// <summary>How a snake moves as a whole: it lights up while it boosts, bursts when it dies, and fades when it leaves the view.</summary>
public class SlitherMotion : Component
{
    /// <summary>Seconds until the full light of a boost, and back.</summary>
    public float m_GlowSeconds = 0.2f;
    public float m_DieSeconds = 0.35f, m_ExitSeconds = 0.25f;

    SlitherBody m_Body;

    protected override void OnCreated() => m_Body = Owner.Get<SlitherBody>()!;

    /// <summary>Called in each frame.</summary>
    public void Show(bool boosting)
    {
        float step = Clock.Delta / m_GlowSeconds;
        m_Body.m_GlowOpacity = Math.Clamp(m_Body.m_GlowOpacity + (boosting && !m_Body.Dead ? step : -step), 0, 1);
    }

    public void Die() => Fade(m_DieSeconds);
    public void ExitView() => Fade(m_ExitSeconds);

    void Fade(float seconds) => this.Animate(m_Body.m_Opacity, 0, seconds, opacity => m_Body.m_Opacity = opacity);
}

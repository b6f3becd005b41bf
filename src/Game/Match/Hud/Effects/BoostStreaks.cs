namespace Game;

/// <summary>Streaks rush along the screen's edges while the own snake boosts.</summary>
public class BoostStreaks : Component
{
    public CanvasGroup m_Streaks;
    public float m_FadeSeconds = 0.15f;

    protected override void OnFrame()
    {
        bool boosts = SlitherBody.IsBattle() && PlayerController.Inst is { SlitherBody: { Dead: false, Accelarating: true } };
        m_Streaks.Alpha = Math.Clamp(m_Streaks.Alpha + (boosts ? Clock.Delta : -Clock.Delta) / m_FadeSeconds, 0, 1);
        m_Streaks.Owner.SetActive(m_Streaks.Alpha > 0);
    }
}

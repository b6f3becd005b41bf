namespace Game;

/// <summary>Points at the free draw until the player has taken one.</summary>
public class LuckyToyGuide : Component
{
    public const int m_GuideID = 113;

    public SceneObject m_GuideEffect;

    public static bool m_IsGuideComplete => LocalPlayerDatabase.IsGuideComplete(m_GuideID);

    public void SetGuide() => LocalPlayerDatabase.SetGuide(m_GuideID);

    public void SetActive(bool active)
    {
        if (!active || !m_IsGuideComplete) m_GuideEffect.SetActive(active);
    }

    protected override void OnEnabled()
    {
        if (m_IsGuideComplete) SetActive(false);
    }
}

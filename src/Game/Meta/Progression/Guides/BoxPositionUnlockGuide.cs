namespace Game;

/// <summary>Lights up a locked chest slot that the player can open, until the first one is opened.</summary>
public class BoxPositionUnlockGuide : Component
{
    public SceneObject m_GuideEffect;
    public int m_GuideID = 115;

    public bool m_IsGuideComplete => LocalPlayerDatabase.IsGuideComplete(m_GuideID);

    public void SetGuide()
    {
        if (!m_IsGuideComplete) LocalPlayerDatabase.SetGuide(m_GuideID);
    }

    public void StartGuide() => Owner.SetActive(true);

    protected override void OnEnabled() => m_GuideEffect.SetActive(!m_IsGuideComplete);
}

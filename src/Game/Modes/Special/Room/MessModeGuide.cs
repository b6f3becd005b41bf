namespace Game;

/// <summary>Points at the start of a special mode, the first time that a player is sent there.</summary>
public class MessModeGuide : Component
{
    public SceneObject m_GuideEffect;
    public int m_GuideID = 114;

    public bool m_IsGuideComplete => LocalPlayerDatabase.IsGuideComplete(m_GuideID);

    public void SetGuide()
    {
        if (!m_IsGuideComplete) LocalPlayerDatabase.SetGuide(m_GuideID);
    }

    public void StartGuide() => Owner.SetActive(true);
    public void EndGuide() => Owner.SetActive(false);

    protected override void OnEnabled() => m_GuideEffect.SetActive(!m_IsGuideComplete);
}

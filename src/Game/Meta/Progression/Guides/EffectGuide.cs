namespace Game;

/// <summary>Lights something up until the player has used it for the first time. The servers remember that by the guide's number.</summary>
public abstract class EffectGuide : Component
{
    public SceneObject m_GuideEffect;
    public int m_GuideID;

    public bool m_IsGuideComplete => LocalPlayerDatabase.IsGuideComplete(m_GuideID);

    public void SetGuide() => LocalPlayerDatabase.SetGuide(m_GuideID);

    public void StartGuide() => Owner.SetActive(true);
    public void EndGuide() => Owner.SetActive(false);

    protected override void OnEnabled() => m_GuideEffect.SetActive(!m_IsGuideComplete);
}

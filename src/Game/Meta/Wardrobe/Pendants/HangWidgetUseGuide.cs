namespace Game;

/// <summary>Points at how a pendant is put on. The lobby's guides do that, so it counts as done.</summary>
public class HangWidgetUseGuide : Component
{
    public int m_GuideID;
    public SceneObject m_GuideEffect;

    public bool m_IsGuideComplete => true;

    public void SetActive(bool active)
    {
        if (!active) m_GuideEffect.SetActive(false);
    }

    protected override void OnEnabled() => SetActive(false);
}

namespace Game;

/// <summary>A finger that points from the moment one guide is complete until another is.</summary>
public class FingerGuide : Component
{
    public int m_NeedCompleteGuideID, m_GuideID;
    public SceneObject m_Finger;

    /// <summary>What it follows.</summary>
    public SceneObject? m_Transform;

    public void OnGuideInfoChanged() =>
        m_Finger.SetActive(!LocalPlayerDatabase.IsGuideComplete(m_GuideID) && LocalPlayerDatabase.IsGuideComplete(m_NeedCompleteGuideID));

    protected override void OnEnabled() => this.WhileShown().Follow(ref LocalPlayerDatabase.OnGuideInfoChanged, OnGuideInfoChanged);

    protected override void OnFrame()
    {
        if (m_Finger.Active && m_Transform.Alive() && Owner.Position != m_Transform.Position) Owner.Position = m_Transform.Position;
    }
}

namespace Game;

/// <summary>Where a tab's page goes, which is made when the tab is first opened.</summary>
public class TabPageAnchor : Component
{
    public SceneObject m_TabPage;
    [NonSerialized] public SceneObject? m_TabPageInst;

    /// <summary>The page, whose listeners hear from now on what the element hears.</summary>
    public SceneObject Initialize(UILobbyElement lobbyElement)
    {
        if (m_TabPageInst.Alive()) return m_TabPageInst;
        m_TabPageInst = m_TabPage.Copy(Owner);
        lobbyElement.AddUIEventListeners(m_TabPageInst.GetAllBelow<UIEventListener>(inactiveToo: true));
        return m_TabPageInst;
    }
}

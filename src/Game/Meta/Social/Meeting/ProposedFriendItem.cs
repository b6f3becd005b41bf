using GameMessages;

namespace Game;

/// <summary>A proposed player; a click takes the tick away or brings it back.</summary>
public class ProposedFriendItem : Component
{
    public HeadItem m_Avatar;
    public SceneObject m_Tick;

    ProposedFriendsUI? m_Page;

    public uint roleID { get; private set; }
    public bool ticked => m_Tick.ActiveSelf;

    public void Set(ProposedFriendsUI page, uint id, PlayerPublicInfo info)
    {
        (m_Page, roleID) = (page, id);
        m_Avatar.SetInfo(id, info);
        m_Tick.SetActive(true);
    }

    public void OnClicked()
    {
        m_Tick.SetActive(!ticked);
        m_Page?.OnFriendItemTicked(roleID, ticked);
    }
}

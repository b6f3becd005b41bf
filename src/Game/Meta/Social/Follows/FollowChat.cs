using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A way to talk to a player, which only friends have. Its owner says where it leads; until then it is hidden.</summary>
public class FollowChat : Component
{
    [NonSerialized] public VoidCallback? OnClickedBtn;
    [NonSerialized] public uint m_ID;
    [NonSerialized] public bool m_IsNpc;

    public void SetFollowInfo(uint id, bool npc)
    {
        (m_ID, m_IsNpc) = (id, npc);
        UpdateFollowStatus();
    }

    public void UpdateFollowStatus() => Owner.SetActive(OnClickedBtn != null && !m_IsNpc && !LocalDataCenter.IsMyRoleID(m_ID) && IsInFriendList(m_ID));
    public void OnFollowChatBtnClicked() => OnClickedBtn.Raise();

    // It also listens while it is hidden, since a new friend brings it back.
    protected override void OnCreated() => new UIScope(this).Listen(ref OnFollowListChanged, UpdateFollowStatus);
}

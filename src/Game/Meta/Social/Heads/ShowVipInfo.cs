using GameMessages;

namespace Game;

/// <summary>Decorates a head and a name with what the player has earned. It shows nothing yet.</summary>
public class ShowVipInfo : Component
{
    /// <summary>The name's colour when nothing gives it another.</summary>
    public Color m_DefaultColor;

    public uint RoleID { get; private set; }

    public void SetHeadInfo(HeadInfo info) => RoleID = info.roleID;
    public void SetHeadInfo(uint roleID, PlayerPublicInfo? info) => RoleID = roleID;

    /// <summary>Shows a frame around the head.</summary>
    public void SetIconBox(int headBoxId) { }
    public void SetRoleID(uint roleID) => RoleID = roleID;
    public void ClearTitle() { }
    public void DestroyTitle() { }
}

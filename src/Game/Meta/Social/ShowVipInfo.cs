using GameMessages;

namespace Game;

/// <summary>Heads have no frames, marks and titles yet.</summary>
public class ShowVipInfo : Component
{
    public void SetHeadInfo(HeadInfo info) { }
    public void SetHeadInfo(uint roleID, PlayerPublicInfo info) { }
}

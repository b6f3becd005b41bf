namespace Game;

/// <summary>Opens the players' forum of the shop.</summary>
public class CommunityBtn : Component
{
    public void EnterCommunity() => AndroidSDKAdapter.Instance?.EnterCommunity();
}

using GameMessages;

namespace Game;

/// <summary>There are no personal spaces to open yet.</summary>
public class PlayerSpaceButton : Component
{
    public void SetPlayerID(uint id, int idxInPage, PlayerPublicInfo? publicInfo) { }
}

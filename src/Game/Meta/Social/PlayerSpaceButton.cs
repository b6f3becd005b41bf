using GameMessages;

namespace Game;

/// <summary>There are no personal spaces to open yet, so heads are no buttons.</summary>
public class PlayerSpaceButton : Component
{
    protected override void OnEnabled()
    {
        if (Owner.Get<Button>() is { } button) button.Enabled = false;
    }

    public void SetPlayerID(uint id, int idxInPage, PlayerPublicInfo? publicInfo) { }
}

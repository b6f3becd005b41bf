using GameMessages;

namespace Game;

/// <summary>There are no personal spaces to open yet, so heads are no buttons.</summary>
[Unbuilt]
public class PlayerSpaceButton : Component
{
    protected override void OnEnabled()
    {
        Owner.Get<Button>()?.Enabled = false;
    }

    public void SetPlayerID(uint id, int idxInPage, PlayerPublicInfo? publicInfo) { }
}

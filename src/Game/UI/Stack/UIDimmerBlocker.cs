namespace Game;

/// <summary>
/// Makes its screen modal while it is shown: neither a click beside that nor the escape key closes it, but only its own
/// buttons. A dialog above it has its own say. One that stands in no screen holds all of them.
/// </summary>
public class UIDimmerBlocker : Component
{
    protected override void OnEnabled() => UILobby.Current?.HeedBlocker();
    protected override void OnDisabled() => UILobby.Current?.HeedBlocker();
}

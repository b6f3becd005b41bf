namespace Game;

/// <summary>
/// While it is shown, its screen must be finished first, or answered: neither a click beside it nor the escape key closes it, but only its own
/// buttons. A dialog above it has its own say. One that stands in no screen holds all of them.
/// </summary>
public class UIDimmerBlocker : Component
{
    protected override void OnEnabled() => UILobby.Current?.HeedBlocker();
    protected override void OnDisabled() => UILobby.Current?.HeedBlocker();
}

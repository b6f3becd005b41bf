namespace Game;

/// <summary>While it is shown, neither a click beside its dialog nor the escape key closes that. A dialog above it has its own say.</summary>
public class UIDimmerBlocker : Component
{
    protected override void OnEnabled() => UILobby.Current?.HeedBlocker();
    protected override void OnDisabled() => UILobby.Current?.HeedBlocker();
}

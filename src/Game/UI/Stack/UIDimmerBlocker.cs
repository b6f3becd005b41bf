namespace Game;

/// <summary>While it is shown, a click beside the dialog does nothing.</summary>
public class UIDimmerBlocker : Component
{
    [NonSerialized] public Button? m_DimmerButton;

    protected override void OnCreated() => m_DimmerButton = UILobby.Current?.m_Dimmer?.Get<Button>();
    protected override void OnEnabled() => Switch(false);
    protected override void OnFrame() => Switch(false);
    protected override void OnDisabled() => Switch(true);

    void Switch(bool on)
    {
        m_DimmerButton?.Enabled = on;
    }
}

namespace Game;

/// <summary>Clicks another button, whether that is switched on or not.</summary>
[Unused("A general part that no template needs so far.")]
public class ButtonClickBridge : Component
{
    public Button? m_BridgeButton;

    public void BridgeClick() => m_BridgeButton.IfAlive()?.Clicked.Raise();
}

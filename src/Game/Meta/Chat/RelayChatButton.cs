namespace Game;

/// <summary>The lobby's way into the chat, which doesn't exist yet.</summary>
[Unbuilt]
public class RelayChatButton : Component
{
    public static RelayChatButton? Inst => null;

    public bool ForceHideValue => false;

    public void OnButtonClicked() { }
    public void ChangeChannel(ChannelMode channel) { }
    public void ForceHide() { }
    public void CancelForceHide() { }
}

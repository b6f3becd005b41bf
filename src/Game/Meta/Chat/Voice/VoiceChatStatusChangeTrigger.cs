namespace Game;

/// <summary>Tells a template whether the player has voice chat switched on: at its start, and after each change.</summary>
public class VoiceChatStatusChangeTrigger : Component
{
    public Signal<bool> voiceChatStatusChange = new();

    bool? m_VoiceChatEnabled;

    protected override void OnFrame()
    {
        bool enabled = GameSettings.Inst.VoiceChatStatus;
        if (enabled == m_VoiceChatEnabled) return;
        m_VoiceChatEnabled = enabled;
        voiceChatStatusChange.Raise(enabled);
    }
}

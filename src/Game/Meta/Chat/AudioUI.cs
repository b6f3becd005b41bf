using GameMessages;

namespace Game;

/// <summary>Plays a player's voice greeting. So far it only shows how long that is.</summary>
[Unbuilt]
public class AudioUI : Component
{
    public Text m_AudioTimeText;

    /// <param name="uid">Whose voice it is; listening is reported unless this is 0.</param>
    /// <param name="info">Where it lies.</param>
    public void SetData(uint uid, AudioUploadInfo? info) => m_AudioTimeText.Value = $"{info?.timeSec ?? 0}″";

    public void OnAuditionClick() => UILobby.Current?.ShowTips(Localization.VoiceLoadError);
}

using GameMessages;

namespace Game;

/// <summary>Plays a voice clip that was sent as a text.</summary>
[Unbuilt]
public class RecoderDisplay : Component
{
    public void SetInfo(AudioUploadInfo info) { }
}

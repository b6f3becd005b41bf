/*
 * Carries a clip from the recorder to the chat. RecordSuccess drops what was cancelled or lasted
 * under a second and uploads the rest; UploadSucces registers the upload, and only when that is
 * saved does SendVoice send the text, with the seconds and the address after "Recoder".
 */
using GameMessages;

namespace Game;

// Without a voice service the bar records a clip itself, uploads it, and sends a text that names it.
public partial class RelayChatInputPane
{
    public SoundRecoder m_Recoder;

    public void StartRecoring() => m_Recoder.StartRecord(RecordSuccess);

    void RecordSuccess(byte[] data, float timeSec)
    {
        // OnRecordButtonUp settles this flag before it stops the recorder.
        if (m_RecordingCancelled) return;
        if (timeSec < 1)
        {
            UILobby.Current?.ShowTips(Localization.VoiceMessageIsTooShort);
            return;
        }
        RestVoice();
        UploadVoiceManager.Inst?.UploadVoice(timeSec, data, UploadSucces, UploadFailure);
    }

    void UploadSucces(AudioUploadInfo info) => LocalPlayerDatabase.UploadVoiceInfo(info, AudioTypes.Chat,
        saved => SendVoice($"Recoder#{info.timeSec}#{saved.downloadUrl}", VoiceRecordingData.Empty), TellUploadError);

    static void UploadFailure()
    {
        TellUploadError();
        RelayChatUI.instance?.OnRetractButtonClicked();
    }

    static void TellUploadError() => UILobby.Current?.ShowTips(Localization.UploadError);
}

/*
 * Records and plays voices through GameVoiceService. A recording runs from StartRecordingVoice to
 * either FinishRecordingVoice or CancelRecordingVoice, and m_Recording holds its file in between.
 * For playback, m_PlaySuccess holds the action of the voice chosen last and also tells voices
 * apart: a callback of an earlier voice finds another action there and leaves it alone.
 */
using GameVoice;

namespace Game;

// The chat's way to the voice service. The music is silent while a voice is recorded or played.
public partial class RelayChatUI
{
    VoiceRecordingData m_Recording = VoiceRecordingData.Empty;
    Action? m_PlaySuccess;

    public int microphoneInputLevel => GameVoiceService.Messages?.microphoneInputLevel ?? 0;

    public bool StartRecordingVoice()
    {
        if (GameVoiceService.Require() is not { } voice) return false;
        if (!voice.hasMicrophone) return Refuse("Microphone not available", Localization.MicrophoneNotAvailble);
        if (PermissionListener.Instance is not { AudioPermissionGranted: true })
            return Refuse("Audio not user authorized", Localization.TipsAudioPermissionNeed);
        // Stands after the checks, so a start refused by them doesn't cut off a voice that is
        // playing.
        SoundRecoder.SilenceVoices();
        m_Recording = VoiceRecordingData.Empty with { path = NewVoiceFile() };
        if (!voice.StartRecording(m_Recording.path)) return Refuse("Microphone does not start", Localization.MicrophoneSilent);
        // Muted only once the recording runs, so a refusal leaves the music as it was.
        BGMCtrl.Inst?.Mute();
        return true;

        static bool Refuse(string reason, string tip)
        {
            Debugger.Log(reason);
            UILobby.Current?.ShowTips(tip);
            return false;
        }
    }

    public void FinishRecordingVoice(Action<string, VoiceRecordingData> done)
    {
        // The length arrives in a callback, when m_Recording may already belong to the next
        // recording, hence the copy.
        VoiceRecordingData recording = m_Recording;
        m_Recording = VoiceRecordingData.Empty;
        BGMCtrl.Inst?.UnMute();
        GameVoiceService.Require()?.FinishRecording(length => done("", recording with { length = (int)length }));
    }

    public void CancelRecordingVoice()
    {
        BGMCtrl.Inst?.UnMute();
        GameVoiceService.Require()?.FinishRecording(null);
        // The service ends the recording first, then the file goes. With no recording the path is
        // empty, File.Exists gives false and nothing is deleted.
        if (File.Exists(m_Recording.path)) File.Delete(m_Recording.path);
        m_Recording = VoiceRecordingData.Empty;
    }

    /// <summary>Uploads a recording, and tells its id and what it says.</summary>
    public static void StartTranslatingRecordedVoice(VoiceRecordingData recording, Action<string, string> done)
    {
        // The upload comes first because the translation is asked for by the file ID that it
        // yields.
        if (GameVoiceService.Require() is { } voice)
            voice.StartUploadingRecord(recording.path, (fileID, _) => voice.StartTranslatingRecord(fileID, text => done(fileID, text)));
    }

    /// <summary>A recording that has no file yet is downloaded first, and keeps the file. <paramref name="done"/> also follows a failure.</summary>
    public void StartPlayingRecordedVoice(ConversationMessageData message, Action done)
    {
        if (GameVoiceService.Require() is not { } voice) return;
        if (message.recording.isEmpty)
        {
            Debugger.LogError("Failed to play recorded voice data");
            return;
        }
        SoundRecoder.SilenceVoices();
        // Set after SilenceVoices, so that the end of an older voice can't use up the new action.
        m_PlaySuccess = done;
        if (File.Exists(message.recording.path)) Play(message.recording.path);
        else voice.StartDownloadingRecord(message.recording.id, NewVoiceFile(), path => Play(message.recording.path = path), End);

        void Play(string path)
        {
            // Another may have been chosen during the download.
            if (m_PlaySuccess != done) return;
            BGMCtrl.Inst?.Mute();
            voice.StartPlayingRecord(path, () =>
            {
                // When a newer voice is already playing, the music stays muted until that one
                // ends.
                if (!voice.isPlaying) BGMCtrl.Inst?.UnMute();
                End();
            });
        }

        void End()
        {
            if (m_PlaySuccess == done) EndPlayback();
        }
    }

    /// <summary>One that is still being fetched won't be heard either.</summary>
    public static void StopPlayingRecordedVoice()
    {
        if (GameVoiceService.Messages is { isPlaying: true } voice)
        {
            voice.StopPlayingRecord();
            BGMCtrl.Inst?.UnMute();
        }
        instance?.EndPlayback();
    }

    /// <summary>
    /// The action is taken out of the field before it runs, so it may start another voice without
    /// losing that one's action.
    /// </summary>
    void EndPlayback() => Events.Take(ref m_PlaySuccess)?.Invoke();

    static string NewVoiceFile()
    {
        Directory.CreateDirectory(VoiceRecordingData.voiceDataPath);
        // The name is the UTC time in steps of 100 nanoseconds, which keeps the files of
        // successive recordings apart.
        return $"{VoiceRecordingData.voiceDataPath}{Clock.Utc().ToFileTimeUtc()}{VoiceRecordingData.VOICE_DATA_EXT}";
    }
}

using System.Collections;

namespace Game;

/// <summary>Records and plays short voice clips. The music waits meanwhile.</summary>
public class SoundRecoder : Component
{
    /// <summary>Samples a second.</summary>
    public enum RecordQuality { Normal = 5512, Hight = 11024, Nice = 22050 }

    /// <summary>Seconds until the paused music and the click of the button have left the loudspeakers.</summary>
    const float c_UntilQuiet = .3f;

    /// <summary>Seconds until a microphone that gives nothing is given up.</summary>
    const float c_Patience = 3;

    static SoundRecoder? m_PlayingRecoder;

    public int m_RecordTimeSec = 5;
    public bool m_IsSoundAmplification = true;
    public RecordQuality m_RecordQuality = RecordQuality.Normal;

    /// <summary>The countdown is raised for each second, and once more at the end.</summary>
    public Signal onRecordStop = new(), onPlayStop = new(), onRecordCountDown = new(), onRecordCancel = new();

    Action<byte[], float>? m_OnRecordSuccess;
    Action? m_OnRecordFailure, m_OnPlayEnd, m_OnStopPlaying;
    Sound? m_Played;
    int m_RecordSecCount;
    bool m_HoldsMusic;

    /// <summary>From the start of a recording until it is delivered or cancelled.</summary>
    public bool IsRecording { get; private set; }
    public int SampleRate => (int)m_RecordQuality;

    /// <summary>How loud the microphone hears it now, from 0 to 1.</summary>
    public float Volume => Input.Level;

    SoundInput Input => Owner.GetOrAdd<SoundInput>();
    SoundSource Source => Owner.GetOrAdd<SoundSource>();

    public int GetRecordTimeSec() => m_RecordTimeSec;
    public int GetRemainTime() => m_RecordTimeSec - m_RecordSecCount;

    /// <summary>Whether a voice can be recorded; if not, a tip says why.</summary>
    public static bool OnCheckPrepareForRecord()
    {
        string? obstacle = !SoundInput.HasMicrophone ? Localization.MicrophoneNotAvailble
            : PermissionListener.Instance is not { AudioPermissionGranted: true } ? Localization.TipsAudioPermissionNeed : null;
        if (obstacle != null) UILobby.Current?.ShowTips(obstacle);
        return obstacle == null;
    }

    /// <summary>Stops whatever voice is heard: one speaks at a time, and none into a recording.</summary>
    public static void SilenceVoices()
    {
        m_PlayingRecoder.IfAlive()?.StopPlaying();
        RelayChatUI.StopPlayingRecordedVoice();
    }

    /// <param name="onSuccess">Gets the compressed clip, and how many seconds were counted.</param>
    /// <param name="onFailure">It could not begin, or was cancelled.</param>
    public void StartRecord(Action<byte[], float>? onSuccess = null, Action? onFailure = null)
    {
        (m_OnRecordSuccess, m_OnRecordFailure) = (onSuccess, onFailure);
        if (!OnCheckPrepareForRecord())
        {
            Debugger.Log("无法录音");
            onFailure?.Invoke();
            return;
        }
        Debugger.Log($"StartRecord {m_RecordTimeSec}");
        SilenceVoices();
        (IsRecording, m_RecordSecCount) = (true, 0);
        HoldMusic(true);
        this.StopRoutines();
        this.StartRoutine(CountDown());
    }

    /// <summary>Delivers the clip. It is as long as the recorder's time, with silence after the stop.</summary>
    public void StopRecord()
    {
        // Before the first second the microphone has given nothing, and the samples are still those of the clip before.
        if (m_RecordSecCount == 0) CancelRecord();
        if (!EndRecord()) return;
        Debugger.Log("DoStopRecord");
        m_OnRecordSuccess?.Invoke(QuickLZ.Compress(VoiceData.FromSamples(Input.Samples, amplify: true)), m_RecordSecCount);
        onRecordStop.Raise();
    }

    public void CancelRecord()
    {
        if (!EndRecord()) return;
        Debugger.Log("CancelRecord");
        onRecordCancel.Raise();
        m_OnRecordFailure?.Invoke();
    }

    /// <summary>The latest clip, not compressed.</summary>
    public byte[] GetClipData() => VoiceData.FromSamples(Input.Samples, m_IsSoundAmplification);

    /// <summary>Takes the place of whatever any recorder plays. False for damaged data: then nobody is called.</summary>
    /// <param name="data">A voice at this recorder's rate.</param>
    /// <param name="isCompressed">As clips travel.</param>
    /// <param name="onPlayEnd">Its time is over.</param>
    /// <param name="onStopPlaying">It was stopped before.</param>
    /// <param name="timeSec">How long it counts as playing; 0 for the clip's own length.</param>
    public bool PlayRecord(byte[] data, bool isCompressed, Action? onPlayEnd = null, Action? onStopPlaying = null, float timeSec = 0)
    {
        if (!Running || (isCompressed ? VoiceData.Decompress(data) : data) is not { Length: >= sizeof(short) } voice) return false;
        SilenceVoices();
        m_PlayingRecoder = this;
        m_OnPlayEnd = onPlayEnd;
        m_OnStopPlaying = onStopPlaying;
        m_Played = VoiceData.ToSound(voice, SampleRate);
        HoldMusic(true);
        SetMute(false);
        Source.PlayOnce(m_Played);
        this.After(timeSec > 0 ? timeSec : m_Played.Length, FinishPlaying, real: true);
        return true;
    }

    public void StopPlaying()
    {
        if (EndPlaying()) m_OnStopPlaying?.Invoke();
    }

    public void SetMute(bool flag) => Source.Mute = flag;

    protected override void OnDisabled()
    {
        StopPlaying();
        if (EndRecord()) m_OnRecordFailure?.Invoke();
    }

    IEnumerator CountDown()
    {
        if (BGMCtrl.Inst is { IsPlaying: true } || GameSettings.Inst.SoundEnable) yield return Wait.RealSeconds(c_UntilQuiet);
        double patience = Clock.RealTime + c_Patience;
        bool started = Input.Start(SampleRate, m_RecordTimeSec);
        if (started) yield return Wait.Until(() => Input.Position > 0 || Clock.RealTime > patience);
        if (!started || Input.Position == 0)
        {
            UILobby.Current?.ShowTips(Localization.MicrophoneSilent);
            CancelRecord();
            yield break;
        }
        while (m_RecordSecCount < m_RecordTimeSec)
        {
            m_RecordSecCount++;
            onRecordCountDown.Raise();
            yield return Wait.RealSeconds(1);
        }
        onRecordCountDown.Raise();
        StopRecord();
    }

    bool EndRecord()
    {
        if (!IsRecording) return false;
        IsRecording = false;
        this.StopRoutines();
        Owner.Get<SoundInput>()?.Stop();
        HoldMusic(false);
        return true;
    }

    void FinishPlaying()
    {
        EndPlaying();
        onPlayStop.Raise();
        m_OnPlayEnd?.Invoke();
    }

    bool EndPlaying()
    {
        if (m_Played == null) return false;
        this.Cancel(FinishPlaying);
        Owner.Get<SoundSource>()?.Stop();
        m_Played.DropVoices();
        m_Played = null;
        HoldMusic(IsRecording);
        return true;
    }

    void HoldMusic(bool hold)
    {
        if (hold != m_HoldsMusic) BGMCtrl.Inst?.Pause(m_HoldsMusic = hold);
    }
}

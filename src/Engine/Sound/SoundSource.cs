namespace Engine;

/// <summary>Plays one sound at a time, the same everywhere on the screen. It falls silent when its object is deactivated or destroyed.</summary>
public sealed class SoundSource : Component
{
    float m_Part = 1;
    bool m_VoiceLoops, m_Paused;
    IVoice? m_Voice;
    Sound? m_Playing;

    public Sound? Sound { get; set; }
    public bool Loop { get; set; }
    public bool PlayOnEnable { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set { field = value; Adjust(); } } = 1;

    /// <summary>1 is as made, 2 an octave higher and twice as fast.</summary>
    public float Pitch { get; set { field = value; Adjust(); } } = 1;

    /// <summary>The sound goes on unheard.</summary>
    public bool Mute { get; set { field = value; Adjust(); } }

    /// <summary>From <see cref="Play()"/> until the end, also while it is paused.</summary>
    public bool Playing => m_Playing != null;

    /// <summary>Seconds since the sound, or its present round, began.</summary>
    public float Time { get; private set; }

    /// <summary>Plays its own sound from the beginning.</summary>
    public void Play()
    {
        if (Sound != null) Play(Sound, 1, Loop);
    }

    /// <summary>Plays a sound once, at a part of the source's volume.</summary>
    public void PlayOnce(Sound sound, float volume = 1) => Play(sound, volume, loop: false);

    public void Pause()
    {
        m_Paused = true;
        m_Voice?.Pause();
    }

    public void Resume()
    {
        if (m_Paused && !Sounds.Paused) m_Voice?.Play();
        m_Paused = false;
    }

    public void Stop()
    {
        if (m_Voice != null) m_Playing!.GiveBack(m_Voice, m_VoiceLoops);
        m_Voice = null;
        m_Playing = null;
        m_Paused = false;
        Time = 0;
        Sounds.Leave(this);
    }

    protected override void OnEnabled()
    {
        if (PlayOnEnable) Play();
    }

    protected override void OnDisabled() => Stop();

    void Play(Sound sound, float part, bool loop)
    {
        Stop();
        if (!Running) return;
        (m_Playing, m_Part, m_VoiceLoops) = (sound, part, loop);
        Sounds.Join(this);
        TakeVoice();
    }

    /// <summary>Keeps the time, takes up a sound whose samples have come, and ends one that is over.</summary>
    internal void Advance()
    {
        if (m_Playing == null || m_Paused) return;
        if (m_Voice == null) TakeVoice();
        Time += Clock.RealDelta * Math.Max(0, Pitch);
        if (Time < m_Playing.Length) return;
        if (m_VoiceLoops) Time %= Math.Max(m_Playing.Length, .01f);
        else if (m_Voice is not { Playing: true } || Time > m_Playing.Length + 1) Stop();
    }

    internal void PauseAll(bool pause)
    {
        if (pause) m_Voice?.Pause();
        else if (!m_Paused) m_Voice?.Play();
    }

    void TakeVoice()
    {
        m_Voice = Sounds.TakeVoice(m_Playing!, m_VoiceLoops);
        if (m_Voice == null) return;
        // It may have waited for its samples.
        Time = 0;
        Adjust();
        if (!m_Paused && !Sounds.Paused) m_Voice.Play();
    }

    void Adjust()
    {
        if (m_Voice == null) return;
        m_Voice.Volume = Mute ? 0 : Math.Clamp(Volume * m_Part, 0, 1);
        m_Voice.Pitch = Pitch;
    }
}

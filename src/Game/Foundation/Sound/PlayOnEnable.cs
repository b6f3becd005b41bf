namespace Game;

/// <summary>Plays a sound whenever its object is shown.</summary>
public class PlayOnEnable : Component
{
    public AudioItem? m_Audio;

    /// <summary>Ends the sound with the object; a loop always ends with it.</summary>
    public bool CancelOnDisable;
    public bool Loop;
    public float LoopFadeTime;

    SoundSource? m_AudioSource;

    // A frame later, so that whoever shows the object can still say whether it loops.
    protected override void OnEnabled() => this.After(0, Play);

    protected override void OnDisabled()
    {
        this.Cancel(Play);
        if (Loop) SoundManager.StopLoop(m_Audio, 0);
        // By now the source may play something else.
        else if (CancelOnDisable && m_AudioSource is { } source && source.Sound == m_Audio?.clip) source.Stop();
        m_AudioSource = null;
    }

    void Play() => m_AudioSource = Loop ? SoundManager.PlayLoop(m_Audio, LoopFadeTime) : SoundManager.PlayOnce(m_Audio);
}

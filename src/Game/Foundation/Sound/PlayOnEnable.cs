namespace Game;

/// <summary>Plays a sound whenever its object is shown.</summary>
public class PlayOnEnable : Component
{
    public AudioItem? m_Audio;

    /// <summary>Ends the sound with the object; a loop always ends with it.</summary>
    public bool CancelOnDisable;
    public bool Loop;

    /// <summary>Plays only when the object is first shown, and again after a sound that ended with it.</summary>
    public bool PlayOnActiveInHierarchy;
    public float LoopFadeTime;

    SoundSource? m_AudioSource;

    /// <summary>The sound has played since the object was first shown, or since its sound ended with it.</summary>
    bool m_Played;

    // A frame later, so that whoever shows the object can still say whether it loops.
    protected override void OnEnabled()
    {
        if (!PlayOnActiveInHierarchy || !m_Played) this.After(0, Play);
    }

    protected override void OnDisabled()
    {
        this.Cancel(Play);
        if (Loop) SoundManager.StopLoop(m_Audio, 0);
        // By now the source may play something else.
        else if (CancelOnDisable && m_AudioSource is { } source && source.Sound == m_Audio?.clip) source.Stop();
        if (Loop || CancelOnDisable) m_Played = false;
        m_AudioSource = null;
    }

    void Play()
    {
        m_Played = true;
        m_AudioSource = Loop ? SoundManager.PlayLoop(m_Audio, LoopFadeTime) : SoundManager.PlayOnce(m_Audio);
    }
}

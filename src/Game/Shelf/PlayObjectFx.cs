namespace Game;

/// <summary>Lets buttons play an object's clips with a sound. For a long one the music steps back.</summary>
[Unused("A general part that no template needs so far.")]
public class PlayObjectFx : Component
{
    const string Click = "Click";
    const float c_QuietPart = .25f, c_FadeSeconds = .1f;

    public Animator m_Animator;
    public AudioItem? m_ClickMusic;

    /// <summary>The clip to play, and the one that leads back.</summary>
    public string m_TriggerName = "", m_TriggerNameBack = "";

    /// <summary>While this clip runs, none begins.</summary>
    public string m_AnimationClipName = "";

    /// <summary>Seconds until <see cref="ClickToPlayAni"/> listens again.</summary>
    public float m_AniTime;

    /// <summary>The next clip of <see cref="ClickToPlayAni"/> leads back.</summary>
    public bool m_playBack;

    public bool IsPlaying { get; private set; }

    bool IsBusy => m_Animator.Playing && m_Animator.Current == m_AnimationClipName;

    /// <summary>Plays the clip "Click" over quiet music, until <see cref="RestoreBGMvolume"/>.</summary>
    public void PlayAniFadeBGM()
    {
        if (IsBusy) return;
        m_Animator.Trigger(Click);
        FadeMusic(c_QuietPart);
        SoundManager.PlayOnce(m_ClickMusic);
    }

    public void RestoreBGMvolume() => FadeMusic(1);

    public void PlayAni()
    {
        if (IsBusy) return;
        m_Animator.Trigger(m_TriggerName);
        SoundManager.PlayOnce(m_ClickMusic);
    }

    /// <summary>Plays there and back by turns.</summary>
    public void ClickToPlayAni()
    {
        if (IsPlaying) return;
        IsPlaying = true;
        m_Animator.Trigger(m_playBack ? m_TriggerNameBack : m_TriggerName);
        this.After(m_AniTime, Turn);
    }

    static void FadeMusic(float part)
    {
        if (BGMCtrl.Inst is { } music) music.FadeTo(music.m_Volume * part, c_FadeSeconds);
    }

    void Turn()
    {
        IsPlaying = false;
        m_playBack = !m_playBack;
    }
}

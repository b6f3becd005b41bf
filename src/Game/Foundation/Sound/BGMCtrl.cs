namespace Game;

/// <summary>The music of a scene. It fades out over the change to the next scene, whose own begins meanwhile.</summary>
public class BGMCtrl : Component
{
    public float m_Volume = 1, m_FadeIn = .2f, m_FadeOut = 1;
    public bool m_Loop = true, m_PlayOnStart = true;

    /// <summary>The name of a sound.</summary>
    public string? m_Path;

    static BGMCtrl? s_Inst;
    SoundSource? m_BGM;

    /// <summary>The one created last.</summary>
    public static BGMCtrl? Inst => s_Inst.IfAlive();

    /// <summary>From <see cref="Play"/> to <see cref="Stop"/>.</summary>
    public bool IsPlaying { get; private set; }
    public SoundSource? AudioSource => m_BGM.IfAlive();

    /// <summary>Begins the music anew, unless its scene is gone: nothing would end it then.</summary>
    public void Play()
    {
        if (!this.Alive()) return;
        AudioSource?.Owner.Destroy();
        SceneObject owner = new("BGM");
        Scenes.Keep(owner);
        m_BGM = owner.Add<SoundSource>();
        (m_BGM.Sound, m_BGM.Loop, m_BGM.Volume) = (Resources.Find<Sound>(m_Path ?? ""), m_Loop, 0);
        m_BGM.Play();
        m_BGM.FadeTo(m_Volume, m_FadeIn);
        IsPlaying = true;
        Debugger.Log("BGM Play");
    }

    public void Stop()
    {
        FadeOut();
        Debugger.Log("BGM Stop");
    }

    public void SetPlay(bool play)
    {
        if (play) Play();
        else Stop();
    }

    /// <summary>Leads the music to another volume. Once it was switched off, or its scene is gone, it is on its way out and stays so.</summary>
    public void FadeTo(float volume, float seconds)
    {
        if (IsPlaying) AudioSource?.FadeTo(volume, seconds);
    }

    public void Pause(bool pause)
    {
        if (pause) AudioSource?.Pause();
        else AudioSource?.Resume();
    }

    public void Mute() => SetMute(true);
    public void UnMute() => SetMute(false);

    protected override void OnCreated() => s_Inst = this;

    protected override void OnStart()
    {
        if (m_PlayOnStart && GameSettings.Inst.MusicEnable) Play();
    }

    protected override void OnDestroyed() => FadeOut();

    void SetMute(bool mute)
    {
        AudioSource?.Mute = mute;
    }

    void FadeOut()
    {
        IsPlaying = false;
        if (AudioSource is { } source) source.FadeTo(0, m_FadeOut).OnComplete(source.Owner.Destroy);
    }
}

namespace Game;

/// <summary>The music of a scene. Over a change of scenes it crossfades into the next one's.</summary>
public class BGMCtrl : Component
{
    public float m_Volume = 1, m_FadeIn = .2f, m_FadeOut = 1;
    public bool m_Loop = true, m_PlayOnStart = true;

    /// <summary>The names of pieces, which follow each other in turn. One alone begins again and again.</summary>
    public string? m_Path;

    /// <summary>How many pieces of each list were begun, so that every match and every return to the lobby begins with another.</summary>
    [OutlivesLogin] static readonly Dictionary<string, int> s_Begun = [];

    string[] m_Pieces = [];
    SoundSource? m_BGM;

    /// <summary>The music of the scene that is shown.</summary>
    public static BGMCtrl? Inst { get => field.IfAlive(); private set; }

    /// <summary>From <see cref="Play"/> to <see cref="Stop"/>.</summary>
    public bool IsPlaying { get; private set; }
    public SoundSource? AudioSource => m_BGM.IfAlive();

    /// <summary>Begins the music anew, unless its scene is gone: nothing would end it then.</summary>
    public void Play()
    {
        if (!this.Alive()) return;
        if (AudioSource is { } last) End(last);
        SceneObject owner = new("BGM");
        Scenes.Keep(owner);
        m_BGM = owner.Add<SoundSource>();
        m_Pieces = (m_Path ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        (m_BGM.Loop, m_BGM.Volume) = (m_Loop && m_Pieces.Length == 1, 0);
        PlayNext(m_BGM);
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

    /// <summary>Music is also heard while its own page is hidden, as under the results of a match.</summary>
    protected override void OnCreated() => this.Every(0, .02f, GoOn, real: true);

    protected override void OnEnabled() => Inst = this;

    protected override void OnStart()
    {
        if (m_PlayOnStart && GameSettings.Inst.MusicEnable) Play();
    }

    protected override void OnDestroyed() => FadeOut();

    Sound? Next => m_Pieces.Length == 0 ? null : Resources.Find<Sound>(m_Pieces[s_Begun.GetValueOrDefault(m_Path!) % m_Pieces.Length]);

    void GoOn()
    {
        // The next piece is made in the pause between the two, so that there is never room for more than one.
        if (IsPlaying && m_Pieces.Length > 1 && AudioSource is { Playing: false } source) PlayNext(source);
    }

    void PlayNext(SoundSource source)
    {
        Sound? next = Next;
        if (source.Sound != next) source.Sound?.DropVoices();
        source.Sound = next;
        if (next == null) return;
        s_Begun[m_Path!] = s_Begun.GetValueOrDefault(m_Path!) + 1;
        source.Play();
    }

    /// <summary>A piece takes some ten megabytes, and a moment to be made again.</summary>
    static void End(SoundSource source)
    {
        source.Owner.Destroy();
        source.Sound?.DropVoices();
    }

    void SetMute(bool mute)
    {
        AudioSource?.Mute = mute;
    }

    void FadeOut()
    {
        IsPlaying = false;
        if (AudioSource is { } source) source.FadeTo(0, m_FadeOut).OnComplete(() => End(source));
    }
}

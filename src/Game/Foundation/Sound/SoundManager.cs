namespace Game;

/// <summary>Plays effects, voices and ambient loops; the music is <see cref="BGMCtrl"/>'s. A call without a sound does nothing.</summary>
public class SoundManager : Component
{
    /// <summary>Plays one sound after another, as a channel of a mixer does.</summary>
    sealed class Channel(SoundSource source)
    {
        public readonly SoundSource Source = source;

        /// <summary>Null once it fades out.</summary>
        public AudioItem? Item;
    }

    const int c_FirstSources = 16;

    static SoundManager? _inst;

    readonly Dictionary<Sound, double> m_Keys = [];
    readonly List<Channel> m_ActiveAudioSources = [];
    readonly Stack<Channel> m_PooledAudioSources = new();
    Channel? m_LastNarrator;
    int m_MuteCounter;

    public static SoundManager? Instance => Singleton.OrCreate(ref _inst);

    /// <summary>An effect. Null when the same sound has only just begun.</summary>
    public static SoundSource? PlayOnce(AudioItem? clip) => Ready(clip)?.DoPlayOnce(clip!)?.Source;

    /// <summary>A voice, in place of the one before.</summary>
    public static void PlayNarrator(AudioItem? clip) => Ready(clip)?.DoPlayNarrator(clip!);

    public static SoundSource? PlayLoop(AudioItem? clip, float fadeTime) => Ready(clip)?.DoPlayLoop(clip!, fadeTime);

    /// <summary>Ends one loop of this item, or a long sound, even while sounds are switched off: a loop would never end otherwise.</summary>
    public static void StopLoop(AudioItem? clip, float fadeTime)
    {
        if (clip != null && Instance?.m_ActiveAudioSources.Find(active => active.Item == clip) is { } found) FadeOut(found, fadeTime);
    }

    public static void StopAllLoopButBGM(float fadeTime) => Instance?.m_ActiveAudioSources.ForEach(active => FadeOut(active, fadeTime));

    /// <summary>While it is off no sound begins; what is heard goes on.</summary>
    public static void Enable(bool enable)
    {
        Instance?.Enabled = enable;
    }

    /// <summary>Holds all sounds, the music too, until there were as many decrements.</summary>
    public static void IncrementMuteCounter() => Instance?.Mute(1);
    public static void DecrementMuteCounter() => Instance?.Mute(-1);

    protected override void OnCreated()
    {
        for (int i = 0; i < c_FirstSources; i++) m_PooledAudioSources.Push(new Channel(Owner.Add<SoundSource>()));
        Enabled = GameSettings.Inst.SoundEnable;
    }

    protected override void OnFrame()
    {
        for (int i = m_ActiveAudioSources.Count - 1; i >= 0; i--)
        {
            Channel channel = m_ActiveAudioSources[i];
            if (channel.Source.Playing) continue;
            if (m_LastNarrator == channel) m_LastNarrator = null;
            m_PooledAudioSources.Push(channel);
            m_ActiveAudioSources.RemoveAt(i);
        }
    }

    static SoundManager? Ready(AudioItem? item) => item?.clip != null && Instance is { Enabled: true } manager ? manager : null;

    Channel? DoPlayOnce(AudioItem item)
    {
        double now = Clock.RealTime;
        if (m_Keys.TryGetValue(item.clip!, out double last) && now - last <= item.minInterval) return null;
        m_Keys[item.clip!] = now;
        return Play(item, item.volume, loop: false);
    }

    void DoPlayNarrator(AudioItem item)
    {
        // Asked for again at once, a voice goes on.
        if (DoPlayOnce(item) is not { } next) return;
        m_LastNarrator?.Source.Stop();
        m_LastNarrator = next;
    }

    SoundSource DoPlayLoop(AudioItem item, float fadeTime)
    {
        SoundSource source = Play(item, 0, loop: true).Source;
        source.FadeTo(item.volume, fadeTime);
        return source;
    }

    Channel Play(AudioItem item, float volume, bool loop)
    {
        if (!m_PooledAudioSources.TryPop(out Channel? channel)) channel = new Channel(Owner.Add<SoundSource>());
        SoundSource source = channel.Source;
        Tweens.Kill(source);
        (source.Sound, source.Volume, source.Loop) = (item.clip, volume, loop);
        source.Play();
        channel.Item = item;
        m_ActiveAudioSources.Add(channel);
        return channel;
    }

    static void FadeOut(Channel active, float fadeTime)
    {
        if (active.Item == null) return;
        active.Item = null;
        active.Source.FadeTo(0, fadeTime).OnComplete(active.Source.Stop);
    }

    void Mute(int step)
    {
        m_MuteCounter = Math.Max(0, m_MuteCounter + step);
        Sounds.Paused = m_MuteCounter > 0;
    }
}

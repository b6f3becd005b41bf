/*
 * Plays samples through MonoGame: each voice has an instance of its own, twins share one clip and
 * so its samples, and the clip's count of voices decides when the sound itself is disposed.
 */
using System.Runtime.InteropServices;
using Engine;
using Microsoft.Xna.Framework.Audio;

namespace Desktop;

sealed class MonoVoice : IVoice
{
    /// <summary>The samples in the sound card's keeping; they go with the last voice that plays them.</summary>
    sealed class Clip(SoundEffect sound)
    {
        public readonly SoundEffect Sound = sound;
        public int Voices;
    }

    readonly Clip m_Clip;
    readonly SoundEffectInstance m_Instance;

    public MonoVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop)
        : this(new Clip(new SoundEffect(MemoryMarshal.AsBytes(samples).ToArray(), rate, channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo)), loop) { }

    MonoVoice(Clip clip, bool loop)
    {
        m_Clip = clip;
        // The first voice and its twins both come through here, so each is counted once.
        clip.Voices++;
        m_Instance = clip.Sound.CreateInstance();
        m_Instance.IsLooped = loop;
    }

    public float Volume { set => m_Instance.Volume = Math.Clamp(value, 0, 1); }

    // The library counts in octaves and takes one up or down.
    public float Pitch { set => m_Instance.Pitch = Math.Clamp(MathF.Log2(Math.Max(value, .01f)), -1, 1); }
    public bool Playing => m_Instance.State == SoundState.Playing;

    public void Play()
    {
        // A paused instance goes on from where it stopped.
        if (m_Instance.State == SoundState.Paused) m_Instance.Resume();
        else m_Instance.Play();
    }

    public void Pause() => m_Instance.Pause();
    public void Stop() => m_Instance.Stop();
    public IVoice Twin(bool loop) => new MonoVoice(m_Clip, loop);

    public void Dispose()
    {
        // A second call must not lower the count again, or the sound would be disposed while a
        // twin still uses it.
        if (m_Instance.IsDisposed) return;
        m_Instance.Dispose();
        if (--m_Clip.Voices == 0) m_Clip.Sound.Dispose();
    }
}

using System.Runtime.InteropServices;
using Engine;
using Microsoft.Xna.Framework.Audio;

namespace Desktop;

sealed class MonoVoice : IVoice
{
    readonly SoundEffect m_Sound;
    readonly SoundEffectInstance m_Instance;

    public MonoVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop)
    {
        m_Sound = new SoundEffect(MemoryMarshal.AsBytes(samples).ToArray(), rate, channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo);
        m_Instance = m_Sound.CreateInstance();
        m_Instance.IsLooped = loop;
    }

    public float Volume { set => m_Instance.Volume = Math.Clamp(value, 0, 1); }

    // The library counts in octaves and takes one up or down.
    public float Pitch { set => m_Instance.Pitch = Math.Clamp(MathF.Log2(Math.Max(value, .01f)), -1, 1); }
    public bool Playing => m_Instance.State == SoundState.Playing;

    public void Play()
    {
        if (m_Instance.State == SoundState.Paused) m_Instance.Resume();
        else m_Instance.Play();
    }

    public void Pause() => m_Instance.Pause();
    public void Stop() => m_Instance.Stop();

    public void Dispose()
    {
        m_Instance.Dispose();
        m_Sound.Dispose();
    }
}

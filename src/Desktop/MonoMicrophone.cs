using System.Runtime.InteropServices;
using Engine;
using Microsoft.Xna.Framework.Audio;

namespace Desktop;

/// <summary>The system's microphone. It has a rate of its own, which may be higher than asked for: then each sample is the mean of several.</summary>
sealed class MonoMicrophone(Microphone microphone) : IMicrophone
{
    readonly byte[] m_Bytes = new byte[1 << 15];
    float m_Share, m_Phase;
    int m_Sum, m_Count;

    /// <summary>False once it was unplugged.</summary>
    public bool IsThere => Speakers.Hears(microphone.Name);

    public static MonoMicrophone? Find()
    {
        try
        {
            if (Microphone.Default is not { } found) return null;
            // It hands out nothing while nobody listens to this.
            found.BufferReady += static (_, _) => { };
            return new MonoMicrophone(found);
        }
        catch (Exception error) when (error is NoMicrophoneConnectedException or NoAudioHardwareException or DllNotFoundException)
        {
            Log.Warning($"No microphone: {error.Message}");
            return null;
        }
    }

    public bool Start(int rate)
    {
        m_Share = rate / (float)microphone.SampleRate;
        (m_Phase, m_Sum, m_Count) = (0, 0, 0);
        try { microphone.Start(); }
        catch (NoMicrophoneConnectedException) { return false; }
        return microphone.State == MicrophoneState.Started;
    }

    public void Stop() => microphone.Stop();

    public int Read(Span<short> samples)
    {
        int room = (int)Math.Min(Math.Ceiling(samples.Length / m_Share) * sizeof(short), m_Bytes.Length);
        if (room <= 0 || microphone.State != MicrophoneState.Started) return 0;
        int read = microphone.GetData(m_Bytes, 0, room), count = 0;
        foreach (short sample in MemoryMarshal.Cast<byte, short>(m_Bytes.AsSpan(0, read)))
        {
            m_Sum += sample;
            m_Count++;
            m_Phase += m_Share;
            if (m_Phase < 1 || count == samples.Length) continue;
            samples[count++] = (short)(m_Sum / m_Count);
            m_Phase -= 1;
            m_Sum = m_Count = 0;
        }
        return count;
    }
}

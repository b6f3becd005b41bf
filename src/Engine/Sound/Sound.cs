namespace Engine;

/// <summary>
/// A sound that sources can play, from a recipe, a recording or samples. Its length
/// is known at once, its samples soon after they are first wanted.
/// </summary>
public sealed class Sound
{
    /// <summary>Devices play nothing slower, and speech is recorded below it.</summary>
    const int c_LowestRate = 8000;

    /// <summary>From so many seconds on, the samples that the device has copied are given back at once: they are tens of megabytes.</summary>
    const float c_Long = 20;

    readonly Func<short[]> m_Make;
    readonly int m_Rate, m_Channels;
    // Voices that have ended, to be used again: two, since a looping voice is another.
    readonly Stack<IVoice> m_Idle = new(), m_IdleLoops = new();

    /// <summary>Set once the device has the samples, so that they need not be kept here too.</summary>
    IVoice? m_First;
    Task<short[]>? m_Samples;

    internal Sound(string name, float length, int rate, int channels, Func<short[]> make)
    {
        Name = name;
        Length = length;
        m_Rate = rate;
        m_Channels = channels;
        m_Make = make;
    }

    /// <summary>A sound from samples of 16 bits; those of two channels alternate.</summary>
    public Sound(string name, short[] samples, int rate, int channels = 1)
        : this(name, (float)samples.Length / channels / rate, rate, channels, () => samples) => m_Samples = Task.FromResult(samples);

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>The sound of this name in content/sounds, or null.</summary>
    public static Sound? Find(string name) => Sounds.Find(name);

    /// <summary>All samples, waiting for them if they are still being made.</summary>
    public short[] Samples() => Prepared().Result;

    /// <summary>Makes the samples in the background, so that they are there when it is played.</summary>
    public Task<short[]> Prepared() => m_Samples ??= Task.Run(m_Make);

    /// <summary>Null while the samples are still being made.</summary>
    internal IVoice? TakeVoice(bool loop)
    {
        if ((loop ? m_IdleLoops : m_Idle).TryPop(out IVoice? voice)) return voice;
        if (m_First != null) return m_First.Twin(loop);
        if (!Prepared().IsCompleted) return null;
        m_First = m_Rate >= c_LowestRate ? Renderer.Device.CreateVoice(Samples(), m_Rate, m_Channels, loop)
            : Renderer.Device.CreateVoice(Doubled(Samples()), 2 * m_Rate, m_Channels, loop);
        m_Samples = null;
        if (Length > c_Long) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        return m_First;
    }

    /// <summary>With another sample halfway between each two.</summary>
    short[] Doubled(short[] samples)
    {
        var doubled = new short[2 * samples.Length];
        for (int i = 0; i < samples.Length; i++)
        {
            int at = 2 * i - i % m_Channels, next = i + m_Channels < samples.Length ? i + m_Channels : i;
            (doubled[at], doubled[at + m_Channels]) = (samples[i], (short)((samples[i] + samples[next]) / 2));
        }
        return doubled;
    }

    internal void GiveBack(IVoice voice, bool loop)
    {
        voice.Stop();
        (loop ? m_IdleLoops : m_Idle).Push(voice);
    }

    /// <summary>Frees what the device keeps of it. For a sound that was made for one occasion, once its source has stopped.</summary>
    public void DropVoices()
    {
        foreach (IVoice voice in m_Idle.Concat(m_IdleLoops)) voice.Dispose();
        m_Idle.Clear();
        m_IdleLoops.Clear();
        (m_First, m_Samples) = (null, null);
    }

    public override string ToString() => Name;
}

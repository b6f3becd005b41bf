namespace Engine;

/// <summary>Records from the microphone, for one component at a time. It stops when its time is full, or its object is deactivated.</summary>
public sealed class SoundInput : Component
{
    const int c_LevelSamples = 1024;

    static SoundInput? s_Recording;

    IMicrophone? m_Microphone;

    public static bool HasMicrophone => Renderer.Device.Microphone != null;

    /// <summary>One channel, as long as was asked for; silence from <see cref="Position"/> on.</summary>
    public short[] Samples { get; private set; } = [];
    public int Position { get; private set; }
    public bool Recording => m_Microphone != null;

    /// <summary>The peak of the latest samples, from 0 to 1.</summary>
    public float Level
    {
        get
        {
            if (!Recording || Position <= c_LevelSamples) return 0;
            short peak = 0;
            foreach (short sample in Samples.AsSpan(Position - c_LevelSamples - 1, c_LevelSamples)) peak = Math.Max(peak, sample);
            return peak / (float)short.MaxValue;
        }
    }

    /// <summary>False without a microphone, or when the system refuses.</summary>
    public bool Start(int rate, int seconds)
    {
        s_Recording.IfAlive()?.Stop();
        if (!Running || Renderer.Device.Microphone is not { } microphone || !microphone.Start(rate)) return false;
        s_Recording = this;
        m_Microphone = microphone;
        Samples = new short[rate * seconds];
        Position = 0;
        return true;
    }

    public void Stop()
    {
        if (m_Microphone is not { } microphone) return;
        Position += microphone.Read(Samples.AsSpan(Position));
        microphone.Stop();
        m_Microphone = null;
    }

    protected override void OnFrame()
    {
        if (m_Microphone == null) return;
        Position += m_Microphone.Read(Samples.AsSpan(Position));
        if (Position == Samples.Length) Stop();
    }

    protected override void OnDisabled() => Stop();
}

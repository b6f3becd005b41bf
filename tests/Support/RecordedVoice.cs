using Engine;

namespace Tests;

/// <summary>A microphone into which somebody hums one soft note, as fast as the game's clock runs.</summary>
public sealed class RecordedVoice : IMicrophone
{
    double m_Begun;
    int m_Rate, m_Given;

    public bool IsOpen { get; private set; }
    public bool Refuses { get; set; }

    /// <summary>A microphone that opens, and gives nothing.</summary>
    public bool IsSilent { get; set; }

    public bool Start(int rate)
    {
        (m_Begun, m_Rate, m_Given) = (Clock.RealTime, rate, 0);
        return IsOpen = !Refuses;
    }

    public void Stop() => IsOpen = false;

    public int Read(Span<short> samples)
    {
        if (IsSilent) return 0;
        int count = Math.Min(samples.Length, (int)((Clock.RealTime - m_Begun) * m_Rate) - m_Given);
        for (int i = 0; i < count; i++) samples[i] = (short)(8000 * Math.Sin(Math.Tau * 221.3 * m_Given++ / m_Rate));
        return count;
    }
}

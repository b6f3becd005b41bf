namespace Engine;

/// <summary>One running wave.</summary>
struct Oscillator(Wave wave, int seed)
{
    float m_Phase, m_Other;
    uint m_Noise = (uint)seed * 2654435761 | 1;

    /// <summary>The next sample; <paramref name="step"/> is the part of a round that it takes.</summary>
    public float Next(float step, float fmRatio, float fm)
    {
        m_Phase += step;
        m_Phase -= (int)m_Phase;
        float at = m_Phase;
        if (fm > .001f)
        {
            m_Other += step * fmRatio;
            m_Other -= (int)m_Other;
            at += fm * MathF.Sin(2 * MathF.PI * m_Other) / (2 * MathF.PI);
            at -= MathF.Floor(at);
        }
        switch (wave)
        {
            case Wave.Sine: return MathF.Sin(2 * MathF.PI * at);
            case Wave.Triangle: return 1 - 4 * MathF.Abs(at - .5f);
            case Wave.Saw: return 2 * at - 1 - Corner(at, step);
            case Wave.Square: return (at < .5f ? 1 : -1) + Corner(at, step) - Corner(at < .5f ? at + .5f : at - .5f, step);
            default:
                m_Noise ^= m_Noise << 13;
                m_Noise ^= m_Noise >> 17;
                m_Noise ^= m_Noise << 5;
                return m_Noise / (float)uint.MaxValue * 2 - 1;
        }
    }

    /// <summary>Rounds a jump at the beginning of a wave, which would else ring with tones that are not in it.</summary>
    static float Corner(float at, float step)
    {
        if (at < step)
        {
            float t = at / step - 1;
            return -t * t;
        }
        if (at > 1 - step)
        {
            float t = (at - 1) / step + 1;
            return t * t;
        }
        return 0;
    }
}

namespace Engine;

/// <summary>Lets low, high or middle tones pass.</summary>
struct StateFilter(Filter kind, float resonance)
{
    float m_Low, m_Band, m_G, m_Scale;
    readonly float m_Damping = 1 / Math.Max(.3f, resonance);

    /// <summary>Sets the frequency as a part of the sample rate.</summary>
    public void Tune(float cut)
    {
        m_G = MathF.Tan(MathF.PI * Math.Clamp(cut, .0005f, .45f));
        m_Scale = 1 / (1 + m_G * (m_G + m_Damping));
    }

    public float Pass(float value)
    {
        if (kind == Filter.None) return value;
        float high = (value - (m_G + m_Damping) * m_Band - m_Low) * m_Scale;
        float band = m_G * high + m_Band, low = m_G * band + m_Low;
        (m_Band, m_Low) = (m_G * high + band, m_G * band + low);
        return kind switch { Filter.Low => low, Filter.High => high, _ => band * m_Damping };
    }
}

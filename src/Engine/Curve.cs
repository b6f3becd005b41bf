using System.Globalization;

namespace Engine;

/// <summary>A value over time, smooth through its keys and level beyond them.</summary>
public sealed class Curve(params (float Time, float Value)[] keys)
{
    readonly (float Time, float Value)[] m_Keys = [.. keys.OrderBy(static key => key.Time)];

    public IReadOnlyList<(float Time, float Value)> Keys => m_Keys;

    public float Evaluate(float time)
    {
        if (m_Keys.Length == 0) return 0;
        if (time <= m_Keys[0].Time) return m_Keys[0].Value;
        for (int i = 1; i < m_Keys.Length; i++)
            if (time < m_Keys[i].Time) return Between(i - 1, time);
        return m_Keys[^1].Value;
    }

    /// <summary>The same curve, so many times as high.</summary>
    public Curve Scaled(float factor) => new([.. m_Keys.Select(key => (key.Time, key.Value * factor))]);

    /// <summary>Reads "0:0 0.5:1.2 1:1", each key a time and its value.</summary>
    public static bool TryParse(string text, out Curve curve)
    {
        List<(float, float)> keys = [];
        bool read = true;
        foreach (string key in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = key.IndexOf(':');
            read &= float.TryParse(key.AsSpan(0, Math.Max(colon, 0)), CultureInfo.InvariantCulture, out float time)
                & float.TryParse(key.AsSpan(colon + 1), CultureInfo.InvariantCulture, out float value);
            keys.Add((time, value));
        }
        curve = new Curve([.. keys]);
        return read;
    }

    float Between(int i, float time)
    {
        float width = m_Keys[i + 1].Time - m_Keys[i].Time, t = (time - m_Keys[i].Time) / width;
        float from = m_Keys[i].Value, to = m_Keys[i + 1].Value;
        float t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * from + (t3 - 2 * t2 + t) * width * Slope(i)
            + (3 * t2 - 2 * t3) * to + (t3 - t2) * width * Slope(i + 1);
    }

    /// <summary>Level at highs and lows, so that it never goes beyond a key; else between the steepness before it and the one after.</summary>
    float Slope(int i)
    {
        if (i == 0) return Steepness(0);
        if (i == m_Keys.Length - 1) return Steepness(i - 1);
        float before = Steepness(i - 1), after = Steepness(i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Steepness(int i) => (m_Keys[i + 1].Value - m_Keys[i].Value) / (m_Keys[i + 1].Time - m_Keys[i].Time);
}

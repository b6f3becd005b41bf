using System.Globalization;

namespace Backend;

/// <summary>What goes wrong on purpose with the links of matches, rooms and chat. Can be changed at any time.</summary>
public sealed class LinkFaults
{
    readonly Random m_Chance = new(1);
    volatile bool m_CutNow;
    double m_SinceCut;

    /// <summary>Seconds that the way there and back takes longer.</summary>
    public float Delay { get; set; }

    /// <summary>The share of datagrams that get lost. As many come twice, and as many are overtaken.</summary>
    public float Loss { get; set; }

    /// <summary>Seconds after which all streams break, again and again; 0 for never.</summary>
    public float CutEvery { get; set; }

    /// <summary>The UDP port is shut, as by a firewall. KCP still passes.</summary>
    public bool NoUdp { get; set; }

    /// <summary>Matches that begin from now on are played over TCP.</summary>
    public bool NoKcp { get; set; }

    public bool Any => Delay > 0 || Loss > 0 || CutEvery > 0 || NoUdp || NoKcp;

    /// <summary>Breaks all streams once.</summary>
    public void Cut() => m_CutNow = true;

    public void Clear()
    {
        Delay = Loss = CutEvery = 0;
        NoUdp = NoKcp = m_CutNow = false;
    }

    /// <summary>Adds one that is written as delay:0.15, drop:0.1, cut:20, noudp or nokcp. False for anything else.</summary>
    public bool Add(string text)
    {
        if (text == "noudp") return NoUdp = true;
        if (text == "nokcp") return NoKcp = true;
        if (text.Split(':') is not [var kind, var number] || !float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float value))
            return false;
        switch (kind, value)
        {
            case ("delay", >= 0 and <= 60): Delay = value; return true;
            case ("drop", >= 0 and <= 1): Loss = value; return true;
            case ("cut", > 0): CutEvery = value; return true;
            default: return false;
        }
    }

    internal bool Strikes(float chance) => chance > 0 && m_Chance.NextDouble() < chance;

    internal bool CutsAfter(double seconds)
    {
        m_SinceCut += seconds;
        if (!m_CutNow && (CutEvery == 0 || m_SinceCut < CutEvery)) return false;
        (m_CutNow, m_SinceCut) = (false, 0);
        return true;
    }
}

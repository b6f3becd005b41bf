using System.Runtime.InteropServices;

namespace Game;

/// <summary>A voice as it is stored and sent: samples of 16 bits, the low byte first, in one channel; mostly compressed.</summary>
public static class VoiceData
{
    /// <summary>Of a clip, compressed or not. Whatever a stranger's clip says of itself, no more is taken.</summary>
    public const int MostBytes = 1 << 19;

    /// <summary>A thousandth of the full scale. What never gets louder is only noise.</summary>
    const int c_Silence = 32;

    /// <param name="samples">As recorded.</param>
    /// <param name="amplify">Brings the highest sample to the full scale.</param>
    public static byte[] FromSamples(ReadOnlySpan<short> samples, bool amplify)
    {
        short peak = 0;
        foreach (short sample in samples) peak = Math.Max(peak, sample);
        short[] scaled = samples.ToArray();
        if (amplify && peak > c_Silence)
            foreach (ref short sample in scaled.AsSpan()) sample = (short)Math.Clamp(sample * short.MaxValue / peak, short.MinValue, short.MaxValue);
        return MemoryMarshal.AsBytes(scaled.AsSpan()).ToArray();
    }

    /// <summary>An odd last byte is left out.</summary>
    public static Sound ToSound(ReadOnlySpan<byte> data, int rate) => new("playRecordClip", MemoryMarshal.Cast<byte, short>(data).ToArray(), rate);

    /// <summary>Null when it is damaged or too long.</summary>
    public static byte[]? Decompress(ReadOnlySpan<byte> compressed) => QuickLZ.Decompress(compressed, MostBytes);
}

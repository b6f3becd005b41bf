/*
 * Measures sound by sliding a window over it and taking the power of each position. The
 * constructor weights both channels as ITU-R BS.1770 does, takes the loudest window as Whole, then
 * repeats this for each octave and keeps the loudest and the middle window. Above compares two
 * such results, so that an effect can be held against the music it has to be heard over. Samples
 * have to be 44100 a second, with left and right in turn.
 */
namespace Tools;

/// <summary>How loud a sound of two channels is in its loudest 0.4 seconds: as a whole, in LUFS, and in each octave.</summary>
sealed class Loudness
{
    /// <summary>
    /// 17640 samples are 0.4 seconds at 44100; the step of 4410 makes neighbouring windows overlap
    /// by three quarters.
    /// </summary>
    const int c_Window = 17640, c_Step = c_Window / 4, c_Rate = 44100;
    /// <summary>
    /// The logarithm of power 0 would be minus infinity, which can't be subtracted sensibly in
    /// Above, so full silence counts as -120.
    /// </summary>
    const double c_FromPower = -0.691, c_Silence = -120;

    static readonly double[] s_Octaves = [125, 250, 500, 1000, 2000, 4000, 8000];

    readonly double[] m_Loudest = new double[s_Octaves.Length], m_Usual = new double[s_Octaves.Length];

    public Loudness(short[] samples)
    {
        double[] left = Weighted(samples, 0), right = Weighted(samples, 1);
        Whole = Windows(left, right).Max();
        for (int i = 0; i < s_Octaves.Length; i++)
        {
            // Sorted upwards, so the last is the loudest and the one at half the length is the
            // usual: the third of four. Windows yields at least one, so both exist.
            double[] powers = [.. Windows(Octave(left, s_Octaves[i]), Octave(right, s_Octaves[i])).Order()];
            (m_Loudest[i], m_Usual[i]) = (powers[^1], powers[powers.Length / 2]);
        }
    }

    public double Whole { get; }

    /// <summary>By how much the loudest moment rises above what this music usually is, in the octave where it rises most.</summary>
    public double Above(Loudness music) => m_Loudest.Zip(music.m_Usual, static (own, other) => own - other).Max();

    static double[] Weighted(short[] samples, int channel)
    {
        var sound = new double[samples.Length / 2];
        // Division by 32768 brings samples to the range from -1 to just below 1.
        for (int i = 0; i < sound.Length; i++) sound[i] = samples[2 * i + channel] / 32768.0;
        return Filter(Filter(sound, Shelf()), HighPass());
    }

    /// <summary>The power of each window; one shorter than that counts as if silence followed.</summary>
    static IEnumerable<double> Windows(double[] left, double[] right)
    {
        // The first window comes even for a short or empty sound; later ones only if they fit
        // whole: 22050 samples give two, 20000 give one.
        for (int from = 0; from == 0 || from + c_Window <= left.Length; from += c_Step)
        {
            double power = 0;
            for (int i = from; i < Math.Min(from + c_Window, left.Length); i++) power += left[i] * left[i] + right[i] * right[i];
            // The sum is divided by the full window even if the sound is shorter, so one of 0.2
            // seconds comes out about 3 dB lower than if it went on.
            yield return power == 0 ? c_Silence : c_FromPower + 10 * Math.Log10(power / c_Window);
        }
    }

    // The two filters of ITU-R BS.1770, for any rate.

    static double[] Shelf()
    {
        double k = Math.Tan(Math.PI * 1681.974450955533 / c_Rate), q = 0.7071752369554196, high = Math.Pow(10, 3.999843853973347 / 20), band = Math.Pow(high, 0.4996667741545416);
        double a0 = 1 + k / q + k * k;
        return [(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0];
    }

    /// <summary>
    /// The first three factors add up to 0, so a constant offset in the sound dies away.
    /// </summary>
    static double[] HighPass()
    {
        double k = Math.Tan(Math.PI * 38.13547087602444 / c_Rate), q = 0.5003270373238773, a0 = 1 + k / q + k * k;
        return [1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0];
    }

    /// <summary>
    /// Lets through one octave around the middle, at full strength there, and runs twice for
    /// steeper sides. The middle must lie below half the rate, where the sine would reach 0.
    /// </summary>
    static double[] Octave(double[] sound, double middle)
    {
        double angle = 2 * Math.PI * middle / c_Rate, width = Math.Sin(angle) * Math.Sinh(Math.Log(2) / 2 * angle / Math.Sin(angle)), a0 = 1 + width;
        double[] filter = [width / a0, 0, -width / a0, -2 * Math.Cos(angle) / a0, (1 - width) / a0];
        return Filter(Filter(sound, filter), filter);
    }

    /// <summary>
    /// Factors come as three for the input and two for the output, already divided by a0. The
    /// result is a new array, because the constructor filters the same channel again for each
    /// octave.
    /// </summary>
    static double[] Filter(double[] sound, double[] by)
    {
        var result = new double[sound.Length];
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double y = by[0] * sound[i] + by[1] * x1 + by[2] * x2 - by[3] * y1 - by[4] * y2;
            (x2, x1) = (x1, sound[i]);
            (y2, y1) = (y1, y);
            result[i] = y;
        }
        return result;
    }
}

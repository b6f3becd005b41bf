namespace Game;

/// <summary>The colours of item qualities, and colours as the numbers that rich text and records carry.</summary>
public static class ColorUtility
{
    public static readonly Color GreenColor = new(0.21f, 0.69f, 0);
    public static readonly Color BlueColor = new(0.157f, 0.678f, 0.988f);
    public static readonly Color PurpleColor = new(0.75f, 0.369f, 1);
    public static readonly Color OrangeColor = new(1, 0.494f, 0);

    /// <summary>Red, green, blue and alpha from the highest byte to the lowest.</summary>
    public static int ColorToInt(Color color) =>
        Channel(color.r) << 24 | Channel(color.g) << 16 | Channel(color.b) << 8 | Channel(color.a);

    /// <summary>The colour as six hexadecimal digits, without its alpha.</summary>
    public static string EncodeColor(Color color) => DecimalToHex((int)((uint)ColorToInt(color) >> 8));
    public static string DecimalToHex(int num) => (num & 0xFFFFFF).ToString("X6");

    static int Channel(float value) => (int)MathF.Round(value * 255);
}

using System.Globalization;

namespace Tools.Furniture;

/// <summary>A surface colour in the shades that light from above gives it.</summary>
readonly record struct Tone(int R, int G, int B)
{
    public static Tone Parse(string hex) => new(Part(hex, 0), Part(hex, 2), Part(hex, 4));

    public string Top => Of(c => c + (255 - c) * .28f);
    public string Left => Of(c => c);
    public string Right => Of(c => c * (.62f + .26f * c / 255));

    /// <summary>Darker and stronger, so that an outline keeps the hue of what it surrounds.</summary>
    public string Line => Of(c => c * c / 255 * .52f);

    string Of(Func<float, float> shade) => $"#{(int)shade(R):X2}{(int)shade(G):X2}{(int)shade(B):X2}";

    static int Part(string hex, int at) => int.Parse(hex.AsSpan(at, 2), NumberStyles.HexNumber);
}

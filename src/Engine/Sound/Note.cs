using System.Globalization;

namespace Engine;

/// <summary>One tone of a recipe. Pitches count in semitones, 69 is the A of 440 Hz; times in beats.</summary>
readonly record struct Note(Instrument Instrument, float Pitch, double At, double Length, float Volume)
{
    /// <summary>Reads a pitch such as C4, F#5 or Bb3.</summary>
    public static float ParsePitch(ReadOnlySpan<char> text)
    {
        int tone = text.IsEmpty ? -1 : "C D EF G A B".IndexOf(text[0]);
        int octave = text.Length > 1 && text[1] is '#' or 'b' ? 2 : 1;
        if (tone < 0 || text[0] == ' ') throw new FormatException($"\"{text}\" is no note");
        if (octave == 2) tone += text[1] == '#' ? 1 : -1;
        return 12 * (int.Parse(text[octave..], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) + 1) + tone;
    }
}

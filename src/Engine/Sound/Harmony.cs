namespace Engine;

/// <summary>Chords one after the other, from which accompaniments take their notes.</summary>
sealed class Harmony
{
    readonly List<(double Until, int Root, int[] Tones)> m_Chords = [];

    public double Beats { get; private set; }

    /// <summary>Adds "C Am Dm/G7", a bar each, so many semitones higher; chords with a stroke between them share one.</summary>
    public void Add(string chords, double bar, int key)
    {
        foreach (string word in chords.Split([' ', '\n', '\r', '\t', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] shared = word.Split('/');
            foreach (string chord in shared)
            {
                Beats += bar / shared.Length;
                int letters = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
                m_Chords.Add((Beats, ((int)Note.ParsePitch(chord[..letters] + "4") + key) % 12, Tones(chord[letters..])));
            }
        }
    }

    /// <summary>
    /// The pitch of a word at a beat: "r" is the root and "f" its fifth, a number the tone of the chord, counted upwards.
    /// Both begin with the lowest that isn't below <paramref name="from"/>, so that neighbouring chords lie close.
    /// </summary>
    public float Pitch(string word, double at, int from)
    {
        (_, int root, int[] tones) = m_Chords.Find(chord => chord.Until > at + 1e-6) is { Tones: not null } found ? found : m_Chords[^1];
        int lowestRoot = from + (root - from % 12 + 12) % 12;
        if (word == "r") return lowestRoot;
        if (word == "f") return lowestRoot + tones[2];
        int number = int.Parse(word, System.Globalization.CultureInfo.InvariantCulture) - 1;
        int[] upwards = [.. tones.Select(tone => from + (root + tone - from % 12 + 24) % 12).Order()];
        return upwards[number % upwards.Length] + 12 * (number / upwards.Length);
    }

    static int[] Tones(string kind) => kind switch
    {
        "" => [0, 4, 7],
        "m" => [0, 3, 7],
        "7" => [0, 4, 7, 10],
        "m7" => [0, 3, 7, 10],
        "maj7" => [0, 4, 7, 11],
        "6" => [0, 4, 7, 9],
        "sus" => [0, 5, 7],
        "dim" => [0, 3, 6],
        _ => throw new FormatException($"there is no chord with {kind}"),
    };
}

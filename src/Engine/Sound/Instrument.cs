namespace Engine;

enum Wave { Sine, Triangle, Saw, Square, Noise }

enum Filter { None, Low, High, Band }

/// <summary>How one note sounds. A recipe sets these by name; times are in seconds, loudness from 0 to 1.</summary>
sealed class Instrument
{
    public Wave Wave { get; set; } = Wave.Sine;

    /// <summary>The note's loudness: it rises, falls to what it sustains, and fades after the note has ended.</summary>
    public float Attack { get; set; } = .004f;
    public float Decay { get; set; } = .2f;
    public float Sustain { get; set; }
    public float Release { get; set; } = .05f;

    /// <summary>Shakes the phase with a sine of so many times the pitch, so strongly, fading within so many seconds: bells, marimbas.</summary>
    public float FmRatio { get; set; } = 2;
    public float Fm { get; set; }
    public float FmDecay { get; set; } = .2f;

    /// <summary>Begins so many semitones off and glides to the note within so many seconds.</summary>
    public float Bend { get; set; }
    public float BendTime { get; set; } = .05f;

    /// <summary>Semitones and times a second.</summary>
    public float Vibrato { get; set; }
    public float VibratoRate { get; set; } = 5.5f;

    /// <summary>A second oscillator so many hundredths of a semitone higher, half to each side.</summary>
    public float Detune { get; set; }

    public Filter Filter { get; set; }

    /// <summary>The filter's frequency, where it glides to and how fast.</summary>
    public float Cut { get; set; } = 1000;
    public float CutTo { get; set; }
    public float CutTime { get; set; } = .1f;
    public float Resonance { get; set; } = .7f;

    public float Volume { get; set; } = 1;

    /// <summary>From -1 at the left to 1 at the right.</summary>
    public float Pan { get; set; }

    /// <summary>What a plain hit "x" plays.</summary>
    public string Note { get; set; } = "C4";
}

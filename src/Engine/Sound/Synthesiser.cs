using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Plays a recipe into samples: two channels, interleaved.</summary>
static class Synthesiser
{
    public const int Rate = 44100;

    /// <summary>What changes slowly is computed once for so many samples.</summary>
    const int c_Block = 32;

    const double c_LongestTail = 3;

    public static double Length(Recipe recipe) => recipe.Beats * recipe.Beat + (recipe.Loop ? 0 : Tail(recipe));

    public static unsafe short[] Render(Recipe recipe)
    {
        int length = (int)(recipe.Beats * recipe.Beat * Rate), tail = (int)((recipe.Loop ? c_LongestTail : Tail(recipe)) * Rate);
        // Tens of megabytes for a piece of music: they go back to the system at once, while the collector would keep them for minutes.
        void* memory = NativeMemory.AllocZeroed((nuint)(length + tail), (nuint)sizeof(Vector2));
        try
        {
            PlayNotes(recipe, (Vector2*)memory, length + tail);
            return Render(recipe, new Span<Vector2>(memory, length + tail), length);
        }
        finally { NativeMemory.Free(memory); }
    }

    static short[] Render(Recipe recipe, Span<Vector2> sound, int length)
    {
        if (recipe.Loop)
        {
            // What rings on past the end belongs to the beginning of the next round.
            for (int i = length; i < sound.Length; i++) sound[i % length] += sound[i];
            sound = sound[..length];
        }
        Reverb.Add(sound, recipe.Room, recipe.Echo, (int)(recipe.EchoBeats * recipe.Beat * Rate), recipe.Loop);
        return Finish(sound, recipe);
    }

    /// <summary>How long the last notes, the hall and the echo are heard after the last beat.</summary>
    static double Tail(Recipe recipe)
    {
        double end = recipe.Notes.Max(note => note.At * recipe.Beat + note.Length * recipe.Beat + note.Instrument.Release) - recipe.Beats * recipe.Beat;
        return Math.Min(c_LongestTail, Math.Max(0, end) + (recipe.Room > 0 ? .6 : 0) + (recipe.Echo > 0 ? 3 * recipe.EchoBeats * recipe.Beat : 0));
    }

    /// <summary>
    /// Half of the cores play a piece of music, a slice each; the others go on drawing. No note is as long as a slice, so it reaches into the next one at
    /// most: those with an even number never meet, and neither do the others after them.
    /// </summary>
    static unsafe void PlayNotes(Recipe recipe, Vector2* sound, int length)
    {
        double slice = 1 + Math.Floor(recipe.Notes.Max(note => note.Length * recipe.Beat + note.Instrument.Release));
        ILookup<int, Note> slices = recipe.Notes.ToLookup(note => (int)(note.At * recipe.Beat / slice));
        ParallelOptions half = new() { MaxDegreeOfParallelism = (Environment.ProcessorCount + 1) / 2 };
        for (int odd = 0; odd < 2; odd++)
            Parallel.ForEach(slices.Where(notes => notes.Key % 2 == odd), half, notes =>
            {
                foreach (Note note in notes) Play(note, recipe.Beat, new Span<Vector2>(sound, length));
            });
    }

    static void Play(in Note note, double beat, Span<Vector2> sound)
    {
        Instrument how = note.Instrument;
        int start = (int)(note.At * beat * Rate);
        float held = (float)(note.Length * beat), end = held + how.Release;
        int count = Math.Min((int)(end * Rate), sound.Length - start);
        float angle = (how.Pan + 1) * MathF.PI / 4;
        Vector2 sides = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * note.Volume;
        Oscillator first = new(how.Wave, start), second = new(how.Wave, start + 7);
        StateFilter filter = new(how.Filter, how.Resonance), otherFilter = new(how.Filter, how.Resonance);
        float loudness = 0;
        for (int from = 0; from < count; from += c_Block)
        {
            float time = (float)from / Rate, next = Loudness(how, held, (float)(from + c_Block) / Rate);
            float vibrato = how.Vibrato * MathF.Sin(2 * MathF.PI * how.VibratoRate * time) * Math.Min(1, time * 4);
            float pitch = note.Pitch + how.Bend * MathF.Exp(-4 * time / how.BendTime) + vibrato;
            float step = 440 * MathF.Pow(2, (pitch - 69) / 12) / Rate, otherStep = step * MathF.Pow(2, how.Detune / 1200);
            float fm = how.Fm * MathF.Exp(-4 * time / how.FmDecay);
            if (how.Filter != Filter.None)
            {
                float cut = how.CutTo > 0 ? how.CutTo + (how.Cut - how.CutTo) * MathF.Exp(-4 * time / how.CutTime) : how.Cut;
                filter.Tune(cut / Rate);
                otherFilter.Tune(cut / Rate);
            }
            int until = Math.Min(from + c_Block, count);
            for (int i = from; i < until; i++)
            {
                float level = loudness + (next - loudness) * (i - from) / c_Block;
                float left = filter.Pass(first.Next(step, how.FmRatio, fm)) * level;
                float right = how.Detune == 0 ? left : otherFilter.Pass(second.Next(otherStep, how.FmRatio, fm)) * level;
                sound[start + i] += how.Detune == 0 ? left * sides : new Vector2(left * .75f + right * .25f, right * .75f + left * .25f) * sides;
            }
            loudness = next;
        }
    }

    static float Loudness(Instrument how, float held, float time)
    {
        float level = time < how.Attack ? time / how.Attack : how.Sustain + (1 - how.Sustain) * MathF.Exp(-4 * (time - how.Attack) / how.Decay);
        if (time <= held) return level;
        float fade = Math.Max(0, 1 - (time - held) / how.Release);
        return level * fade * fade;
    }

    /// <summary>Brings the loudest moment to the recipe's volume, so that nothing is ever cut off.</summary>
    static short[] Finish(Span<Vector2> sound, Recipe recipe)
    {
        float peak = Peak(sound);
        if (peak > 0 && recipe.Press > 0)
        {
            float drive = 1 + 3 * recipe.Press;
            for (int i = 0; i < sound.Length; i++) sound[i] = new Vector2(MathF.Tanh(sound[i].X / peak * drive), MathF.Tanh(sound[i].Y / peak * drive));
            peak = Peak(sound);
        }
        float scale = peak > 0 ? Math.Clamp(recipe.Volume, 0, 1) * short.MaxValue / peak : 0;
        int fade = recipe.Loop ? 0 : Math.Min(sound.Length, Rate / 100);
        var samples = new short[sound.Length * 2];
        for (int i = 0; i < sound.Length; i++)
        {
            int left = sound.Length - 1 - i;
            Vector2 value = sound[i] * (left < fade ? scale * left / fade : scale);
            samples[2 * i] = (short)MathF.Round(value.X);
            samples[2 * i + 1] = (short)MathF.Round(value.Y);
        }
        return samples;
    }

    static float Peak(ReadOnlySpan<Vector2> sound)
    {
        Vector2 peak = default;
        foreach (Vector2 value in sound) peak = Vector2.Max(peak, Vector2.Abs(value));
        return Math.Max(peak.X, peak.Y);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Reverb and echo: the room in which a sound is heard.</summary>
static class Reverb
{
    // Delays that share no factor, so that their echoes never pile up to a tone.
    static readonly int[] s_Rows = [1557, 1617, 1491, 1422, 1277, 1356], s_Diffusers = [225, 556, 441];

    /// <summary>Adds an echo that wanders from side to side, and a small hall. A loop is heard as if it had played before.</summary>
    public static void Add(Span<Vector2> sound, float room, float echo, int echoDelay, bool loop)
    {
        if (echo > 0 && echoDelay > 0) AddEcho(sound, echo, echoDelay, loop);
        if (room > 0) AddRoom(sound, room, loop);
    }

    static void AddEcho(Span<Vector2> sound, float echo, int delay, bool loop)
    {
        var late = new Vector2[delay];
        LowCut cut = new();
        for (int i = loop ? -sound.Length : 0, place = 0; i < sound.Length; i++, place = (place + 1) % delay)
        {
            Vector2 dry = sound[i < 0 ? i + sound.Length : i], wet = late[place];
            Vector2 sent = cut.Pass(dry) + wet * echo;
            late[place] = new Vector2(sent.Y, sent.X) * echo;
            if (i >= 0) sound[i] = dry + wet;
        }
    }

    static void AddRoom(Span<Vector2> sound, float room, bool loop)
    {
        Vector2[][] rows = [.. s_Rows.Select(static length => new Vector2[length])], diffusers = [.. s_Diffusers.Select(static length => new Vector2[length])];
        var dull = new Vector2[rows.Length];
        LowCut cut = new();
        // The hall's memory is short: two seconds before the beginning are enough.
        int before = loop ? Math.Min(sound.Length, 2 * Synthesiser.Rate) : 0;
        Vector2[] dryEnd = sound[(sound.Length - before)..].ToArray();
        for (int i = -before, count = 0; i < sound.Length; i++, count++)
        {
            Vector2 dry = i < 0 ? dryEnd[i + before] : sound[i], sent = cut.Pass(dry), wet = default;
            for (int r = 0; r < rows.Length; r++)
            {
                ref Vector2 place = ref rows[r][count % rows[r].Length];
                // Every other row turns one side round, so that the two ears hear different halls.
                wet += r % 2 == 0 ? place : new Vector2(place.X, -place.Y);
                dull[r] += (place - dull[r]) * .7f;
                place = sent * .15f + dull[r] * .8f;
            }
            for (int d = 0; d < diffusers.Length; d++)
            {
                ref Vector2 place = ref diffusers[d][count % diffusers[d].Length];
                Vector2 passed = place - wet;
                place = wet + place * .5f;
                wet = passed;
            }
            if (i >= 0) sound[i] = dry + wet * room;
        }
    }

    /// <summary>Keeps drums and basses out of the room, which would only rumble.</summary>
    struct LowCut
    {
        Vector2 m_Low;

        public Vector2 Pass(Vector2 value)
        {
            m_Low += (value - m_Low) * .035f;
            return value - m_Low;
        }
    }
}

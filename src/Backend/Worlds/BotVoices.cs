using Game;
using GameMessages;

namespace Backend;

/// <summary>The synthesised voices of bots, in greetings and in matches. They have no words: each hums a little tune of its own.</summary>
static class BotVoices
{
    public const string Path = "/hums/";

    /// <summary>With a player id, the name of that person's voice message in the storage.</summary>
    public const string Message = "hum";

    const int c_NotesASecond = 3, c_OneIn = 4;

    /// <summary>Of 32,767, as loud as the music that pauses for the voice.</summary>
    const int c_Loudness = 8000;

    /// <summary>Semitones of a pentatonic scale, on which any tune sounds right.</summary>
    static readonly int[] s_Scale = [0, 2, 4, 7, 9, 12];

    public static bool Has(uint roleID) => People.Trait(roleID, "hums", c_OneIn) == 0;

    /// <summary>Null for those who have recorded none.</summary>
    public static AudioUploadInfo? Of(string address, uint roleID) =>
        Has(roleID) ? new() { timeSec = (uint)Seconds(roleID), uploadUrl = $"{address}{Path}{roleID}" } : null;

    public static byte[] Clip(uint roleID, SoundRecoder.RecordQuality quality = SoundRecoder.RecordQuality.Normal)
    {
        int rate = (int)quality, noteSamples = rate / c_NotesASecond;
        var samples = new short[Seconds(roleID) * c_NotesASecond * noteSamples];
        double key = 170 + People.Trait(roleID, "key", 120), pitch = key, phase = 0;
        for (int note = 0; note * noteSamples < samples.Length; note++)
        {
            bool isLast = (note + 1) * noteSamples >= samples.Length;
            double goal = key * Math.Pow(2, (isLast ? 0 : s_Scale[People.Trait(roleID, $"note {note}", s_Scale.Length)]) / 12.0);
            for (int i = 0; i < noteSamples; i++)
            {
                // A voice slides to its note, and trembles a little on it.
                pitch += (goal - pitch) * 55 / rate;
                phase += Math.Tau * pitch * (1 + .012 * Math.Sin(Math.Tau * 6 * i / rate)) / rate;
                double loudness = Math.Sqrt(Math.Sin(Math.PI * i / noteSamples));
                samples[note * noteSamples + i] = (short)(c_Loudness * loudness * (Math.Sin(phase) + .35 * Math.Sin(2 * phase) + .12 * Math.Sin(3 * phase)));
            }
        }
        return QuickLZ.Compress(VoiceData.FromSamples(samples, amplify: false));
    }

    public static int Seconds(uint roleID) => 3 + People.Trait(roleID, "hum length", 4);
}

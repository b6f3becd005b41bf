/*
 * Checks sound from both ends: how a SoundSource drives the voices of a device, and what samples
 * the XML recipes make. Listener stands in as the device and lists its voices, so the tests can
 * see volume, loop and playing without hearing anything. Time passes only through Step. The recipe
 * tests write two files that should mean the same and compare their samples, or write a damaged
 * one and look for the error it leaves.
 */
using System.Numerics;
using Engine;

namespace Tests;

public class SoundTests : EngineTest
{
    /// <summary>A device that can be heard, and keeps what its voices are told.</summary>
    sealed class Listener : IDevice
    {
        /// <summary>
        /// Holds the list it stands in, so that a twin is entered in the same list.
        /// </summary>
        public sealed class Voice(List<Voice> all, bool loop) : IVoice
        {
            public float Volume { get; set; }
            public float Pitch { get; set; }
            public bool Loop { get; } = loop;
            /// <summary>
            /// Can be set from outside, since nothing here runs out by itself: a test sets it to
            /// false to act as a device that has come to the end.
            /// </summary>
            public bool Playing { get; set; }
            public void Play() => Playing = true;
            public void Pause() => Playing = false;
            public void Stop() => Playing = false;
            public IVoice Twin(bool loop) => Begin(all, loop);

            public static Voice Begin(List<Voice> all, bool loop)
            {
                all.Add(new Voice(all, loop));
                return all[^1];
            }

            /// <summary>
            /// The voice stays in the list, so the length of the list tells how many were ever
            /// made.
            /// </summary>
            public void Dispose() { }
        }

        /// <summary>
        /// Answers what has nothing to do with sound.
        /// </summary>
        readonly SilentDevice m_Rest = new();

        public List<Voice> Voices { get; } = [];
        public bool Visible => true;
        public (int Width, int Height) Screen => m_Rest.Screen;
        public string Clipboard { get; set; } = "";

        public IVoice CreateVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop) => Voice.Begin(Voices, loop);

        public object CreateTexture(int width, int height, bool target) => m_Rest.CreateTexture(width, height, target);
        public void DestroyTexture(object handle) { }
        public void Upload(object handle, int x, int y, int width, int height, uint[] pixels) { }
        public void Read(object handle, Span<uint> pixels) { }
        public void Begin(object? target, Color? clear) { }
        public void Draw(object texture, in Batch batch, in Matrix3x2 view) { }
        public void Read(InputState input) => m_Rest.Read(input);
    }

    readonly Listener m_Device = new();
    /// <summary>
    /// 8000 samples at 8000 a second last one second, which the steps below are measured against.
    /// </summary>
    readonly Sound m_Second = new("second", new short[8000], 8000);
    readonly SoundSource m_Source;

    public SoundTests()
    {
        // The device has to be in place before a source asks it for voices.
        Renderer.Device = m_Device;
        m_Source = new SceneObject("source", Root).Add<SoundSource>();
    }

    /// <summary>
    /// Single throws unless exactly one voice plays, so each use also checks that.
    /// </summary>
    Listener.Voice Heard => m_Device.Voices.Single(voice => voice.Playing);

    [Fact]
    public void A_source_plays_pauses_fades_and_ends()
    {
        m_Source.Volume = .5f;
        m_Source.PlayOnce(m_Second, .5f);
        // The volumes of the source and of the call are multiplied: .5 * .5 = .25.
        Assert.Equal((.25f, false), (Heard.Volume, Heard.Loop));
        m_Source.Mute = true;
        // Muting turns the voice down but does not stop it, or Heard would throw.
        Assert.Equal(0, Heard.Volume);
        m_Source.Pause();
        // Five seconds of pause must not count towards the one second of sound. After the .9 that
        // follow, it still plays.
        Step(1, 5);
        m_Source.Resume();
        Step(1, .9);
        Assert.True(Heard.Playing && m_Source.Playing);
        Heard.Playing = false; // the device has played all of it
        Step(1, .2);
        Assert.False(m_Source.Playing);
        (m_Source.Sound, m_Source.Loop, m_Source.Mute) = (m_Second, true, false);
        m_Source.Play();
        m_Source.Animate(.5f, 0, 1, value => m_Source.Volume = value).Ease(Ease.Linear);
        // 1.5 seconds: the fade of one second is over, and the sound has passed its own length and
        // goes on because it loops.
        Step(5, .3);
        Assert.True(Heard.Loop && m_Source.Playing && Heard.Volume == 0);
        m_Source.Owner.SetActive(false);
        Assert.DoesNotContain(m_Device.Voices, voice => voice.Playing);
    }

    [Fact]
    public void Many_sound_at_once_and_all_can_be_held()
    {
        SoundSource[] sources = [.. Enumerable.Range(0, 20).Select(_ => new SceneObject("s", Root).Add<SoundSource>())];
        foreach (SoundSource source in sources) source.PlayOnce(m_Second);
        Assert.Equal(20, m_Device.Voices.Count(voice => voice.Playing));
        sources[0].Pause();
        Sounds.Paused = true;
        // Started while everything is held, so it may be heard only after the release. Then 19 of
        // the 20 sources and this one play; the first stays silent because it was paused by
        // itself.
        m_Source.PlayOnce(m_Second);
        Assert.DoesNotContain(m_Device.Voices, voice => voice.Playing);
        Sounds.Paused = false;
        Assert.Equal(20, m_Device.Voices.Count(voice => voice.Playing));
        foreach (SoundSource source in sources) source.Stop();
        sources[1].PlayOnce(m_Second);
        // 20 sources and m_Source made 21 voices. Starting one more sound after the stop adds
        // none.
        Assert.Equal(21, m_Device.Voices.Count); // voices are used again
    }

    [Fact]
    public void An_accompaniment_takes_its_notes_from_the_chords()
    {
        // Leaves the Sound element open; the files below close it.
        const string Voice = "<Sound tempo='240'><instrument name='a' />";
        // The four steps are filled from each bar. Over C, r and f are C4 and G4, 1+2+3 are the
        // chord's notes upwards from E3, so E3, G3 and C4, and 4 is the next, E4. The slash shares
        // a bar between two chords: Dm7 gives D4 and A4, G gives G3+B3+D4 and G4.
        Files.Write("chords.xml", Voice + "<chords name='c'>C Dm7/G</chords><part instrument='a' over='c' from='E3'>r f 1+2+3 4</part></Sound>");
        Files.Write("notes.xml", Voice + "<part instrument='a'>C4 G4 E3+G3+C4 E4 D4 A4 G3+B3+D4 G4</part></Sound>");
        Assert.Equal(Sounds.Find(Path.Combine(Files.Data, "notes"))!.Samples(), Sounds.Find(Path.Combine(Files.Data, "chords"))!.Samples());
    }

    [Fact]
    public void A_piece_is_played_in_another_key_while_its_drums_and_the_place_of_its_chords_stay()
    {
        Files.Write("band.xml", "<Sound tempo='240'><instrument name='a' /></Sound>");
        // Two semitones make C into D, so r, f and 1+2+3 become D4, A4 and F#3+A3+D4, and C5 at
        // beat 4 becomes D5. The x sounds as C4 and is not moved.
        Files.Write("higher.xml", "<Sound from='band' transpose='2'><chords name='c'>C</chords><part instrument='a' over='c' from='E3'>r f 1+2+3 x</part>"
            + "<part instrument='a' at='4'>C5</part></Sound>");
        Files.Write("written.xml", "<Sound from='band'><part instrument='a'>D4 A4 F#3+A3+D4 C4 D5</part></Sound>");
        Assert.Equal(Sounds.Find(Path.Combine(Files.Data, "written"))!.Samples(), Sounds.Find(Path.Combine(Files.Data, "higher"))!.Samples());
    }

    [Fact]
    public void Every_sound_of_the_game_is_heard_and_none_clicks_or_is_cut_off()
    {
        // Faults left by earlier tests would otherwise be counted here.
        DataFaults.Forget();
        Sound?[] sounds = [.. Sounds.Names.Select(Sounds.Find)];
        Assert.NotEmpty(sounds);
        // Must come before the loop, which takes it that no sound is null.
        Assert.Empty(DataFaults.Found);
        Parallel.ForEach(sounds, sound =>
        {
            short[] samples = sound!.Samples();
            // Made a float first, because Math.Abs of the short -32768 throws an
            // OverflowException.
            float peak = samples.Max(sample => Math.Abs((float)sample)) / short.MaxValue;
            Assert.True(peak is > .2f and < .9f, $"{sound} has a peak of {peak}");
            // Any sound begins and ends in silence, but for a loop: it goes on from its end to its beginning, as roughly as around them.
            int leap = Math.Abs(samples[0] - samples[^2]);
            // Samples are compared two apart, as where two channels alternate. This needs at least
            // 202 samples.
            double around = Enumerable.Range(2, 200).Average(i => Math.Abs(samples[i] - samples[i - 2]));
            // A rough beginning allows a greater leap: with 700 on average up to 2800 passes,
            // while a quiet one is held to 2000.
            Assert.True(leap < Math.Max(2000, 4 * around), $"{sound} leaps by {leap} at its end");
        });
    }

    [Theory]
    [InlineData("<Sound")]
    [InlineData("<Sound><part instrument='a'>C4</part></Sound>")]
    [InlineData("<Sound><instrument name='a' attack='soon' /></Sound>")]
    [InlineData("<Sound><instrument name='a' from='b' /></Sound>")]
    [InlineData("<Sound from='damaged' />")]
    [InlineData("<Sound />")]
    [InlineData("<Sound><instrument name='a' /><part instrument='a' at='-9'>C4</part></Sound>")]
    [InlineData("<Sound><instrument name='a' /><chords name='c'>C</chords><part instrument='a' over='c' from=''>r</part></Sound>")]
    [InlineData("<Sound><instrument name='a' /><phrase name='p'>C4:9999</phrase><part instrument='a' play='p*99999' /></Sound>")]
    public void A_damaged_sound_is_told_and_stays_silent(string recipe)
    {
        // The recipe that builds on 'damaged' thereby leads to itself.
        string name = Path.Combine(Files.Data, "damaged");
        Files.Write(name + ".xml", recipe);
        Assert.Null(Sounds.Find(name));
        // Single also demands that a fault is told once, not again by whatever depends on it.
        Assert.Contains("damaged.xml", Assert.Single(Errors));
        Errors.Clear();
        DataFaults.Forget();
    }

    [Fact]
    public void Recordings_are_read_as_they_were_written()
    {
        short[] samples = [1, -2, 300, -32768];
        var read = WaveFile.Read(WaveFile.Write(samples, 22050, 2));
        Assert.Equal((22050, 2), (read.Rate, read.Channels));
        Assert.Equal(samples, read.Samples);
        // Ends right behind the name of the data chunk, with no length after it.
        Assert.Throws<InvalidDataException>(() => WaveFile.Read("RIFF1234WAVEdata"u8));
    }
}

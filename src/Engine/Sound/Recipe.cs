/*
 * Turns an XML file into a flat list of notes timed in beats, with settings for the whole sound.
 * Read first loads the file that "from" names, then Add lays the heir's attributes and elements
 * over the same Recipe, so instruments, phrases, chords, notes and settings carry over. Elements
 * take effect in document order: what a part names must stand before it or be inherited. Parts go
 * through Play, which takes pitches from the words or from a Harmony, and mistakes surface as a
 * RecipeException that holds the XML node.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>A sound as notes, read from a file of content/sounds. The format is told in the README there.</summary>
sealed class Recipe
{
    /// <summary>
    /// The second limit serves twice, for the beat at which a row of notes may begin and for the
    /// number of notes.
    /// </summary>
    const int c_MostHeirs = 8, c_MostBeats = 10_000;

    readonly Dictionary<string, Instrument> m_Instruments = [];
    readonly Dictionary<string, (string Notes, float Step)> m_Phrases = [];
    readonly Dictionary<string, string> m_Chords = [];
    float m_Bar = 4;

    /// <summary>Semitones from the key in which a piece is written to the one in which it is played.</summary>
    float m_Key;

    /// <summary>
    /// In the order in which parts were read, not in order of time.
    /// </summary>
    public List<Note> Notes { get; } = [];

    /// <summary>Seconds of one beat, and how many beats there are.</summary>
    public double Beat { get; private set; } = 1;
    /// <summary>
    /// The end of the part that ends last. It only grows, so an heir is at least as long as what it
    /// takes over.
    /// </summary>
    public double Beats { get; private set; }
    public bool Loop { get; private set; }

    /// <summary>The loudest moment, from 0 to 1.</summary>
    public float Volume { get; private set; } = .7f;

    /// <summary>How much of a small hall one hears, and of an echo after so many beats.</summary>
    public float Room { get; private set; }
    public float Echo { get; private set; }
    public double EchoBeats { get; private set; } = .75;

    /// <summary>Evens out loud and soft, for music that plays below everything else.</summary>
    public float Press { get; private set; }

    public static Recipe Read(string path, int heirs = 0)
    {
        XDocument document = XDocument.Load(path, LoadOptions.SetLineInfo);
        // A RecipeException carries a node of this document, so the annotation leads from there to
        // the file, and the line info to the place in it.
        document.AddAnnotation(path);
        XElement root = document.Root!;
        if (root.Attribute("from") is not { } from) return new Recipe().Add(root);
        // A file that names itself would recurse without end. Counting from 0, the tenth file in a
        // row throws if it has a "from" too.
        if (heirs > c_MostHeirs) throw Wrong(from, "it comes from itself");
        return Read(Path.Combine(Path.GetDirectoryName(path)!, from.Value + ".xml"), heirs + 1).Add(root);
    }

    Recipe Add(XElement root)
    {
        // Attributes come before elements because parts use the bar and the key while they are
        // read. What isn't mentioned keeps its inherited or default value.
        foreach (XAttribute word in root.Attributes())
            switch (word.Name.LocalName)
            {
                case "from": break;
                // Beats a minute become seconds a beat: 120 gives 0.5.
                case "tempo": Beat = 60 / Number(word); break;
                case "bar": m_Bar = Number(word); break;
                case "loop": Loop = word.Value == "yes"; break;
                case "volume": Volume = Number(word); break;
                case "room": Room = Number(word); break;
                case "echo": Echo = Number(word); break;
                case "echoBeats": EchoBeats = Number(word); break;
                case "press": Press = Number(word); break;
                case "transpose":
                    // What is taken over may be a whole sound, or a band without any notes.
                    if (Notes.Count > 0) Transpose(Number(word));
                    else m_Key = Number(word);
                    break;
                default: throw Wrong(word, $"a sound has no {word.Name}");
            }
        foreach (XElement child in root.Elements())
            switch (child.Name.LocalName)
            {
                // The entry is replaced only after the element was read, so an instrument may take
                // over from the inherited one of its own name. Notes made earlier keep the
                // instrument they were given.
                case "instrument": m_Instruments[Name(child)] = ReadInstrument(child); break;
                case "phrase": m_Phrases[Name(child)] = (child.Value, Number(child.Attribute("step"), 1)); break;
                case "chords": m_Chords[Name(child)] = child.Value; break;
                case "part": Play(child); break;
                default: throw Wrong(child, $"a sound has no {child.Name}");
            }
        return this;
    }

    void Transpose(float semitones)
    {
        for (int i = 0; i < Notes.Count; i++) Notes[i] = Notes[i] with { Pitch = Notes[i].Pitch + semitones };
    }

    Instrument ReadInstrument(XElement element)
    {
        Instrument instrument = new();
        // Copies the values into a new object, so that changes here leave the source as it was. It
        // runs before the other attributes, which therefore win wherever "from" stands.
        if (element.Attribute("from") is { } from)
            foreach (Member member in MemberMap.Of(typeof(Instrument)).State) member.Set(instrument, member.Get(Find(from)));
        foreach (XAttribute word in element.Attributes())
        {
            if (word.Name.LocalName is "name" or "from") continue;
            var member = MemberMap.Of(typeof(Instrument)).Find(word.Name.LocalName) ?? throw Wrong(word, $"an instrument has no {word.Name}");
            // Enumerations are parsed here and not by Values, whose parser minds the case: "saw"
            // has to find Saw.
            try { member.Set(instrument, member.Type.IsEnum ? Enum.Parse(member.Type, word.Value, ignoreCase: true) : Values.Parse(word.Value, member.Type)); }
            catch (Exception error) when (error is FormatException or ArgumentException) { throw Wrong(word, error.Message); }
        }
        return instrument;
    }

    Instrument Find(XAttribute name) => m_Instruments.GetValueOrDefault(name.Value) ?? throw Wrong(name, $"there is no instrument {name.Value}");

    /// <summary>A part is a row of phrases, or notes of its own, on one instrument.</summary>
    void Play(XElement part)
    {
        Instrument instrument = Find(part.Attribute("instrument") ?? throw Wrong(part, "it needs an instrument"));
        double at = Number(part.Attribute("at"), 0);
        float volume = Number(part.Attribute("volume"), 1), swing = Number(part.Attribute("swing"), 0), up = Number(part.Attribute("transpose"), 0);
        if (part.Attribute("over") is { } over)
        {
            Harmony harmony = ReadHarmony(over);
            int from = (int)Note.ParsePitch((string?)part.Attribute("from") ?? "G3");
            // The harmony counts its beats from 0, so the part's beginning is taken off before a
            // chord is looked up.
            double end = at + harmony.Beats, begin = at;
            // The pattern begins again until the chords are over.
            while (at < end - 1e-6)
            {
                double before = at;
                at = Play(part, part.Value, Number(part.Attribute("step"), 1), instrument, at, volume, swing, up,
                    (tone, when) => harmony.Pitch(tone, when - begin, from));
                // A pattern that doesn't move time forward would never reach the end.
                if (at <= before) throw Wrong(part, "its pattern is empty");
            }
        }
        else if (part.Attribute("play") is not { } play) at = Play(part, part.Value, Number(part.Attribute("step"), 1), instrument, at, volume, swing, up);
        else
            foreach (string word in play.Value.Split([' ', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries))
            {
                string[] name = word.Split('*');
                if (!m_Phrases.TryGetValue(name[0], out var phrase)) throw Wrong(play, $"there is no phrase {name[0]}");
                // "verse*2" plays the phrase twice, each time from where the last one ended;
                // without a readable number it plays once, and "*0" leaves it out.
                for (int times = name.Length > 1 && int.TryParse(name[1], out int many) ? many : 1; times > 0; times--)
                    at = Play(part, phrase.Notes, phrase.Step, instrument, at, volume, swing, up);
            }
        Beats = Math.Max(Beats, at);
    }

    Harmony ReadHarmony(XAttribute over)
    {
        Harmony harmony = new();
        foreach (string word in over.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] name = word.Split('*');
            if (!m_Chords.TryGetValue(name[0], out string? chords)) throw Wrong(over, $"there are no chords {name[0]}");
            // Repeats work as for phrases, but here the chords are strung together in one Harmony,
            // already moved to the key.
            for (int times = name.Length > 1 && int.TryParse(name[1], out int many) ? many : 1; times > 0; times--)
                try { harmony.Add(chords, m_Bar, (int)m_Key); }
                catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException) { throw Wrong(over, error.Message); }
        }
        return harmony;
    }

    /// <summary>Reads "C5 E5+G5:2 . x!" and answers when it ends: a chord of two steps, a rest, a strong hit; "?" is soft.</summary>
    double Play(XElement source, string notes, float step, Instrument instrument, double at, float volume, float swing, float up,
        Func<string, double, float>? ofChord = null)
    {
        // Checked at the start of each call, so it also stops a phrase or pattern that is repeated
        // too often.
        if (at is < 0 or > c_MostBeats || Notes.Count > c_MostBeats) throw Wrong(source, $"a part lies between 0 and {c_MostBeats} beats");
        foreach (string word in notes.Split([' ', '\n', '\r', '\t', '|'], StringSplitOptions.RemoveEmptyEntries))
            try
            {
                string[] note = word.TrimEnd('!', '?').Split(':');
                // The length after the colon counts steps and holds for the whole chord: with a
                // step of .5, "E4+G4:2" makes two notes of one beat each.
                double length = step * (note.Length > 1 ? float.Parse(note[1], CultureInfo.InvariantCulture) : 1);
                float stress = word.EndsWith('!') ? 1.3f : word.EndsWith('?') ? .6f : 1;
                // Swing delays what begins on an odd step, counted from beat 0 of the sound and
                // not from the part. With a step of .5 and a swing of .3, a note at 1.5 is step 3
                // and comes .15 beats late; one at 1 is step 2 and stays.
                double late = Math.Abs(at / step % 2 - 1) < .01 ? swing * step : 0;
                if (note[0] != ".")
                    foreach (string tone in note[0].Split('+'))
                    {
                        // The key is added only to written pitches: the harmony's tones already
                        // contain it, and a plain hit keeps the instrument's own note. The part's
                        // own transposition, "up", applies to all three.
                        float pitch = tone == "x" ? Note.ParsePitch(instrument.Note) : ofChord != null ? ofChord(tone, at) : Note.ParsePitch(tone) + m_Key;
                        Notes.Add(new Note(instrument, pitch + up, at + late, length, volume * stress * instrument.Volume));
                    }
                // Moves on by the plain length, without the delay, so that swing doesn't push
                // later notes off the grid.
                at += length;
            }
            catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                // Harmony.Pitch also ends up here, for instance with tone "0", which becomes index
                // -1. The node is the part, even if the word stands in a phrase.
                throw Wrong(source, $"\"{word}\" is no note such as C5 or E4+G4:2");
            }
        return at;
    }

    static string Name(XElement element) => (string?)element.Attribute("name") ?? throw Wrong(element, "it needs a name");
    /// <summary>
    /// Only a missing attribute gives the default; one that is there but unreadable throws.
    /// </summary>
    static float Number(XAttribute? word, float otherwise) => word == null ? otherwise : Number(word);
    static float Number(XAttribute word) =>
        float.TryParse(word.Value, CultureInfo.InvariantCulture, out float number) ? number : throw Wrong(word, $"\"{word.Value}\" is no number");

    static RecipeException Wrong(XObject at, string what) => new(at, what);
}

/// <summary>Something in a recipe that can't be played.</summary>
sealed class RecipeException(XObject at, string what) : Exception(what)
{
    public XObject At { get; } = at;
}

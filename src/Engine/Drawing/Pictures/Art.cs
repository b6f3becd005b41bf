using System.Globalization;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>What a picture's file says about it, beside its pixels.</summary>
readonly record struct ArtFacts(Vector2 Size, Vector4 Border, Vector2 Pivot, bool Soft = false);

/// <summary>
/// Turns picture files into pixels, and keeps those of drawings, since rendering
/// takes much longer than reading. Faults of a file are thrown.
/// </summary>
static partial class Art
{
    /// <summary>Part of every kept file's name: change it when the same drawing would give other pixels.</summary>
    const int c_Version = 1;

    static bool s_KeepsNothing;

    public static string Folder { get; } = Content.Cache("art");

    public static ArtFacts ReadFacts(string file)
    {
        Vector2 middle = new(.5f);
        if (!IsDrawing(file))
        {
            using SKCodec codec = SKCodec.Create(file) ?? throw new InvalidDataException("It is no picture.");
            Vector2 size = new(codec.Info.Width, codec.Info.Height);
            // Decoding turns a photo that the camera has stored on its side.
            return new ArtFacts(codec.EncodedOrigin >= SKEncodedOrigin.LeftTop ? new Vector2(size.Y, size.X) : size, Vector4.Zero, middle);
        }
        using XmlReader reader = XmlReader.Create(file, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        reader.MoveToContent();
        float[] box = Numbers(reader, "viewBox", 0, 0, 100, 100), border = Numbers(reader, "data-border", 0, 0, 0, 0),
            pivot = Numbers(reader, "data-pivot", .5f, .5f);
        // Drawings count from the top, the scene from below.
        return new ArtFacts(new Vector2(Numbers(reader, "width", box[2])[0], Numbers(reader, "height", box[3])[0]),
            new Vector4(border), new Vector2(pivot[0], 1 - pivot[1]), reader.GetAttribute("data-soft") == "yes");
    }

    /// <summary>Renders so many pixels for each unit of the drawing's size; a picture made of pixels stays as it is.</summary>
    /// <param name="fine">With outlines half as thick.</param>
    public static Picture Render(string file, float density, bool fine = false)
    {
        if (!IsDrawing(file)) return Pictures.Decode(File.ReadAllBytes(file)) ?? throw new InvalidDataException("It is no picture.");
        Vector2 size = ReadFacts(file).Size;
        int width = Math.Max(1, (int)MathF.Ceiling(size.X * density)), height = Math.Max(1, (int)MathF.Ceiling(size.Y * density));
        if (Math.Max(width, height) > Pictures.LongestSide) throw new InvalidDataException("It is too large.");
        if (!Renderer.Device.Visible) return new Picture(width, height, []);
        byte[] bytes = File.ReadAllBytes(file);
        string kept = Path.Combine(Folder, $"{NameOf(bytes)}-{width}x{height}{(fine ? "-fine" : "")}.{c_Version}");
        if (Read(kept, width, height) is { } ready) return ready;
        Picture picture = Draw(fine ? WithFineOutlines(bytes) : bytes, size, width, height);
        Keep(kept, picture);
        return picture;
    }

    /// <summary>Null for a drawing that shows something. One that passed is known by its bytes, and isn't tried again.</summary>
    public static string? Fault(string file)
    {
        if (!IsDrawing(file)) return null;
        byte[] bytes = File.ReadAllBytes(file);
        string passed = Path.Combine(Folder, $"{NameOf(bytes)}-passed.{c_Version}");
        if (File.Exists(passed)) return null;
        try
        {
            string text = Encoding.UTF8.GetString(bytes);
            HashSet<string> ids = [.. XDocument.Parse(text).Descendants().Attributes("id").Select(static id => id.Value)];
            if (Reference().Matches(text).FirstOrDefault(match => !ids.Contains(match.Groups[1].Value)) is { } lost) return $"it has no #{lost.Groups[1]}";
            Vector2 size = ReadFacts(file).Size;
            if (!Draw(bytes, size, 64, 64).Pixels.AsSpan().ContainsAnyExcept(0u)) return "it shows nothing";
        }
        catch (Exception error) { return error.Message; }
        Keep(passed, new Picture(0, 0));
        return null;
    }

    static Picture Draw(byte[] bytes, Vector2 size, int width, int height)
    {
        SelfContained.Check(bytes);
        using SKSvg svg = new();
        SKPicture drawing = svg.Load(new MemoryStream(bytes)) ?? throw new InvalidDataException("It is no drawing.");
        Picture picture = new(width, height);
        Pictures.Draw(picture, canvas =>
        {
            canvas.Scale(width / size.X, height / size.Y);
            canvas.DrawPicture(drawing);
        });
        return picture;
    }

    /// <summary>What is only a line keeps its width.</summary>
    static byte[] WithFineOutlines(byte[] drawing)
    {
        XElement root = XElement.Load(new MemoryStream(drawing));
        foreach (XElement shape in root.Descendants().Where(static shape => shape.Attribute("fill")?.Value != "none"))
            if (shape.Attribute("stroke-width") is { } width) width.Value = ((float)width / 2).ToString(CultureInfo.InvariantCulture);
        return Encoding.UTF8.GetBytes(root.ToString());
    }

    static string NameOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 12));

    [GeneratedRegex("""(?:url\(|href=")#([^)"]+)""")]
    private static partial Regex Reference();

    static bool IsDrawing(string file) => file.EndsWith(".svg", StringComparison.OrdinalIgnoreCase);

    static float[] Numbers(XmlReader reader, string attribute, params float[] missing)
    {
        string[] words = reader.GetAttribute(attribute)?.Replace("px", "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries) ?? [];
        if (words.Length == 0) return missing;
        if (words.Length != missing.Length) throw new InvalidDataException($"{attribute} needs {missing.Length} numbers.");
        return [.. words.Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
    }

    static Picture? Read(string file, int width, int height)
    {
        if (!File.Exists(file)) return null;
        Picture picture = new(width, height);
        try
        {
            using DeflateStream stream = new(File.OpenRead(file), CompressionMode.Decompress);
            stream.ReadExactly(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException) { return null; }
        MarkUsed(file);
        return picture;
    }

    /// <summary>What was used lately stays when the folder is trimmed. A folder that can't be written to is read all the same.</summary>
    static void MarkUsed(string file)
    {
        DateTime now = DateTime.UtcNow;
        try
        {
            if (now - File.GetLastWriteTimeUtc(file) > TimeSpan.FromDays(1)) File.SetLastWriteTimeUtc(file, now);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>Where the disk is full or can't be written to, this start does without the cache.</summary>
    static void Keep(string file, Picture picture)
    {
        if (s_KeepsNothing) return;
        string written = $"{file}.{Guid.NewGuid():N}";
        try
        {
            Directory.CreateDirectory(Folder);
            using (DeflateStream stream = new(File.Create(written), CompressionLevel.Fastest))
                stream.Write(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()));
            // Another game may write the same one; whoever comes last replaces it as a whole.
            File.Move(written, file, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!Interlocked.Exchange(ref s_KeepsNothing, true)) Log.Warning($"No drawings can be kept in {Folder}: {error.Message}");
            // What there was room for.
            if (File.Exists(written)) File.Delete(written);
        }
    }
}

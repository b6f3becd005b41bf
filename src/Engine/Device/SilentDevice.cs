/*
 * Stands in for a machine without window or sound: drawing calls only add to counters, and voices
 * only remember whether they were started. A test sets the screen, microphone and Input as it
 * needs them, and Read(InputState) passes that input on as a real device would report it. The
 * counters run on from construction, so the cost of one step is the difference between two
 * readings.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws nothing and plays nothing, but counts: for tests that open screens and benchmarks of the game's own work.</summary>
public sealed class SilentDevice : IDevice
{
    /// <summary>
    /// Four bytes a pixel, so 1920 by 1080 counts 8,294,400. The long factor keeps large sizes from
    /// overflowing an int.
    /// </summary>
    sealed class Picture(int width, int height) { public readonly long Bytes = 4L * width * height; }

    /// <summary>
    /// No time passes for a voice: once played, it stays Playing until paused, stopped or disposed,
    /// looped or not.
    /// </summary>
    sealed class Voice : IVoice
    {
        public float Volume { set { } }
        public float Pitch { set { } }
        public bool Playing { get; private set; }
        public void Play() => Playing = true;
        public void Pause() => Playing = false;
        public void Stop() => Playing = false;
        public IVoice Twin(bool loop) => new Voice();
        public void Dispose() => Playing = false;
    }

    public (int Width, int Height) Screen { get; set; } = (1920, 1080);
    public float Dpi { get; set; } = 96;
    public (int Width, int Height, float Dpi) Display => (Screen.Width, Screen.Height, Dpi);
    public bool Visible { get; set; }
    public InputState Input { get; } = new();
    public IMicrophone? Microphone { get; set; }
    public int Draws { get; private set; }
    public long Triangles { get; private set; }

    /// <summary>What a real device would hold.</summary>
    public long TextureBytes { get; private set; }
    public string Clipboard { get; set; } = "";

    public object CreateTexture(int width, int height, bool target)
    {
        Picture picture = new(width, height);
        TextureBytes += picture.Bytes;
        return picture;
    }

    /// <summary>
    /// Null or a foreign handle subtracts nothing. A handle must be destroyed only once, since each
    /// call subtracts its bytes.
    /// </summary>
    public void DestroyTexture(object handle) => TextureBytes -= (handle as Picture)?.Bytes ?? 0;
    public void Upload(object handle, int x, int y, int width, int height, uint[] pixels) { }
    public void Read(object handle, Span<uint> pixels) => pixels.Clear();
    public void Begin(object? target, Color? clear) { }

    public void Draw(object texture, in Batch batch, in Matrix3x2 view)
    {
        Draws++;
        Triangles += batch.IndexCount / 3;
    }

    /// <summary>
    /// Keys, touches and buttons are states, copied and left in Input until the test changes them.
    /// Changes, wheel and typed text are events, moved out so that they are reported once. The
    /// argument must be another object than Input, because it is cleared before the copying.
    /// </summary>
    public void Read(InputState input)
    {
        input.Keys.Clear();
        foreach (Key key in Input.Keys) input.Keys.Add(key);
        input.Touches.Clear();
        input.Touches.AddRange(Input.Touches);
        while (Input.Changes.TryDequeue(out InputChange change)) input.Changes.Enqueue(change);
        input.Mouse = Input.Mouse;
        input.Left = Input.Left;
        input.Right = Input.Right;
        input.Middle = Input.Middle;
        (input.Wheel, input.Typed, input.Focused) = (Input.Wheel, Input.Typed, Input.Focused);
        (Input.Wheel, Input.Typed) = (0, "");
    }

    public IVoice CreateVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop) => new Voice();
}

using System.Numerics;

namespace Engine;

/// <summary>All that the engine asks of the machine: pictures, triangles, voices and input. One device draws; another only counts.</summary>
public interface IDevice
{
    /// <summary>The window's drawable size in pixels.</summary>
    (int Width, int Height) Screen { get; }

    /// <summary>The whole display in pixels, and how many of them make an inch.</summary>
    (int Width, int Height, float Dpi) Display => (Screen.Width, Screen.Height, 96);

    /// <summary>False when nobody sees what is drawn, so that pictures need no pixels.</summary>
    bool Visible { get; }

    /// <summary>Makes room for a picture; a target can be drawn into. The answer is the device's own handle.</summary>
    object CreateTexture(int width, int height, bool target);
    void DestroyTexture(object handle);

    /// <summary>Fills a part of a picture with premultiplied pixels, top row first. There may be more in the array than it takes.</summary>
    void Upload(object handle, int x, int y, int width, int height, uint[] pixels);
    void Read(object handle, Span<uint> pixels);

    /// <summary>What follows is drawn into this target, or into the window.</summary>
    void Begin(object? target, Color? clear);

    /// <summary>Draws triangles. <paramref name="view"/> leads from their coordinates to pixels, x right and y down.</summary>
    void Draw(object texture, in Batch batch, in Matrix3x2 view);

    /// <summary>Adds what happened since the last call.</summary>
    void Read(InputState input);

    /// <summary>Starts a sound: 16-bit samples, interleaved. The voice goes on until it ends or is stopped.</summary>
    IVoice CreateVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop);

    /// <summary>None where the machine has no microphone.</summary>
    IMicrophone? Microphone => null;

    string Clipboard { get; set; }

    /// <summary>A caret stands here, in pixels from the upper left corner: input methods show their list of characters below it.</summary>
    void TypeAt(int x, int y, int height) { }

    /// <summary>Whether a text is being written. Otherwise input methods leave all keys to the game.</summary>
    bool TakesText { set { } }
}

public interface IVoice : IDisposable
{
    float Volume { set; }

    /// <summary>1 is as recorded, 2 an octave higher.</summary>
    float Pitch { set; }
    bool Playing { get; }
    void Play();
    void Pause();
    void Stop();

    /// <summary>Another voice of the same samples, of which the device keeps one copy.</summary>
    IVoice Twin(bool loop);
}

/// <summary>Takes up what the player says: 16-bit samples of one channel.</summary>
public interface IMicrophone
{
    /// <summary>Begins anew, with so many samples a second; false when the system refuses.</summary>
    bool Start(int rate);
    void Stop();

    /// <summary>Hands over what came since the last call, as far as there is room for it; answers how many samples that were.</summary>
    int Read(Span<short> samples);
}

using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Keeps the triangles of the last frame that went to the window, in pixels and in the order in which they were drawn.</summary>
sealed class RecordingDevice : IDevice
{
    public readonly record struct Corner(Vector2 At, uint Color);

    readonly SilentDevice m_Rest = new();
    readonly HashSet<object> m_Destroyed = [];

    /// <summary>What is drawn now goes to the window, and not into a picture.</summary>
    public bool DrawsOnWindow { get; private set; }

    /// <summary>Three for each triangle.</summary>
    public List<Corner> Corners { get; } = [];
    public int Draws { get; private set; }
    public long TextureBytes => m_Rest.TextureBytes;

    public (int Width, int Height) Screen { get; set; } = (1920, 1080);
    public bool Visible => false;
    public string Clipboard { get; set; } = "";

    public void Begin(object? target, Color? clear)
    {
        DrawsOnWindow = target == null;
        if (!DrawsOnWindow || clear == null) return;
        Corners.Clear();
        Draws = 0;
    }

    public void Draw(object texture, in Batch batch, in Matrix3x2 view)
    {
        Assert.DoesNotContain(texture, m_Destroyed);
        if (!DrawsOnWindow) return;
        Draws++;
        for (int i = 0; i < batch.IndexCount; i++)
        {
            Vertex vertex = batch.Vertices[batch.FirstVertex + (ushort)batch.Indices[batch.FirstIndex + i]];
            Corners.Add(new Corner(Vector2.Transform(new(vertex.Position.X, vertex.Position.Y), view), vertex.Color));
        }
    }

    public object CreateTexture(int width, int height, bool target) => m_Rest.CreateTexture(width, height, target);

    public void DestroyTexture(object handle)
    {
        m_Rest.DestroyTexture(handle);
        m_Destroyed.Add(handle);
    }

    public void Upload(object handle, int x, int y, int width, int height, uint[] pixels) { }
    public void Read(object handle, Span<uint> pixels) => pixels.Clear();
    public void Read(InputState input) => m_Rest.Read(input);
    public IVoice CreateVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop) => m_Rest.CreateVoice(samples, rate, channels, loop);
}

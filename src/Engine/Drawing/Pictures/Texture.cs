namespace Engine;

/// <summary>A picture on the device; its pixels are premultiplied, top row first.</summary>
public class Texture : IDisposable
{
    public Texture(int width, int height, bool target = false)
    {
        Width = width;
        Height = height;
        Handle = Renderer.Device.CreateTexture(width, height, target);
    }

    public int Width { get; }
    public int Height { get; }
    public string Name { get; set; } = "";
    public object Handle { get; }
    public bool Disposed { get; private set; }

    public void Upload(int x, int y, int width, int height, uint[] pixels) =>
        Renderer.Device.Upload(Handle, x, y, width, height, pixels);

    public uint[] Read()
    {
        var pixels = new uint[Width * Height];
        Renderer.Device.Read(Handle, pixels);
        return pixels;
    }

    public void Dispose()
    {
        if (Disposed) return;
        Disposed = true;
        Renderer.Device.DestroyTexture(Handle);
        GC.SuppressFinalize(this);
    }
}

/// <summary>A picture that cameras draw into.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height, target: true);

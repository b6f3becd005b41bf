namespace Engine;

/// <summary>A picture on the device; its pixels are premultiplied, top row first.</summary>
public class Texture : IDisposable
{
    IDevice? m_Device;
    object? m_Handle;

    public Texture(int width, int height, bool target = false)
    {
        (Width, Height) = (width, height);
        Create(target);
    }

    Texture(Texture old)
    {
        Width = old.Width;
        Height = old.Height;
        Name = old.Name;
        m_Device = old.m_Device;
        m_Handle = old.m_Handle;
    }

    public int Width { get; private set; }
    public int Height { get; private set; }
    public string Name { get; set; } = "";
    public bool Disposed { get; private set; }

    /// <summary>The device's own. A texture that was given up is made again.</summary>
    public object Handle
    {
        get
        {
            LastUsed = TextureBudget.Frame;
            if (m_Handle == null) Remake();
            return m_Handle!;
        }
    }

    /// <summary>
    /// Makes its pixels again, or null where they don't matter. A texture that has one gives up its memory when that is short
    /// (see <see cref="TextureBudget"/>), and needs no owner who disposes it; whoever holds it notices nothing.
    /// </summary>
    public Func<Picture?>? Source
    {
        get;
        set
        {
            field = value;
            LastUsed = TextureBudget.Frame;
            TextureBudget.Count(this, value != null && m_Handle != null && !Disposed);
        }
    }

    internal long Bytes => 4L * Width * Height;
    internal long LastUsed { get; private set; }

    public void Upload(int x, int y, int width, int height, uint[] pixels) =>
        Renderer.Device.Upload(Handle, x, y, width, height, pixels);

    public uint[] Read()
    {
        object handle = Handle;
        var pixels = new uint[Width * Height];
        Renderer.Device.Read(handle, pixels);
        return pixels;
    }

    public void Dispose()
    {
        if (Disposed) return;
        Disposed = true;
        TextureBudget.Count(this, false);
        if (m_Handle != null) m_Device!.DestroyTexture(m_Handle);
        GC.SuppressFinalize(this);
    }

    /// <summary>Another one in its memory, with what was drawn there. For whoever still holds this one, it is disposed.</summary>
    internal Texture Renew()
    {
        Texture next = new(this);
        m_Handle = null;
        Dispose();
        return next;
    }

    internal void GiveUp()
    {
        TextureBudget.Count(this, false);
        m_Device!.DestroyTexture(m_Handle!);
        m_Handle = null;
    }

    void Create(bool target)
    {
        m_Device = Renderer.Device;
        m_Handle = m_Device.CreateTexture(Width, Height, target);
    }

    void Remake()
    {
        ObjectDisposedException.ThrowIf(Disposed, this);
        Picture? picture = Source?.Invoke();
        // A drawing follows the size of the screen, which may have changed.
        if (picture != null) (Width, Height) = (picture.Width, picture.Height);
        Create(target: this is RenderTexture);
        if (picture != null) Upload(0, 0, Width, Height, picture.Pixels);
        TextureBudget.Count(this, Source != null);
    }
}

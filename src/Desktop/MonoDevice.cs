using System.Numerics;
using Engine;
using Microsoft.Xna.Framework.Audio;
using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Desktop;

/// <summary>Draws with MonoGame. Colours are premultiplied, so a vertex without alpha adds light and all looks share one blending.</summary>
sealed class MonoDevice : IDevice
{
    static readonly VertexDeclaration s_Layout = VertexPositionColorTexture.VertexDeclaration;

    readonly GraphicsDevice m_Graphics;
    readonly SpriteEffect m_Effect;
    readonly MonoInput m_Input;
    RenderTarget2D? m_StandIn;
    MonoMicrophone? m_Microphone;
    bool m_Skips;

    /// <summary>With a <paramref name="size"/> everything meant for the window goes into a picture instead: <see cref="Screenshot"/>.</summary>
    public MonoDevice(GraphicsDevice graphics, MonoInput input, (int Width, int Height)? size = null)
    {
        m_Graphics = graphics;
        m_Input = input;
        m_Effect = new SpriteEffect(graphics);
        if (size is { } fixedSize) m_StandIn = NewTarget(fixedSize.Width, fixedSize.Height);
    }

    public (int Width, int Height) Screen => m_StandIn is { } picture ? (picture.Width, picture.Height) : (Area.Width, Area.Height);

    /// <summary>The part of the window that is drawn on: screens hold from 4:3 to 19.5:9, and a window of another shape gets a letterbox.</summary>
    Xna.Rectangle Area
    {
        get
        {
            var (width, height) = (m_Graphics.PresentationParameters.BackBufferWidth, m_Graphics.PresentationParameters.BackBufferHeight);
            var (widest, highest) = (Math.Min(width, height * 13 / 6), Math.Min(height, width * 3 / 4));
            return new Xna.Rectangle((width - widest) / 2, (height - highest) / 2, widest, highest);
        }
    }

    public (int Width, int Height, float Dpi) Display => (m_Graphics.Adapter.CurrentDisplayMode.Width, m_Graphics.Adapter.CurrentDisplayMode.Height, Sdl.Dpi);

    public bool Visible => true;

    /// <summary>What is meant for the window goes there, also where it was to become a picture.</summary>
    public void ShowInWindow()
    {
        m_StandIn?.Dispose();
        m_StandIn = null;
    }

    /// <summary>Nobody looks at the window: what is meant for it isn't drawn.</summary>
    public bool Unwatched { get; set; }

    public string Clipboard { get => Sdl.Clipboard; set => Sdl.Clipboard = value; }

    public object CreateTexture(int width, int height, bool target) =>
        target ? NewTarget(width, height) : new Texture2D(m_Graphics, width, height);

    RenderTarget2D NewTarget(int width, int height) =>
        new(m_Graphics, width, height, false, SurfaceFormat.Color, DepthFormat.None, 0, RenderTargetUsage.PreserveContents);

    public void DestroyTexture(object handle) => ((Texture2D)handle).Dispose();

    public void Upload(object handle, int x, int y, int width, int height, uint[] pixels) =>
        ((Texture2D)handle).SetData(0, new Xna.Rectangle(x, y, width, height), pixels, 0, width * height);

    public void Read(object handle, Span<uint> pixels)
    {
        var copy = new uint[pixels.Length];
        ((Texture2D)handle).GetData(copy);
        copy.CopyTo(pixels);
    }

    /// <summary>The library frees textures only when the window is shown, even if nothing was drawn there.</summary>
    public void Present()
    {
        m_Graphics.SetRenderTarget(null);
        m_Graphics.Present();
    }

    /// <summary>What was drawn instead of the window.</summary>
    public uint[] Screenshot()
    {
        var pixels = new uint[Screen.Width * Screen.Height];
        m_StandIn?.GetData(pixels);
        return pixels;
    }

    public void Begin(object? target, Color? clear)
    {
        m_Skips = Unwatched && target == null;
        if (m_Skips) return;
        m_Graphics.SetRenderTarget((RenderTarget2D?)target ?? m_StandIn);
        if ((target ?? m_StandIn) == null && Area is var area && (area.X > 0 || area.Y > 0))
        {
            // The window shows several pictures in turn, and the bars are to be black in each.
            if (clear != null)
            {
                m_Graphics.Viewport = new Viewport(m_Graphics.PresentationParameters.Bounds);
                m_Graphics.Clear(Xna.Color.Black);
            }
            m_Graphics.Viewport = new Viewport(area);
        }
        if (clear is { } color) m_Graphics.Clear(new Xna.Color(Vertex.Pack(color)));
        m_Graphics.BlendState = BlendState.AlphaBlend;
        m_Graphics.DepthStencilState = DepthStencilState.None;
        m_Graphics.RasterizerState = RasterizerState.CullNone;
        m_Graphics.SamplerStates[0] = SamplerState.LinearClamp;
    }

    public void Draw(object texture, in Batch batch, in Matrix3x2 view)
    {
        if (m_Skips) return;
        m_Effect.TransformMatrix = new Xna.Matrix(
            view.M11, view.M12, 0, 0,
            view.M21, view.M22, 0, 0,
            0, 0, 1, 0,
            view.M31, view.M32, 0, 1);
        m_Effect.CurrentTechnique.Passes[0].Apply();
        m_Graphics.Textures[0] = (Texture2D)texture;
        m_Graphics.DrawUserIndexedPrimitives(PrimitiveType.TriangleList, batch.Vertices, batch.FirstVertex, batch.VertexCount,
            batch.Indices, batch.FirstIndex, batch.IndexCount / 3, s_Layout);
    }

    public void Read(InputState input) => m_Input.Read(input, new Vector2(Area.X, Area.Y));

    public bool TakesText { set => Sdl.TakeText(value); }

    public void TypeAt(int x, int y, int height) => Sdl.PlaceCharacterList(Area.X + x, Area.Y + y, height);

    /// <summary>Looked for only when somebody wants to speak.</summary>
    public IMicrophone? Microphone => (m_Microphone ??= MonoMicrophone.Find()) is { IsThere: true } found ? found : null;

    public IVoice CreateVoice(ReadOnlySpan<short> samples, int rate, int channels, bool loop)
    {
        try { return new MonoVoice(samples, rate, channels, loop); }
        // Its own words only point to a console.
        catch (NoAudioHardwareException error) { throw new IOException("no sound device can be opened", error.InnerException); }
    }
}

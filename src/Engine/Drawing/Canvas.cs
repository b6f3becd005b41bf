using System.Numerics;

namespace Engine;

/// <summary>
/// Fits its object to the screen, 1920 units wide, and draws everything below it over what the cameras saw.
/// A canvas inside another only shifts the order of what it carries.
/// </summary>
public sealed class Canvas : Component, IShade
{
    public const float Width = 1920;

    DrawList m_List = new();
    Camera? m_Camera;

    /// <summary>The z-order: larger is drawn later.</summary>
    public int Order
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Renderer.Regroup(Owner);
            Renderer.Reorder();
        }
    }

    /// <summary>Draws this canvas into its own picture, after what it sees; without one the canvas covers the screen.</summary>
    public Camera? Camera { get => m_Camera.IfAlive(); set => m_Camera = value; }

    /// <summary>No other canvas is above it.</summary>
    public bool IsRoot => Of(Owner.Parent) == null;

    /// <summary>Leads from scene coordinates to pixels of the screen, or of the camera's target.</summary>
    public Matrix3x2 View
    {
        get
        {
            var (width, _) = Pixels;
            Matrix3x2.Invert(Owner.World, out Matrix3x2 toCanvas);
            float scale = width / Width;
            Vector2 corner = Owner.Corner;
            return toCanvas * new Matrix3x2(scale, 0, 0, -scale, -corner.X * scale, (corner.Y + Owner.Size.Y) * scale);
        }
    }

    (int Width, int Height) Pixels => Camera?.Pixels ?? Renderer.Device.Screen;

    /// <summary>True when the objects below must be gathered again.</summary>
    internal bool Regrouped { get; set; } = true;

    /// <summary>The outermost canvas that an object stands in, if any.</summary>
    public static Canvas? Of(SceneObject? at)
    {
        Canvas? found = null;
        for (; at != null; at = at.Parent)
            if (at.Canvas != null) found = at.Canvas;
        return found;
    }

    /// <summary>Points on the screen are in pixels from the lower left corner.</summary>
    public Vector2 SceneToScreen(Vector3 point) => Flip(Vector2.Transform(point.AsVector2(), View));

    public Vector3 ScreenToScene(Vector2 pixel)
    {
        Matrix3x2.Invert(View, out Matrix3x2 back);
        return new Vector3(Vector2.Transform(Flip(pixel), back), 0);
    }

    /// <summary>Draws some of its objects into a picture of any size, placed as they are on the screen.</summary>
    public void DrawInto(RenderTexture picture, IEnumerable<SceneObject> parts)
    {
        DrawList list = new();
        list.Clear();
        foreach (SceneObject part in parts) list.Collect(part, new Shade { Alpha = 1 });
        list.Settle(regrouped: true);
        Renderer.Device.Begin(picture.Handle, Color.Black);
        list.Draw(View * Matrix3x2.CreateScale((float)picture.Width / Pixels.Width, (float)picture.Height / Pixels.Height));
    }

    /// <summary>What catches a pointer at this point of the screen; nothing of a canvas that is drawn elsewhere.</summary>
    internal Graphic? Hit(Vector2 pixel)
    {
        if (Camera is { Target: not null }) return null;
        Vector3 point = ScreenToScene(pixel);
        return m_List.Hit(point.AsVector2());
    }

    Vector2 Flip(Vector2 pixel) => pixel with { Y = Pixels.Height - pixel.Y };

    void IShade.Apply(ref Shade shade)
    {
        if (!IsRoot) shade.Order += Order;
    }

    protected override void OnCreated()
    {
        Owner.Canvas = this;
        Fit();
    }

    protected override void OnEnabled()
    {
        Renderer.Add(this);
        Renderer.Regroup(Owner);
    }

    protected override void OnDisabled() => Renderer.Remove(this);
    protected override void OnDestroyed() => Owner.Canvas = null;
    internal override void Ended() => m_List = new DrawList();
    protected override void OnFrame() => Fit();

    void Fit()
    {
        if (!IsRoot) return;
        var (width, height) = Pixels;
        Owner.Size = new Vector2(Width, Width * height / Math.Max(width, 1));
    }

    internal void Draw()
    {
        bool regrouped = Regrouped;
        Regrouped = false;
        if (regrouped)
        {
            m_List.Clear();
            m_List.Collect(Owner, new Shade { Alpha = 1 });
        }
        m_List.Settle(regrouped);
        m_List.Draw(View);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// Shows the scenes, looking along z from its object's place; what stands in a canvas is not in its view.
/// Points on the screen are in pixels from the lower left corner, those of the viewport go from 0, 0 at the lower left to 1, 1.
/// </summary>
public sealed class Camera : Component
{
    DrawList m_List = new();
    int m_Regrouping = -1, m_SeenLayers;

    /// <summary>Half of what it sees from top to bottom, in scene units.</summary>
    public float HalfHeight = 5;

    /// <summary>One bit for each layer that it sees.</summary>
    public int Layers = -1;

    /// <summary>What its picture is filled with first; null draws over what is there.</summary>
    public Color? Background;

    /// <summary>Where it draws; null is the screen.</summary>
    public RenderTexture? Target;

    /// <summary>Width divided by height of what it sees, stretched over its picture; null takes the picture's own.</summary>
    public float? FixedAspect;

    /// <summary>Raised each time it has drawn.</summary>
    public Signal Drawn = new();

    /// <summary>Cameras with a larger depth draw later.</summary>
    public float Depth
    {
        get;
        set
        {
            field = value;
            Renderer.Reorder();
        }
    }

    public (int Width, int Height) Pixels => Target is { } target ? (target.Width, target.Height) : Renderer.Device.Screen;
    public float Aspect => FixedAspect ?? Pixels.Width / (float)Math.Max(Pixels.Height, 1);

    /// <summary>Half of the width and height that it sees.</summary>
    public Vector2 HalfSize => new(HalfHeight * Aspect, HalfHeight);

    /// <summary>Leads from scene coordinates to pixels.</summary>
    public Matrix3x2 View
    {
        get
        {
            var (width, height) = Pixels;
            float scale = height / (2 * Math.Max(HalfHeight, 1e-6f));
            float across = FixedAspect is { } aspect ? scale * width / (height * aspect) : scale;
            Vector3 at = Owner.Position;
            return new Matrix3x2(across, 0, 0, -scale, width / 2f - at.X * across, height / 2f + at.Y * scale);
        }
    }

    public Vector2 SceneToScreen(Vector3 point) => SceneToViewport(point) * new Vector2(Pixels.Width, Pixels.Height);
    public Vector3 ScreenToScene(Vector2 pixel) => ViewportToScene(pixel / new Vector2(Pixels.Width, Pixels.Height));

    public Vector2 SceneToViewport(Vector3 point)
    {
        Vector3 offset = point - Owner.Position;
        return offset.AsVector2() / (2 * HalfSize) + new Vector2(.5f);
    }

    public Vector3 ViewportToScene(Vector2 point)
    {
        Vector2 offset = (point - new Vector2(.5f)) * 2 * HalfSize;
        return new Vector3(Owner.Position.X + offset.X, Owner.Position.Y + offset.Y, 0);
    }

    protected override void OnEnabled() => Renderer.Add(this);
    protected override void OnDisabled() => Renderer.Remove(this);
    internal override void Ended() => m_List = new DrawList();

    /// <summary>Draws its picture now. Running cameras do so by themselves in each frame; one that is switched off draws when asked.</summary>
    public void Draw()
    {
        if (!this.Alive()) return;
        Renderer.Device.Begin(Target?.Handle, Background);
        bool regrouped = m_Regrouping != Renderer.Regrouping || m_SeenLayers != Layers;
        if (regrouped)
        {
            (m_Regrouping, m_SeenLayers) = (Renderer.Regrouping, Layers);
            m_List.Clear(Layers);
            m_List.Collect(Scenes.Kept.Root, new Shade { Alpha = 1 });
            for (int i = 0; i < Scenes.Loaded.Count; i++) m_List.Collect(Scenes.Loaded[i].Root, new Shade { Alpha = 1 });
        }
        m_List.Settle(regrouped);
        m_List.Draw(View);
        Renderer.DrawCanvases(this);
        Drawn.Raise();
    }
}

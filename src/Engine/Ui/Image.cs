using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite in its object's rectangle. A sprite with borders keeps its corners when it is stretched.</summary>
public class Image : Graphic, IPictured
{
    Sprite? m_Sprite, m_Override;
    FillWay m_FillWay;
    Side m_FillFrom = Side.Left;
    float m_FillAmount = 1;
    bool m_Clockwise = true, m_PreserveAspect, m_Grey, m_Additive;

    public Sprite? Sprite { get => m_Sprite; set => Set(ref m_Sprite, value); }

    /// <summary>Shown in place of its own sprite, while a button is pressed for example.</summary>
    internal Sprite? Override { set => Set(ref m_Override, value); }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float FillAmount { get => m_FillAmount; set => Set(ref m_FillAmount, Math.Clamp(value, 0, 1)); }
    public FillWay FillWay { get => m_FillWay; set => Set(ref m_FillWay, value); }

    /// <summary>Where the filling begins.</summary>
    public Side FillFrom { get => m_FillFrom; set => Set(ref m_FillFrom, value); }
    public bool Clockwise { get => m_Clockwise; set => Set(ref m_Clockwise, value); }

    /// <summary>Keeps the sprite's proportions within the rectangle.</summary>
    public bool PreserveAspect { get => m_PreserveAspect; set => Set(ref m_PreserveAspect, value); }

    /// <summary>Without colours, as what the player doesn't own.</summary>
    public bool Grey { get => m_Grey; set => Set(ref m_Grey, value); }

    /// <summary>Adds its light to what is below instead of covering it.</summary>
    public bool Additive { get => m_Additive; set => Set(ref m_Additive, value); }

    /// <summary>Where the sprite is less opaque than this, pointers go through; 0 catches them in the whole rectangle.</summary>
    public float TouchOpacity;

    /// <summary>Gives the object the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (m_Sprite != null) Owner.Size = m_Sprite.Size;
    }

    protected internal override void Build(MeshBuilder mesh)
    {
        if ((m_Override ?? m_Sprite) is not { } sprite) return;
        if (m_Grey) sprite = Sprites.Grey(sprite);
        var (min, max) = Area(sprite);
        uint color = Vertex.Pack(Tinted, m_Additive);
        if (m_FillAmount < 1) SpriteMesh.AddFilled(mesh, sprite, min, max, color, m_FillWay, m_FillFrom, m_Clockwise, m_FillAmount);
        else SpriteMesh.AddSliced(mesh, sprite, min, max, color);
    }

    protected internal override bool Covers(Vector2 scenePoint)
    {
        if (!base.Covers(scenePoint)) return false;
        if (TouchOpacity <= 0 || m_Sprite is not { } sprite) return true;
        var (min, max) = Area(sprite);
        Vector2 at = (Owner.ToLocal(scenePoint) - min) / (max - min);
        return at.X is >= 0 and <= 1 && at.Y is >= 0 and <= 1 && sprite.Opacity(at) >= TouchOpacity;
    }

    (Vector2 Min, Vector2 Max) Area(Sprite sprite)
    {
        Vector2 min = Owner.Corner, size = Owner.Size;
        if (!m_PreserveAspect || sprite.Size.X <= 0 || sprite.Size.Y <= 0) return (min, min + size);
        Vector2 own = sprite.Size * Math.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
        min += (size - own) * Owner.Pivot;
        return (min, min + own);
    }
}

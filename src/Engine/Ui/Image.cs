using System.Numerics;

namespace Engine;

/// <summary>Shows a sprite in its object's rectangle. A sprite with borders keeps its corners when it is stretched.</summary>
public class Image : Graphic, IPictured
{
    /// <summary>Shown so many times as large as it was drawn for, an icon's outlines look coarse beside those of the rest.</summary>
    const float c_Coarse = 1.5f;

    Sprite? m_Override;

    public Sprite? Sprite { get; set => Set(ref field, value); }

    /// <summary>Shown in place of its own sprite, while a button is pressed for example.</summary>
    internal Sprite? Override { set => Set(ref m_Override, value); }

    /// <summary>How much of it is shown, from 0 to 1.</summary>
    public float FillAmount { get; set => Set(ref field, Math.Clamp(value, 0, 1)); } = 1;
    public FillWay FillWay { get; set => Set(ref field, value); }

    /// <summary>Where the filling begins.</summary>
    public Side FillFrom { get; set => Set(ref field, value); } = Side.Left;
    public bool Clockwise { get; set => Set(ref field, value); } = true;

    /// <summary>Keeps the sprite's proportions within the rectangle.</summary>
    public bool PreserveAspect { get; set => Set(ref field, value); }

    /// <summary>Without colours, as what the player doesn't own.</summary>
    public bool Grey { get; set => Set(ref field, value); }

    /// <summary>Adds its light to what is below instead of covering it.</summary>
    public bool Additive { get; set => Set(ref field, value); }

    /// <summary>Where the sprite is less opaque than this, pointers go through; 0 catches them in the whole rectangle.</summary>
    public float TouchOpacity;

    /// <summary>Gives the object the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null) Owner.Size = Sprite.Size;
    }

    protected internal override void Build(MeshBuilder mesh)
    {
        if ((m_Override ?? Sprite) is not { } sprite) return;
        var (min, max) = Area(sprite);
        if (max.Y - min.Y > c_Coarse * sprite.Size.Y) sprite = sprite.Large?.Value ?? sprite;
        if (Grey) sprite = Sprites.Grey(sprite);
        uint color = Vertex.Pack(Grey ? Tinted.ToGrey() : Tinted, Additive);
        if (FillAmount < 1) SpriteMesh.AddFilled(mesh, sprite, min, max, color, FillWay, FillFrom, Clockwise, FillAmount);
        else SpriteMesh.AddSliced(mesh, sprite, min, max, color);
    }

    protected internal override bool Covers(Vector2 scenePoint)
    {
        if (!base.Covers(scenePoint)) return false;
        if (TouchOpacity <= 0 || Sprite is not { } sprite) return true;
        var (min, max) = Area(sprite);
        Vector2 at = (Owner.ToLocal(scenePoint) - min) / (max - min);
        return at.X is >= 0 and <= 1 && at.Y is >= 0 and <= 1 && sprite.Opacity(at) >= TouchOpacity;
    }

    (Vector2 Min, Vector2 Max) Area(Sprite sprite)
    {
        Vector2 min = Owner.Corner, size = Owner.Size;
        if (!PreserveAspect || sprite.Size.X <= 0 || sprite.Size.Y <= 0) return (min, min + size);
        Vector2 own = sprite.Size * Math.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
        min += (size - own) * Owner.Pivot;
        return (min, min + own);
    }
}

using System.Numerics;

namespace Engine;

public enum SpriteMode { Simple, Sliced, Filled, Tiled }

/// <summary>A sprite in the scene, placed by its pivot.</summary>
public sealed class SpriteRenderer : Graphic, IPictured
{
    Sprite? m_Sprite;
    SpriteMode m_Mode;
    FillWay m_FillWay;
    Side m_FillFrom;
    Vector2 m_Size;
    float m_FillAmount = 1;
    bool m_Clockwise, m_FlipX, m_FlipY, m_Additive;

    public Sprite? Sprite { get => m_Sprite; set => Set(ref m_Sprite, value); }
    public SpriteMode Mode { get => m_Mode; set => Set(ref m_Mode, value); }

    /// <summary>In scene units; zero is the sprite's own size.</summary>
    public Vector2 Size { get => m_Size; set => Set(ref m_Size, value); }
    public FillWay FillWay { get => m_FillWay; set => Set(ref m_FillWay, value); }
    public Side FillFrom { get => m_FillFrom; set => Set(ref m_FillFrom, value); }
    public float FillAmount { get => m_FillAmount; set => Set(ref m_FillAmount, value); }
    public bool Clockwise { get => m_Clockwise; set => Set(ref m_Clockwise, value); }
    public bool FlipX { get => m_FlipX; set => Set(ref m_FlipX, value); }
    public bool FlipY { get => m_FlipY; set => Set(ref m_FlipY, value); }

    /// <summary>Adds its light to what is below instead of covering it.</summary>
    public bool Additive { get => m_Additive; set => Set(ref m_Additive, value); }

    protected internal override void Build(MeshBuilder mesh)
    {
        if (m_Sprite is not { } sprite) return;
        Vector2 size = m_Size == Vector2.Zero ? sprite.Size / Sprite.PerSceneUnit : m_Size;
        Vector2 min = -size * sprite.Pivot, max = min + size;
        uint color = Vertex.Pack(Color, m_Additive);
        if (m_Mode == SpriteMode.Sliced) SpriteMesh.AddSliced(mesh, sprite, min, max, color, 1 / Sprite.PerSceneUnit);
        else if (m_Mode == SpriteMode.Filled) SpriteMesh.AddFilled(mesh, sprite, min, max, color, m_FillWay, m_FillFrom, m_Clockwise, m_FillAmount);
        else if (m_Mode == SpriteMode.Tiled) SpriteMesh.AddTiled(mesh, sprite, min, max, color, 1 / Sprite.PerSceneUnit);
        else SpriteMesh.Add(mesh, sprite, min, max, color);
        if (m_FlipX || m_FlipY) mesh.Scale(new Vector2(m_FlipX ? -1 : 1, m_FlipY ? -1 : 1));
    }
}

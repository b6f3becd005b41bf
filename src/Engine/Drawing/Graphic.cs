using System.Numerics;

namespace Engine;

/// <summary>Something that is drawn. It is built again only after it changed; moving or fading it costs no rebuild.</summary>
public abstract class Graphic : Component
{
    Color m_Color = Color.White;
    int m_Order;

    public Color Color
    {
        get => m_Color;
        set
        {
            if (m_Color == value) return;
            m_Color = value;
            Changed();
        }
    }

    /// <summary>Larger is drawn later, across all kinds; ties keep the order of the hierarchy.</summary>
    public int Order
    {
        get => m_Order;
        set
        {
            if (m_Order == value) return;
            m_Order = value;
            Renderer.OrderChanged();
        }
    }

    /// <summary>Its geometry is built again before the next frame is drawn.</summary>
    public void Changed() => Renderer.Changed(this);

    /// <summary>Fills the mesh in the object's own coordinates, whose origin is its pivot.</summary>
    protected internal abstract void Build(MeshBuilder mesh);

    protected override void OnEnabled() => Renderer.Join(this);
    protected override void OnDisabled() => Renderer.Leave(this);
}

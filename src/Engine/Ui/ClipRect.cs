using System.Numerics;

namespace Engine;

/// <summary>Shows what is below its object only within the object's rectangle, and lets it be touched only there.</summary>
public sealed class ClipRect : Component, IShade, IHitFilter
{
    ClipArea? m_Area;
    Vector2 m_Softness;

    /// <summary>How far the edges fade out inwards, in canvas units.</summary>
    public Vector2 Softness
    {
        get => m_Softness;
        set
        {
            m_Softness = value;
            if (m_Area != null) m_Area.Softness = value;
        }
    }

    void IShade.Apply(ref Shade shade)
    {
        m_Area ??= new ClipArea(Owner) { Softness = m_Softness };
        m_Area.Parent = shade.Clip;
        shade.Clip = m_Area;
    }

    bool IHitFilter.Catches(Vector2 scenePoint) => Owner.Contains(scenePoint);

    protected override void OnEnabled() => Renderer.Regroup(Owner);
    protected override void OnDisabled() => Renderer.Regroup(Owner);
}

using System.Numerics;

namespace Engine;

/// <summary>Shows what is below its object only within the object's rectangle, and lets it be touched only there.</summary>
public sealed class ClipRect : Component, IShade, IHitFilter
{
    ClipArea? m_Area;

    /// <summary>How far the edges fade out inwards, in canvas units; in a scroll view only where the content goes on.</summary>
    public Vector2 Softness
    {
        get;
        set
        {
            field = value;
            m_Area?.Softness = value;
        }
    }

    /// <summary>What is drawn through it; a scroll view says there how much is hidden.</summary>
    internal ClipArea Area => m_Area ??= new ClipArea(Owner) { Softness = Softness };

    void IShade.Apply(ref Shade shade)
    {
        Area.Parent = shade.Clip;
        shade.Clip = Area;
    }

    bool IHitFilter.Catches(Vector2 scenePoint) => Owner.Contains(scenePoint);

    protected override void OnEnabled() => Renderer.Regroup(Owner);
    protected override void OnDisabled() => Renderer.Regroup(Owner);
}

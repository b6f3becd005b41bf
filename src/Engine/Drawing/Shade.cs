namespace Engine;

/// <summary>What the objects above a graphic do to how it is drawn.</summary>
public struct Shade
{
    public float Alpha;

    /// <summary>Added to the order of the graphics themselves.</summary>
    public int Order;

    /// <summary>The rectangle outside of which nothing is seen.</summary>
    public ClipArea? Clip;

    /// <summary>True for what belongs to a <see cref="DrawGroup"/>.</summary>
    public bool Grouped;

    /// <summary>The first place of the group, counted from 1, and the group's own order.</summary>
    internal int Group, GroupOrder;
}

/// <summary>
/// A component that changes how its object and everything below it is drawn; a clip holds only for what is below.
/// When its answer changes it calls <see cref="Renderer.Regroup"/>.
/// </summary>
public interface IShade
{
    void Apply(ref Shade shade);
}

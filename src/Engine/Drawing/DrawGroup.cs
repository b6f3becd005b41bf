namespace Engine;

/// <summary>
/// What is below it is drawn together, at its place among the others: the orders of the parts only count among themselves.
/// A figure with its head above its body so lies in a list, and not above the popup over that list.
/// </summary>
public sealed class DrawGroup : Component, IShade
{
    void IShade.Apply(ref Shade shade) => shade.Grouped = true;

    protected override void OnEnabled() => Renderer.Regroup(Owner);
    protected override void OnDisabled() => Renderer.Regroup(Owner);
}

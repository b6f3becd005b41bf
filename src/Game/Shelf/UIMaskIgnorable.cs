namespace Game;

/// <summary>The object and all below it are drawn whole, whatever clips the list that they stand in.</summary>
[Unused("A general part that no template needs so far.")]
public class UIMaskIgnorable : Component, IShade
{
    void IShade.Apply(ref Shade shade) => shade.Clip = null;

    protected override void OnEnabled() => Renderer.Regroup(Owner);
    protected override void OnDisabled() => Renderer.Regroup(Owner);
}

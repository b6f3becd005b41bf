namespace Engine;

/// <summary>Catches pointers in its rectangle and draws nothing.</summary>
public class TouchArea : Graphic
{
    protected internal override void Build(MeshBuilder mesh) { }
}

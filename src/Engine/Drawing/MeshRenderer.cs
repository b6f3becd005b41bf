namespace Engine;

/// <summary>Triangles that other code makes, when asked to by <see cref="Graphic.Changed"/> or in each frame.</summary>
public sealed class MeshRenderer : Graphic
{
    /// <summary>Fills the mesh in the object's own coordinates.</summary>
    public Action<MeshBuilder>? Maker;

    /// <summary>For shapes that move all the time.</summary>
    public bool EveryFrame;

    protected internal override void Build(MeshBuilder mesh) => Maker?.Invoke(mesh);

    protected override void OnLateFrame()
    {
        if (EveryFrame) Changed();
    }
}

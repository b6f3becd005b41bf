namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>The canvas that this object carries itself, if any.</summary>
    internal Canvas? Canvas { get; set; }
}

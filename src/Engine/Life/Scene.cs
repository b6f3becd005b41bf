namespace Engine;

public sealed class Scene
{
    internal Scene(string name)
    {
        Name = name;
        Root = new SceneObject(this);
    }

    public string Name { get; }

    /// <summary>Carries all of the scene's objects.</summary>
    public SceneObject Root { get; }
}

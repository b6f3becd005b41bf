namespace Engine;

/// <summary>
/// A parameter of a <see cref="StateAction"/>: a constant from the graph's file, or one of the graph's variables,
/// which all actions bound to it share.
/// </summary>
public class Var<T> : IVar
{
    public virtual T Value { get; set; } = default!;

    object? IVar.Boxed { get => Value; set => Value = (T)value!; }

    public static implicit operator Var<T>(T value) => new() { Value = value };
    public static implicit operator T(Var<T> variable) => variable.Value;
}

interface IVar
{
    object? Boxed { get; set; }
}

/// <summary>An event that an action may send; none unless the graph's file names one.</summary>
public readonly record struct GraphEvent(string? Name)
{
    public bool IsSet => !string.IsNullOrEmpty(Name);
}

/// <summary>A scene object by its name, wherever it stands and even while it is inactive. It is looked for when it is first needed.</summary>
sealed class NamedObject(string name) : Var<SceneObject?>
{
    SceneObject? m_Found;

    public override SceneObject? Value
    {
        get => m_Found.Alive() ? m_Found : m_Found = Find();
        set => m_Found = value;
    }

    SceneObject? Find()
    {
        foreach (Scene scene in Scenes.Loaded)
            if (Find(scene.Root) is { } found) return found;
        return Find(Scenes.Kept.Root);
    }

    SceneObject? Find(SceneObject below)
    {
        foreach (SceneObject child in below.Children)
            if (child.Name == name) return child;
            else if (Find(child) is { } found) return found;
        return null;
    }
}

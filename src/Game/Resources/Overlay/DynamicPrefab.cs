namespace Game;

/// <summary>Names a template, and finds it once it is needed.</summary>
[Serializable]
public class DynamicPrefab(string name)
{
    /// <summary>May be a path; only the file's name without its extension counts.</summary>
    public string m_Name = name;

    public DynamicPrefab() : this("") { }

    /// <summary>Null when there is no such template.</summary>
    public SceneObject? gameObject => Find(m_Name);

    public static SceneObject? Find(string path) => Path.GetFileNameWithoutExtension(path) is var name && Templates.Has(name) ? Templates.Find(name) : null;

    /// <summary>The template's component, if it has one.</summary>
    public T? As<T>() where T : Component => gameObject?.Get<T>();
}

namespace Game;

/// <summary>Names a template, and finds it once it is needed.</summary>
public class DynamicPrefab(string name)
{
    public string m_Name = name;

    /// <summary>Null when there is no such template.</summary>
    public SceneObject? gameObject => Templates.Has(m_Name) ? Templates.Find(m_Name) : null;
}

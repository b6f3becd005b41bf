namespace Game;

/// <summary>Names a picture, and finds it whenever it is asked for: the overlay's, once there is one.</summary>
[Serializable]
public class DynamicSprite(string name)
{
    /// <summary>May be a path; only the file's name without its extension counts.</summary>
    public string m_Name = name;

    public DynamicSprite() : this("") { }

    /// <summary>Null when there is no such picture.</summary>
    public Sprite? sprite => DynamicResources.Load<Sprite>(m_Name);
}

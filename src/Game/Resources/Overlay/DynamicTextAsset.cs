namespace Game;

/// <summary>A text of the folder content, or the one of the same name in the overlay.</summary>
[Serializable]
public class DynamicTextAsset(string name)
{
    public string m_Name = name;

    public DynamicTextAsset() : this("") { }

    public string? text
    {
        get
        {
            if (DynamicResources.RuntimeBundle?.Text(Path.GetFileNameWithoutExtension(m_Name)) is { } newer) return newer;
            string path = Path.Combine(Content.Root, m_Name);
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
    }

    public static bool IsNull(DynamicTextAsset? v) => v?.text == null;
}

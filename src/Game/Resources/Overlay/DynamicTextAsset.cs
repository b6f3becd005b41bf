namespace Game;

/// <summary>A text of the folder content. One of the same name that was downloaded since takes its place.</summary>
[Serializable]
public class DynamicTextAsset(string name)
{
    /// <summary>Finds a downloaded text by its file name without extension, or nothing.</summary>
    public static Func<string, string?>? Downloaded;

    public string m_Name = name;

    public DynamicTextAsset() : this("") { }

    public string? text
    {
        get
        {
            if (Downloaded?.Invoke(Path.GetFileNameWithoutExtension(m_Name)) is { } newer) return newer;
            string path = Path.Combine(Content.Root, m_Name);
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
    }

    public static bool IsNull(DynamicTextAsset? v) => v?.text == null;
}

namespace Game;

/// <summary>Files that were made after the release. Its folder is built like content: art, screens, tables and texts.</summary>
public sealed class AssetBundle(string name, string folder)
{
    readonly Dictionary<string, string> m_Texts = [];

    public string Name => name;

    public string Folder(string kind) => Path.Combine(folder, kind);

    /// <summary>One of its pictures; null where there is none of that name.</summary>
    public Sprite? Picture(string name) => Sprites.Read(Folder("art"), name);

    /// <summary>A table or text by the file's name without extension; null where there is none or it can't be read.</summary>
    public string? Text(string fileName)
    {
        try
        {
            if (m_Texts.Count == 0)
                foreach (string kind in (string[])["tables", "texts"])
                    if (Directory.Exists(Folder(kind)))
                        foreach (string file in Directory.EnumerateFiles(Folder(kind))) m_Texts[Path.GetFileNameWithoutExtension(file)] = file;
            return m_Texts.TryGetValue(fileName, out string? path) ? DynamicTextAsset.Read(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
        {
            Debugger.LogError($"{fileName} of {folder}: {error.Message}");
            return null;
        }
    }
}

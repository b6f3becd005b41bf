using System.Text;

namespace Game;

/// <summary>A text of the folder content, or the one of the same name in the overlay.</summary>
[Serializable]
public class DynamicTextAsset(string name)
{
    static readonly Encoding s_Utf8 = new UTF8Encoding(encoderShouldEmitUTF8Identifier: true, throwOnInvalidBytes: true);

    public string m_Name = name;

    public DynamicTextAsset() : this("") { }

    public string? text => DynamicResources.RuntimeBundle?.Text(Path.GetFileNameWithoutExtension(m_Name)) ?? Own;

    /// <summary>The game's own text, whatever the overlay has.</summary>
    public string? Own => Path.Combine(Content.Root, m_Name) is var path && File.Exists(path) ? Read(path) : null;

    /// <summary>
    /// Throws a <see cref="FormatException"/> for another encoding, such as the GBK of Chinese spreadsheets, which would otherwise be read as
    /// question marks, and saved so.
    /// </summary>
    public static string Read(string path)
    {
        try { return File.ReadAllText(path, s_Utf8); }
        catch (DecoderFallbackException error) { throw new FormatException($"{Path.GetFileName(path)} 不是UTF-8文本", error); }
    }

    public static bool IsNull(DynamicTextAsset? v) => v?.text == null;
}

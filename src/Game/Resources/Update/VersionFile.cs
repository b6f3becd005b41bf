using System.Globalization;
using System.Xml;

namespace Game;

/// <summary>
/// What the update server says about this program: feature flags, and what is newer. Many tags hold for one version only;
/// their names end in it, as in "adOpen_231".
/// </summary>
public sealed class VersionFile
{
    readonly XmlItem m_Root;

    VersionFile(XmlItem root) => m_Root = root;

    /// <summary>The end of a tag that is meant for this version.</summary>
    public static string Suffix { get; } = "_" + ClientIdentity.Version.Replace(".", "");

    /// <summary>Null when it is no such file.</summary>
    public static VersionFile? Read(string text)
    {
        try { return new VersionFile(new XmlItem(text)); }
        catch (XmlException error)
        {
            Debugger.LogWarning($"The version file can't be read: {error.Message}");
            return null;
        }
    }

    public string Text(string tag) => m_Root.FindTextWithTag(tag);
    public string Trimmed(string tag) => Text(tag).Trim();
    public bool Switch(string tag) => IsTrue(Text(tag));
    public int Number(string tag) => Whole(Text(tag));

    // The same for this version.
    public string OwnText(string tag) => Text(tag + Suffix);
    public bool OwnSwitch(string tag, bool otherwise) => OwnText(tag) is { Length: > 0 } text ? IsTrue(text) : otherwise;
    public int OwnNumber(string tag, int otherwise = 0) => OwnText(tag) is { Length: > 0 } text ? Whole(text) : otherwise;
    public float OwnDecimal(string tag) => float.TryParse(OwnText(tag), CultureInfo.InvariantCulture, out float value) ? value : 0;

    /// <summary>This version's address if it has one, else the one for all.</summary>
    public string Address(string tag) => OwnText(tag).Trim() is { Length: > 0 } own ? own : Trimmed(tag);

    static bool IsTrue(string text) => bool.TryParse(text, out bool value) && value;
    static int Whole(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int value) ? value : 0;
}

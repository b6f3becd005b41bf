using System.Globalization;

namespace Game;

/// <summary>Settings as "key=value" lines below "[section]" heads. Changes stay in memory.</summary>
public class IniFile
{
    public readonly Dictionary<string, Dictionary<string, string>> ht = [];
    public readonly string[] textData;

    public IniFile(string fileName)
    {
        textData = LoadFile(fileName, ".ini").Split('\n');
        string section = "";
        foreach (string raw in textData)
        {
            string line = raw.Trim();
            if (line.Length == 0 || line.StartsWith("//", StringComparison.Ordinal)) continue;
            if (line.Length > 1 && line[0] == '[' && line[^1] == ']')
            {
                section = line[1..^1];
                continue;
            }
            int equals = line.IndexOf('=');
            if (equals < 0) throw new FormatException($"{fileName}.ini: no '=' in \"{line}\"");
            Section(section).Add(line[..equals], line[(equals + 1)..]);
        }
    }

    public static string LoadFile(string path, string ext) => File.Exists(path + ext) ? File.ReadAllText(path + ext) : "";

    public int ReadInt(string section, string ident, int defaultValue) =>
        Find(section, ident) is { } text ? int.Parse(text, CultureInfo.CurrentCulture) : defaultValue;
    public float ReadSingle(string section, string ident, float defaultValue) =>
        Find(section, ident) is { } text ? float.Parse(text, CultureInfo.CurrentCulture) : defaultValue;
    public double ReadDouble(string section, string ident, double defaultValue) =>
        Find(section, ident) is { } text ? double.Parse(text, CultureInfo.CurrentCulture) : defaultValue;
    public string ReadString(string section, string ident, string defaultVal) => Find(section, ident) ?? defaultVal;

    public void WriteString(string section, string ident, string val) => Section(section)[ident] = val;
    public bool SectionExists(string section) => ht.ContainsKey(section);
    public bool ValueExists(string section, string ident) => Find(section, ident) != null;
    public Dictionary<string, string>? GetSection(string section) => ht.GetValueOrDefault(section);

    string? Find(string section, string ident) => GetSection(section)?.GetValueOrDefault(ident);

    Dictionary<string, string> Section(string name)
    {
        if (!ht.TryGetValue(name, out Dictionary<string, string>? keys)) ht[name] = keys = [];
        return keys;
    }
}

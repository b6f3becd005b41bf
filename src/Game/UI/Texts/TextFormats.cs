namespace Game;

/// <summary>Fills values into texts whose format is what their template wrote into them.</summary>
public sealed class TextFormats
{
    readonly Dictionary<Text, string> m_Formats = [];

    public void Write(Text? text, params object[] values)
    {
        if (text == null) return;
        m_Formats.TryAdd(text, text.Value);
        text.Value = StringUtility.Format(m_Formats[text], values);
    }
}

using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Fills values into texts whose format is what their template wrote into them.</summary>
public static class TextFormats
{
    static readonly ConditionalWeakTable<Text, string> s_Formats = [];

    public static void FillIn(this Text? text, params object[] values) =>
        text?.Value = StringUtility.Format(s_Formats.GetValue(text, static text => text.Value), values);
}

namespace Game;

/// <summary>A text whose template has named gaps, as in "第{level}层".</summary>
public class VariableText : Component
{
    public string m_Format = "";

    public void Set(params ReadOnlySpan<(string Name, object Value)> variables)
    {
        string text = m_Format;
        foreach ((string name, object value) in variables)
            text = text.Replace($"{{{name}}}", FormattableString.Invariant($"{value}"), StringComparison.Ordinal);
        Owner.Get<Text>()!.Value = text;
    }
}

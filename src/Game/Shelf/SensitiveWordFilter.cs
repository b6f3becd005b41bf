namespace Game;

/// <summary>Replaces words that are not allowed while the player types them into its field.</summary>
[Unused("A general part that no template needs so far.")]
public class SensitiveWordFilter : Component
{
    InputField? m_Input;
    bool m_Filtering;

    public static string ReplaceSensitiveWords(string text)
    {
        foreach (SensitiveWordInfo row in LocalResources.SensitiveWordTable)
        {
            string? word = row.Name?.Trim();
            if (!string.IsNullOrEmpty(word)) text = text.Replace(word, Localization.SensitiveReplacement, StringComparison.Ordinal);
        }
        return text;
    }

    public void FilterWord(string text)
    {
        // The field tells of our own change too, without end if the replacement held a word of the table.
        if (m_Filtering || m_Input == null) return;
        string clean = ReplaceSensitiveWords(text);
        if (clean == text) return;
        m_Filtering = true;
        m_Input.Value = clean;
        m_Filtering = false;
        m_Input.CaretPosition = m_Input.Value.Length;
    }

    protected override void OnCreated()
    {
        m_Input = Owner.Get<InputField>();
        m_Input?.ValueChanged.Add(FilterWord);
    }
}

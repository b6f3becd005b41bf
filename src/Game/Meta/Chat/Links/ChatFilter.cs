namespace Game;

/// <summary>Keeps advertising and bad words out of the channels.</summary>
public static class ChatFilter
{
    public static void Apply(ConversationMessageData message)
    {
        bool wasPlain = !message.IsCustomChat();
        CountAdSuspiciousWords(ref message.text, Localization.SensitiveReplacement);
        // Without its spaces a plain text might read as news.
        if (wasPlain) message.text = ConversationMessageExtensions.AsPlainText(message.text);
    }

    /// <summary>Replaces the listed words, and answers how many of them there were. All spaces go first, so that none can hide a word.</summary>
    public static int CountAdSuspiciousWords(ref string text, string replacement)
    {
        text = text.Replace(" ", "");
        int count = 0;
        foreach (string? listed in LocalResources.AdBlockVocabularyTable.Select(static row => row.Word)
            .Concat(LocalResources.SensitiveWordTable.Select(static row => row.Name)).Concat(LocalPlayerDatabase.Settings?.IRCAdblockVocabularies ?? []))
        {
            if (listed?.Trim() is not { Length: > 0 } word || !text.Contains(word, StringComparison.Ordinal)) continue;
            text = text.Replace(word, replacement);
            count++;
        }
        return count;
    }
}

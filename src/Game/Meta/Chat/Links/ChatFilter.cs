using System.Text.RegularExpressions;

namespace Game;

/// <summary>The profanity filter of the channels, which keeps advertising out too.</summary>
public static class ChatFilter
{
    public static void Apply(ConversationMessageData message) => CountAdSuspiciousWords(ref message.text, Localization.SensitiveReplacement);

    /// <summary>Replaces the listed words, and answers how many of them there were. Spaces can't hide a word, and stay everywhere else.</summary>
    public static int CountAdSuspiciousWords(ref string text, string replacement)
    {
        string packed = text.Replace(" ", "");
        int count = 0;
        foreach (string? listed in LocalResources.AdBlockVocabularyTable.Select(static row => row.Word)
            .Concat(LocalResources.SensitiveWordTable.Select(static row => row.Name)).Concat(LocalPlayerDatabase.Settings?.IRCAdblockVocabularies ?? []))
        {
            if (listed?.Trim() is not { Length: > 0 } word || !packed.Contains(word, StringComparison.Ordinal)) continue;
            string spaced = string.Join(" *", word.Select(static letter => Regex.Escape(letter.ToString())));
            text = Regex.Replace(text, spaced, _ => replacement);
            packed = text.Replace(" ", "");
            count++;
        }
        return count;
    }
}

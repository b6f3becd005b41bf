namespace Game;

/// <summary>Which names players may take.</summary>
public partial class GameSettings
{
    /// <summary>In letters; an ideograph is as wide as two.</summary>
    const int c_LongestName = 12;

    /// <summary>Tells the player what is wrong with a name that can't be taken.</summary>
    public static bool ValidateName(string? playerName)
    {
        string? fault = FaultOf(playerName);
        if (fault != null) UILobby.Current?.ShowTips(fault);
        return fault == null;
    }

    /// <summary>Null for a name that can be taken.</summary>
    public static string? FaultOf(string? playerName) => playerName switch
    {
        null or "" => Localization.TipsInvalidName,
        _ when playerName.Any(static sign => char.IsWhiteSpace(sign) || char.IsControl(sign)) => Localization.TipsNameNoSpace,
        { Length: 1 } => Localization.TipsNameTooShort,
        _ when MathUtility.CalculateStringLengthInAscii(playerName) > c_LongestName => Localization.TipsNameTooLong,
        _ when ContainsSensitiveWords(playerName) => Localization.TipsContainsSensitiveWord,
        _ => null,
    };

    /// <summary>Cuts what is being typed to the longest name, and says so.</summary>
    public static void LimitName(InputField field)
    {
        string name = StringUtility.CutToWidth(field.Value, c_LongestName);
        if (name == field.Value) return;
        field.Value = name;
        UILobby.Current?.ShowTips(Localization.TipsNameTooLong);
    }

    public static bool ContainsSensitiveWords(string? text)
    {
        if (string.IsNullOrEmpty(text)) return false;
        foreach (SensitiveWordInfo row in LocalResources.SensitiveWordTable)
        {
            ReadOnlySpan<char> word = row.Name.AsSpan().Trim();
            if (!word.IsEmpty && text.AsSpan().Contains(word, StringComparison.Ordinal)) return true;
        }
        return false;
    }
}

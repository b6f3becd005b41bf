using GameMessages;

namespace Game;

/// <summary>What the screens and the servers have to agree on about red packets.</summary>
public static class RedPacketRules
{
    /// <summary>A Chinese character counts twice.</summary>
    public const int WidestPassword = 20;

    const int c_LastWithoutRain = 700003;

    public static List<GoodsInfo> Goods => LocalResources.GetGoodsBy(ModuleType.RECHARGE_REDPACKET);

    public static bool IsRain(GoodsInfo goods) => goods.Id > c_LastWithoutRain;
    public static bool IsOfficial(this RedPacket packet) => RedPacketParameterType.TestFlag(packet.flag, RedPacketParameterType.Official);
    public static bool IsForFans(this RedPacketPayParam packet) => RedPacketParameterType.TestFlag(packet.flag, RedPacketParameterType.Follow);
    public static bool HasPassword(this RedPacket packet) => !string.IsNullOrEmpty(packet.password);

    /// <summary>Everybody must be able to type it: digits, Latin letters and Chinese.</summary>
    public static bool CheckValid(string password) => password.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter is >= '\u4E00' and <= '\u9FBB');

    /// <summary>Cuts what is typed to the widest password, and replaces bad words.</summary>
    public static string Tidy(string password)
    {
        while (MathUtility.CalculateStringLengthInAscii(password) > WidestPassword) password = password[..^1];
        foreach (SensitiveWordInfo row in LocalResources.SensitiveWordTable)
            if (row.Name?.Trim() is { Length: > 0 } word) password = password.Replace(word, Localization.SensitiveReplacement);
        return password;
    }
}

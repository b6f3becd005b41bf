using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>News, emotions and red packets travel as texts: a sign, and a <see cref="CustomChat"/> in JSON.</summary>
public static class ConversationMessageExtensions
{
    public const string SIGN_CUSTOM_CHAT = "{$*_";

    /// <summary>What older clients take for the sign.</summary>
    const string c_OldSign = "{$&*_";

    public static bool IsCustomChat(this ConversationMessageData? message) => IsCustomChat(message?.text);
    public static bool IsCustomChat(string? message) => message?.StartsWith(SIGN_CUSTOM_CHAT, StringComparison.Ordinal) == true;

    /// <summary>Whether it is something that a player wrote, which can be filtered and blocked.</summary>
    public static bool IsNormalMessage(string? message) => ToCustomChat(message) is null or { chatType: ChatType.NORMAL };

    public static CustomChat? ToCustomChat(this ConversationMessageData? message) => ToCustomChat(message?.text);

    /// <summary>Null for a plain text, and for one that can't be read. Neither list of the answer is null.</summary>
    public static CustomChat? ToCustomChat(string? message) =>
        IsCustomChat(message) && Json.TryRead<CustomChat>(message![SIGN_CUSTOM_CHAT.Length..]) is { } chat ? Filled(chat) : null;

    public static string ToMessageText(this CustomChat chat) => SIGN_CUSTOM_CHAT + Json.Write(Filled(chat));

    /// <summary>The red packet that a message carries, if it has one that can be read.</summary>
    public static RedPacket? ToRedPacket(this ConversationMessageData message) =>
        message.ToCustomChat() is { chatType: ChatType.REDPACKET, stringParameter: [{ } packet, ..] }
        && Json.TryRead<RedPacket>(packet) is { id.Length: > 0 } read ? read : null;

    /// <summary>Takes out of a typed text what would make it pass for news, a red packet or a voice clip.</summary>
    public static string AsPlainText(string text)
    {
        for (int length = -1; length != text.Length;)
        {
            length = text.Length;
            text = text.Replace(SIGN_CUSTOM_CHAT, "").Replace(c_OldSign, "");
        }
        return IsAudio(text) ? text.Replace('#', '＃') : text;
    }

    /// <summary>A message in one line, as lists show it; null for news.</summary>
    public static string? ToPreview(this ConversationMessageData message)
    {
        if (IsAudio(message.text) || message is { text: "", recording.isEmpty: false }) return Localization.VoiceInformation;
        string? text = message.ToCustomChat() switch
        {
            null => message.text,
            { chatType: ChatType.NORMAL } chat => chat.stringParameter.FirstOrDefault(),
            { chatType: ChatType.EMOTION } => Localization.EmotionInformation,
            { chatType: ChatType.REDPACKET } => Localization.TipsSendARedPacket,
            _ => null,
        };
        return text?.ReplaceLineEndings("");
    }

    static CustomChat Filled(CustomChat chat)
    {
        chat.parameter ??= [];
        chat.stringParameter ??= [];
        return chat;
    }
}

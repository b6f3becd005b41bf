using GameMessages;

namespace Game;

/// <summary>A horn is heard in every public channel. The servers say it for the player, as a text with its kind and the player's guild.</summary>
public static class Horns
{
    public const int LongestText = 40;

    /// <summary>Diamonds; null for a number that is not on offer.</summary>
    public static int? PriceOf(int count) => count == 1 ? 10 : count == 10 ? 90 : null;

    /// <summary>How many of a kind a player has.</summary>
    public static ref int Stock(HttpResponsePlayerInfo player, HornType type) =>
        ref type == HornType.UnionRecruit ? ref player.unionRecruitHornNum : ref player.normalHornNum;

    public static HornType TypeOf(string text) => ConversationMessageExtensions.ToCustomChat(text) is { chatType: ChatType.NORMAL, parameter: [var type, ..] }
        && Enum.IsDefined((HornType)type) ? (HornType)type : HornType.None;

    /// <summary>Shows the guild that a horn recruits for.</summary>
    public static void ShowGuild(ConversationMessageData horn, UIScope scope)
    {
        if (horn.ToCustomChat() is { parameter: [_, var guildID, ..] }) SearchUnionResultUI.Open(scope, guildID);
    }
}

/*
 * Sells horns and turns them into chat lines for the public channels. SendHorn checks the text,
 * the guild and the talking limit before it takes a horn, then has Blow say the line.
 */
using Game;
using GameMessages;

namespace Backend;

// Horns are bought for diamonds, and heard in all public channels.
sealed partial class ChatRelay
{
    public HttpResponseBuyHorn BuyHorn(HttpRequestBuyHorn request)
    {
        // The price is looked up first, so an option without one costs nothing.
        Me.Spend(Account.Diamonds, Horns.PriceOf(request.purchaseOption) ?? throw new Refusal(Problem.Unreadable));
        MyHorns(request.hornType) += request.purchaseOption;
        return new();
    }

    public HttpResponseBuyHorn SendHorn(HttpRequestSendHorn request)
    {
        string text = Profiles.Clean(request.text?.Trim().ReplaceLineEndings(" ") ?? "");
        if (text.Length is 0 or > Horns.LongestText) throw new Refusal(Problem.Unreadable);
        if (request.hornType == HornType.UnionRecruit && Me.info.curUnionID == 0) throw new Refusal(Localization.NotUnion);
        // Here muted is the seconds left, rounded up to minutes: 61 become 2.
        if (CountLine(Me.roleID) - Now is > 0 and var muted)
            throw new Refusal(StringUtility.Format(Localization.IRCChannelForbid, (muted + 59) / 60));
        if (MyHorns(request.hornType)-- <= 0) throw new Refusal(Problem.NotEnoughItems);
        Blow(Me.roleID, request.hornType, Me.info.curUnionID, text);
        return new();
    }

    /// <summary>
    /// Takes no horn, so Recruit can use it for the invented people. Reaches only channels already
    /// in m_Channels.
    /// </summary>
    void Blow(uint roleID, HornType type, int guildID, string text)
    {
        foreach (ChatChannel channel in m_Channels.Values.Where(static channel => !channel.IsGuild))
            Say(channel, Line(roleID, Custom(ChatType.NORMAL, [(int)type, guildID], [text])));
    }

    /// <summary>
    /// Returns a reference, so that callers change the player's stock itself.
    /// </summary>
    ref int MyHorns(HornType type)
    {
        if (type is not (HornType.Normal or HornType.UnionRecruit)) throw new Refusal(Problem.Unreadable);
        return ref Horns.Stock(Me.info, type);
    }
}

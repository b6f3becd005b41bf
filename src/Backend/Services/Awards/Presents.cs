/*
 * Gives the first skin and pendant, and redeems codes. What was given is noted in one event run of
 * the account, under keys that begin with "first" or "code", and the checks count those keys.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>Single presents: for new players and for codes.</summary>
sealed class Presents : Service
{
    const int c_Skin = 1, c_Pendant = 2, c_FirstSkin = 101014, c_FirstPendant = LobbyFirstRewardUI.HangWidgetItemID;
    const int c_SkinGrade = 2, c_PendantGrade = 5;

    static readonly Dictionary<string, ItemInfo[]> s_Codes = new(StringComparer.OrdinalIgnoreCase)
    {
        ["CANDY666"] = [Luck.Item(Account.Gold, 666), Luck.Item(Account.Diamonds, 66)], ["XIAOSHE"] = [Luck.Item(Account.UniversalPieces, 10)],
        ["HAPPY"] = [Luck.Item(Account.CapsuleTicket, 2), Luck.Item(Account.Gold, 300)],
        // The tutorial redeems it at its end.
        ["NOVICE"] = [Luck.Item(Account.Gold, 500), Luck.Item(Account.Diamonds, 30)],
    };

    /// <summary>The skin comes in the tutorial, or else at its grade.</summary>
    public HttpResponseNewPlayerReward DueFirst(HttpRequestNewPlayerReward request) => new()
    {
        rewardTypeId = IsDue(c_Pendant, c_PendantGrade, c_FirstPendant) ? c_Pendant : IsDue(c_Skin, c_SkinGrade, c_FirstSkin) ? c_Skin : 0,
    };

    /// <summary>
    /// An item the player already owns is no longer offered, even if it came from elsewhere.
    /// </summary>
    bool IsDue(int present, int grade, int itemID) => Me.info.bestGrade >= grade && Run.Count($"first {present}") == 0 && !Me.Owns(itemID);

    public HttpResponseReceiveNewPlayerReward ReceiveFirst(HttpRequestReceiveNewPlayerReward request)
    {
        if (request.rewardTypeId is not (c_Skin or c_Pendant)) throw new Refusal(Problem.Unreadable);
        // The skin has no such test, since the tutorial may hand it out before its grade is
        // reached.
        if (request.rewardTypeId == c_Pendant && Me.info.bestGrade < c_PendantGrade) throw new Refusal(Problem.GradeTooLow);
        Run.Once($"first {request.rewardTypeId}");
        return new() { items = [Me.Grant(request.rewardTypeId == c_Skin ? c_FirstSkin : c_FirstPendant)] };
    }

    public HttpResponseExchangeRewards Redeem(HttpRequestExchangeRewards request)
    {
        // A missing code becomes an empty text and is refused like an unknown one.
        string code = (request.exchangeCode ?? "").Trim();
        if (!s_Codes.TryGetValue(code, out ItemInfo[]? items)) throw new Refusal(Problem.WrongCode, Game.Localization.TipsInvalidExchangeCode);
        // The table ignores case, so the note must too: "happy" and " Happy " both become "code
        // HAPPY" and count as one use.
        string used = $"code {code.ToUpperInvariant()}";
        if (Run.Count(used) > 0) throw new Refusal(Problem.WrongCode, "这个兑换码已经用过了");
        Run.Add(used);
        return new() { rewards = Me.Grant(items) };
    }

    /// <summary>Puts the skin of the tutorial behind a player who never played it.</summary>
    public static void SkipFirstSkin(Account account) => RunOf(account).Once($"first {c_Skin}");

    /// <summary>
    /// Static and given the account, so that SkipFirstSkin can write the same notes without a
    /// service.
    /// </summary>
    static EventRun RunOf(Account account) => account.Always(nameof(Presents));

    EventRun Run => RunOf(Me);
}

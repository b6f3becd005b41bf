/*
 * Counts the matches played in the modes of the day and gives items at fixed numbers of them.
 * CountMatch adds to a counter kept per mode and variant; Awards turns that counter and the claim
 * marks beside it into a status for each award. List shows them, Receive pays one, and CollectRest
 * pays what was reached but not fetched. Mess serves the skill mess, whose chests come from
 * RoyaleLobby.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What the modes of the day give for the matches of a week: items, but for the skill mess and the biohazard, which have chests.</summary>
sealed class ModeAwards : Service
{
    const int c_MessRule = 1103;

    /// <summary>
    /// The position in this array is the index that requests send and the key under which a claim
    /// is stored. A new order would attach existing claims to other awards.
    /// </summary>
    static readonly (int Matches, int Item, int Count)[] s_Awards =
        [(1, Account.Gold, 300), (3, Account.UniversalPieces, 3), (6, Account.Diamonds, 20), (10, SingleArena.Ticket, 1)];

    public HttpResponseGamePlayAward List(HttpRequestGamePlayAward request) => new() { items = Awards(request.mode, request.specType) };

    public HttpResponseReceiveGamePlayAward Receive(HttpRequestReceiveGamePlayAward request)
    {
        // An index out of range and a mode without item awards both find nothing here and are
        // refused.
        GamePlayAwardInfo award = Awards(request.mode, request.specType).ElementAtOrDefault(request.index) ?? throw new Refusal(Problem.Unreadable);
        if (award.status == GamePlayAwardItem.NotReached) throw new Refusal(Problem.NotYetClaimable);
        Week(Me, request.mode, request.specType).Once($"{request.index}");
        return new() { items = Me.Grant([award.award]) };
    }

    public HttpResponseSkillMessInfo Mess(HttpRequestSkillMessInfo _) => new()
    {
        skills = SkillMess.SkillIDs, rule = LocalResources.HelpDescriptionTable.Get(c_MessRule).Description,
        awards = RoyaleLobby.Boxes(Me, BoxType.SkillMessAward),
    };

    public override string CollectRest()
    {
        foreach (GameMode mode in Schedule.Modes)
        {
            (int play, int variant) = ((int)mode.PlayMode, (int)mode.SpecialType);
            // Only Reached awards are passed on, so those already received or still out of reach
            // are skipped.
            foreach ((int i, GamePlayAwardInfo award) in Awards(play, variant).Index())
                if (award.status == GamePlayAwardItem.Reached) Receive(new() { mode = play, specType = variant, index = i });
        }
        return "上周的每日玩法";
    }

    public static void CountMatch(Account me, MatchModeInfo mode)
    {
        // Modes whose Day is 0 aren't counted, just as Awards gives them nothing.
        if (mode.Mode.Day > 0) Week(me, (int)mode.PlayMode, (int)mode.SpecType).Add(nameof(Match));
    }

    /// <summary>
    /// The key joins mode and variant, so two variants of one mode count and pay apart.
    /// </summary>
    static EventRun Week(Account me, int mode, int variant) => me.Run($"{nameof(ModeAwards)} {mode} {variant}");

    GamePlayAwardInfo[] Awards(int mode, int variant)
    {
        if (GameMode.Find((GamePlayMode)mode, (SpecialGameType)variant) is { Day: 0 } or { PlayMode: GamePlayMode.MESS or GamePlayMode.BIOHAZARD }) return [];
        EventRun week = Week(Me, mode, variant);
        int played = week.Count(nameof(Match));
        // A claim mark outweighs the count. After 4 matches the awards for 1 and 3 are Reached
        // unless claimed, and the one for 6 shows 4 of 6. The score stops at the target.
        return [.. s_Awards.Select((award, i) => new GamePlayAwardInfo
        {
            award = Luck.Item(award.Item, award.Count), target = award.Matches, currentScore = Math.Min(played, award.Matches),
            status = week.Count($"{i}") > 0 ? GamePlayAwardItem.Received : played >= award.Matches ? GamePlayAwardItem.Reached : GamePlayAwardItem.NotReached,
        })];
    }
}

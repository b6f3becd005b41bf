using Game;
using GameMessages;

namespace Backend;

/// <summary>What the modes of the day give for the matches of a week: items, and in the skill mess chests.</summary>
sealed class ModeAwards : Service
{
    const int c_MessRule = 1103;

    static readonly (int Matches, int Item, int Count)[] s_Awards =
        [(1, Account.Gold, 300), (3, Account.UniversalPieces, 3), (6, Account.Diamonds, 20), (10, SingleArena.Ticket, 1)];

    /// <summary>The matches that each chest of the skill mess takes.</summary>
    static readonly int[] s_Rounds = [1, 3, 6];

    public HttpResponseGamePlayAward List(HttpRequestGamePlayAward request) => new() { items = Awards(request.mode, request.specType) };

    public HttpResponseReceiveGamePlayAward Receive(HttpRequestReceiveGamePlayAward request)
    {
        GamePlayAwardInfo award = Awards(request.mode, request.specType).ElementAtOrDefault(request.index) ?? throw new Refusal(Problem.Unreadable);
        if (award.status == GamePlayAwardItem.NotReached) throw new Refusal(Problem.NotYetClaimable);
        Week(Me, request.mode, request.specType).Once($"{request.index}");
        return new() { items = Me.Grant([award.award]) };
    }

    public HttpResponseSkillMessInfo Mess(HttpRequestSkillMessInfo _) =>
        new() { skills = SkillMess.SkillIDs, rule = LocalResources.HelpDescriptionTable.Get(c_MessRule).Description, awards = MessChests(Me) };

    public static void CountMatch(Account me, MatchModeInfo mode)
    {
        if (Schedule.ModeOf(mode.PlayMode, mode.SpecType) != null) Week(me, (int)mode.PlayMode, (int)mode.SpecType).Add(nameof(Match));
    }

    /// <summary>Refuses a chest that is not earned, or was opened.</summary>
    public static void SpendMessChest(Account me, int boxID)
    {
        if (Array.Find(MessChests(me), chest => chest.boxID == boxID) is not { awardType: not 0 }) throw new Refusal(Problem.NotYetClaimable);
        Week(me, (int)GamePlayMode.MESS, 0).Once($"{boxID}");
    }

    static EventRun Week(Account me, int mode, int variant) => me.Run($"{nameof(ModeAwards)} {mode} {variant}");

    static MessAwardInfo[] MessChests(Account me)
    {
        EventRun week = Week(me, (int)GamePlayMode.MESS, 0);
        int played = week.Count(nameof(Match));
        return [.. LocalResources.GetBoxListByType(BoxType.SkillMessAward).Zip(s_Rounds, (chest, rounds) => new MessAwardInfo
        {
            boxID = chest.Id, currentRound = played, totalRound = rounds,
            awardType = week.Count($"{chest.Id}") > 0 ? BoxAwardItem.Opened : played >= rounds ? BoxAwardItem.Earned : 0,
        })];
    }

    GamePlayAwardInfo[] Awards(int mode, int variant)
    {
        if (mode == (int)GamePlayMode.MESS || Schedule.ModeOf((GamePlayMode)mode, (SpecialGameType)variant) == null) return [];
        EventRun week = Week(Me, mode, variant);
        int played = week.Count(nameof(Match));
        return [.. s_Awards.Select((award, i) => new GamePlayAwardInfo
        {
            award = Luck.Item(award.Item, award.Count), target = award.Matches, currentScore = Math.Min(played, award.Matches),
            status = week.Count($"{i}") > 0 ? GamePlayAwardItem.Received : played >= award.Matches ? GamePlayAwardItem.Reached : GamePlayAwardItem.NotReached,
        })];
    }
}

using Game;
using GameMessages;

namespace Backend;

/// <summary>A season's end brings the chest of the grade in the battle royale, and takes the points back to the start of the grade below.</summary>
sealed class RoyaleSeason : Service
{
    const int c_MintGhost = 180000;

    /// <summary>The summary is valid until its chest is opened.</summary>
    public HttpResponseTeamBattleGradeSummary Summary(HttpRequestTeamBattleGradeSummary request)
    {
        CatchUp(World);
        HttpResponseTeamBattleGradeSummary summary = Waiting(Me) ?? new();
        summary.newSeasonEndTS = Calendar.SeasonTime.endDate;
        return summary;
    }

    public override IEnumerable<ModuleState> States() => HasEnded(Me) || Waiting(Me) != null ? [new(ModuleType.ROYALE_SEASON_AWARD, 1)] : [];

    /// <summary>Ends the season to which the points of <see cref="World.Me"/> belong, if it is over.</summary>
    public static void CatchUp(World world)
    {
        Account me = world.Me;
        if (HasEnded(me)) SumUp(world, me);
        me.royaleSeason = Math.Max(me.royaleSeason, Calendar.Season);
    }

    /// <summary>With how many points the next season begins for who has ended one with these.</summary>
    public static int After(int scores) => LocalResources.BattleRoyaleGradesTable[Math.Max(LocalResources.GetBRGradeInfo(scores)!.Id - 2, 0)].minScores;

    static bool HasEnded(Account me) => me.royaleSeason != 0 && me.royaleSeason < Calendar.Season && me.Param(PublicParamType.BattleRoyaleScores) > 0;

    static HttpResponseTeamBattleGradeSummary? Waiting(Account me) =>
        me.royaleSummary is { } summary && me.earnedChests.Contains(summary.boxID) ? summary : null;

    static void SumUp(World world, Account me)
    {
        if (Waiting(me) is { } old) me.SendSeasonChest(old.boxID);
        int scores = me.Param(PublicParamType.BattleRoyaleScores), grade = LocalResources.GetBRGradeInfo(scores)!.Id - 1;
        me.royaleSummary = new()
        {
            isValid = 1, lastGradeScore = scores, newGradeScore = After(scores),
            boxID = LocalResources.GetBoxListByType(BoxType.BattleRoyalGradeSummary)[grade].Id, currentSummaryTimeStamp = Calendar.SeasonTime.beginDate,
            rank = 100 * People.RoleIDs.Count(other => world.People.TopRoyale(other) < scores) / People.Count,
        };
        me.SetParam(PublicParamType.BattleRoyaleScores, me.royaleSummary.newGradeScore);
        me.earnedChests.Add(me.royaleSummary.boxID);
        // Only the second grade's chest holds this ghost, and who plays well ends no season there.
        if (grade > 1 && !me.Owns(c_MintGhost)) me.Write("逃杀段位奖励", "勇士以上的选手，都有一只薄荷幽灵。", Luck.Item(c_MintGhost));
    }
}

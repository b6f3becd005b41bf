using Game;
using GameMessages;

namespace Backend;

/// <summary>A season's end brings the chest of the grade's tier, and takes the grade back by a tier.</summary>
sealed class SeasonEnd : Service
{
    const int c_GradesATier = 3, c_BronzeChest = 3001;

    /// <summary>Nobody falls below this tier, silver.</summary>
    const int c_SafeTier = 1;

    /// <summary>The summary is valid until its chest is opened.</summary>
    public HttpResponseGradeSummary Summary(HttpRequestGradeSummary request)
    {
        if (Me.gradeSeason != 0 && Me.gradeSeason < Calendar.Season && Me.info.publicInfo.grade > 0) SumUp();
        Me.gradeSeason = Math.Max(Me.gradeSeason, Calendar.Season);
        HttpResponseGradeSummary summary = Waiting ?? new() { currentSeasonID = Calendar.Season };
        summary.newSeasonEndTS = Calendar.SeasonTime.endDate;
        return summary;
    }

    public override IEnumerable<DueGreeting> Greetings() => Waiting is { } summary ? [new(Greeting.SeasonSummary, summary.currentSeasonID)] : [];

    HttpResponseGradeSummary? Waiting => Me.seasonSummary is { } summary && Me.earnedChests.Contains(summary.boxID) ? summary : null;

    void SumUp()
    {
        // A chest that has waited a whole season is not lost to the next one.
        if (Waiting != null) return;
        int grade = Me.info.publicInfo.grade, tier = (LocalResources.GetGradeMapping(grade).GradeId - 1) / c_GradesATier;
        int nextTier = tier > c_SafeTier ? tier - 1 : tier;
        Me.info.publicInfo.grade = LocalResources.GradeMappingTable.First(step => step.GradeId > nextTier * c_GradesATier).Id;
        Me.earnedChests.Add(c_BronzeChest + tier);
        Me.seasonSummary = new()
        {
            isValid = 1, lastGrade = grade, newGrade = Me.info.publicInfo.grade, boxID = c_BronzeChest + tier, currentSeasonID = Me.gradeSeason,
            gradeChangeType = (int)GradeSummaryUI.GradeChangeType.OLD_TO_OLD,
            rank = new() { noteParam = 100 * People.RoleIDs.Count(other => World.Info(other).publicInfo.grade < grade) / People.RoleIDs.Count() },
        };
    }
}

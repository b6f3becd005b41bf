using Game;
using GameMessages;

namespace Backend;

/// <summary>A season's end brings the chest of the grade's tier, and takes the grade back by a tier.</summary>
sealed class SeasonEnd : Service
{
    const int c_GradesATier = 3, c_BronzeChest = 3001;

    /// <summary>Nobody falls below this tier, silver, and who is below it keeps the grade.</summary>
    const int c_SafeTier = 1;

    /// <summary>From so many days before its end on the lobby reminds of it, and the page of grades opens by itself once a day.</summary>
    const int c_ReminderDays = 7, c_LastDays = 2;

    /// <summary>What the calendar can be turned to: a season that has just ended, before, with
    /// or after the change to new grades, or one about to end.</summary>
    public const string Ended = nameof(SeasonEnd), EndsSoon = $"{Ended}:1", EndedWithOldGrades = $"{Ended}:2", EndedWithNewGrades = $"{Ended}:3";

    public static void Set(HttpResponseSettings settings, Calendar calendar)
    {
        (settings.warnSeasonOverDays, settings.autoPopupSeasonDays) = (c_ReminderDays, c_LastDays);
        settings.isNewGrade = ChangeOf(calendar) != GradeSummaryUI.GradeChangeType.OLD_TO_OLD;
        if (calendar.IsTurnedTo(EndsSoon)) settings.gradeSeasonTime.endDate = Calendar.Midnight + c_LastDays * UtcTimeStamp.DAYSECOND - 1;
    }

    /// <summary>The summary is valid until its chest is opened.</summary>
    public HttpResponseGradeSummary Summary(HttpRequestGradeSummary request)
    {
        // A season that was asked for ends once for each kind of change.
        if (Array.Exists([Ended, EndedWithOldGrades, EndedWithNewGrades], World.Calendar.IsTurnedTo)
            && (Me.seasonSummary?.currentSeasonID != Calendar.Season - 1 || Me.seasonSummary.gradeChangeType != (int)ChangeOf(World.Calendar)))
            Me.gradeSeason = Calendar.Season - 1;
        if (Me.gradeSeason != 0 && Me.gradeSeason < Calendar.Season && Me.info.publicInfo.grade > 0) SumUp();
        Me.gradeSeason = Math.Max(Me.gradeSeason, Calendar.Season);
        HttpResponseGradeSummary summary = Waiting ?? new() { currentSeasonID = Calendar.Season };
        summary.newSeasonEndTS = Calendar.SeasonTime.endDate;
        return summary;
    }

    public override IEnumerable<DueGreeting> Greetings() => Waiting is { } summary ? [new(Greeting.SeasonSummary, summary.currentSeasonID)] : [];

    /// <summary>With which grade the next season begins for who has ended one with this.</summary>
    public static int After(int grade)
    {
        int tier = TierOf(grade);
        if (tier < c_SafeTier) return grade;
        int nextTier = Math.Max(tier - 1, c_SafeTier);
        return LocalResources.GradeMappingTable.First(step => step.GradeId > nextTier * c_GradesATier).Id;
    }

    static int TierOf(int grade) => (LocalResources.GetGradeMapping(grade).GradeId - 1) / c_GradesATier;

    /// <summary>All seasons have the new grades, but for those that the calendar is turned to.</summary>
    static GradeSummaryUI.GradeChangeType ChangeOf(Calendar calendar) =>
        calendar.IsTurnedTo(EndedWithOldGrades) ? GradeSummaryUI.GradeChangeType.OLD_TO_OLD
        : calendar.IsTurnedTo(EndedWithNewGrades) ? GradeSummaryUI.GradeChangeType.OLD_TO_NEW
        : GradeSummaryUI.GradeChangeType.NEW_TO_NEW;

    HttpResponseGradeSummary? Waiting => Me.seasonSummary is { } summary && Me.earnedChests.Contains(summary.boxID) ? summary : null;

    void SumUp()
    {
        SeasonRecordInfo ended = Seasons.Remember(World, Me, Me.gradeSeason);
        if (Waiting is { } old) Me.SendSeasonChest(old.boxID);
        int tier = TierOf(ended.grade);
        Me.info.publicInfo.grade = After(ended.grade);
        Me.earnedChests.Add(c_BronzeChest + tier);
        Me.seasonSummary = new()
        {
            isValid = 1, lastGrade = ended.grade, newGrade = Me.info.publicInfo.grade, boxID = c_BronzeChest + tier, currentSeasonID = Me.gradeSeason,
            gradeChangeType = (int)ChangeOf(World.Calendar),
            rank = new() { noteParam = (int)(100 * ended.betterThan) },
        };
    }
}

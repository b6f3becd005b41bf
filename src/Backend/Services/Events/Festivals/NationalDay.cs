using GameMessages;

namespace Backend;

/// <summary>
/// The autumn holidays: a jigsaw for medals, boxes for the stars of all players and three questions a day. Each of the three also runs
/// alone in another week, and the first two with the anniversary.
/// </summary>
sealed partial class NationalDay : WeeklyEvent
{
    const int c_Waiting = 0, c_Ready = 1, c_Received = 2;
    const string c_Holidays = nameof(HttpResponseSettings.NationalDayActivityTime), c_Anniversary = nameof(HttpResponseSettings.Aniversary3ActivityTime);

    public override IEnumerable<ModuleState> States()
    {
        Calendar calendar = World.Calendar;
        if (calendar.Runs(c_Holidays)) yield return new(ModuleType.NATIONAL_DAY_ACTIVITY, (JigsawWaits ? 1 : 0) + (BoxWaits ? 10 : 0) + (QuizWaits ? 100 : 0));
        if (calendar.Runs(c_Jigsaw) && JigsawWaits) yield return new(ModuleType.JIGSAW_ACTIVITY, 1);
        if (calendar.Runs(c_GirlsDay) && BoxWaits) yield return new(ModuleType.GIRLS_DAY_ACTIVITY, 1);
        if (calendar.Runs(c_Quiz) && QuizWaits) yield return new(ModuleType.QNA_ACTIVITY, 1);
        if (calendar.Runs(c_Anniversary) && JigsawWaits) yield return new(ModuleType.ANIVERSARY_ENTRY_PAGE, 1, (int)OpenModuleType.AniversatyPuzzle);
        if (calendar.Runs(c_Anniversary) && BoxWaits) yield return new(ModuleType.ANIVERSARY_ENTRY_PAGE, 1, (int)OpenModuleType.AniversatyGift);
    }

    public override string CollectRest()
    {
        if (AnyRuns(c_Holidays, c_Jigsaw, c_Anniversary))
        {
            while (CanUncover) Uncover(new());
            if (FinalState == c_Ready) ReceiveWhole(new());
        }
        if (AnyRuns(c_Holidays, c_GirlsDay, c_Anniversary))
            for (int tier = 0; tier < s_Tiers.Length; tier++)
                if (BoxState(tier) == c_Ready) OpenBox(new() { index = tier });
        if (AnyRuns(c_Holidays, c_Quiz))
            for (int day = 0; day < s_Days.Length; day++)
                if (DayState(day) == c_Ready) ReceiveDay(new() { day = day });
        return "节日活动";
    }

    /// <summary>A seasoned player's picture is begun.</summary>
    public override void AddSampleData()
    {
        int[] pieces = [0, 1, 6, 7, 3, 9, 10, 14, 15, 17, 20, 25, 28, 29, 32];
        foreach (int piece in pieces) Run.Add($"{piece}");
        Run.Remember(s_Blocks[0].itemID, s_Blocks[0].itemCount);
        Run.Add(nameof(Stars), c_MedalsAPiece * (pieces.Length + 2));
    }

    /// <summary>What matches brought this week.</summary>
    int Stars => Me.Run(nameof(GradeStars)).Count(GradeStars.Stars) + Run.Count(nameof(Stars));

    bool AnyRuns(params string[] windows) => Array.Exists(windows, World.Calendar.Runs);
}

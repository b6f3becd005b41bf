using Game;
using GameMessages;

namespace Backend;

/// <summary>Stars for the cups of matches, which open chests: one for each day and some for the whole event.</summary>
sealed class GradeStars : WeeklyEvent
{
    /// <summary>Under which the stars of a day and of a week are counted. Saves know them by this word.</summary>
    public const string Stars = "Deed";

    const int c_Open = 1, c_Opened = 2;

    public override IEnumerable<ModuleState> States() =>
        Daily == c_Open || Ready.Any() ? [new(ModuleType.POINT_GRADE_ACTIVITY, 1)] : [];

    public HttpResponseGradeActivity Info(HttpRequestGradeActivity request) => new()
    {
        count = Run.Count(Stars), isRecive = Daily, canRecivedRewards = [.. Ready],
        recivedRewards = [.. LocalResources.m_GradeActivityTable.Select(static row => row.Id).Where(id => Run.Count($"{id}") > 0)],
    };

    public HttpResponseGradeDailyRewards ReceiveDaily(HttpRequestGradeDailyRewards request)
    {
        if (Daily != c_Open) throw new Refusal(Daily == c_Opened ? Problem.AlreadyClaimed : Problem.NotYetClaimable);
        Me.CountToday(nameof(GradeStars));
        return new() { awards = Me.Grant(Awards(LocalResources.m_GradeActivityTable.Get(0))) };
    }

    public HttpResponseReceiveAward Receive(HttpRequestReceiveAward request)
    {
        if (!Ready.Contains(request.awardId)) throw new Refusal(Problem.NotYetClaimable);
        Run.Once($"{request.awardId}");
        return new() { awards = Me.Grant(Awards(LocalResources.m_GradeActivityTable.Get(request.awardId))) };
    }

    public override string CollectRest()
    {
        if (Me.info.bestGrade < Gates.Stars) return "";
        if (Daily == c_Open) ReceiveDaily(new());
        foreach (int award in Ready.ToArray()) Receive(new() { awardId = award });
        return "上周集星有礼";
    }

    public static ItemInfo[] Awards(GradeActivityTableInfo row) =>
        [.. row.MainAwards.Zip(row.MainAwardCounts, static (id, count) => Luck.Item(id, int.TryParse(count, out int number) ? number : 1))];

    /// <summary>Row 0 is the chest of the day.</summary>
    int Daily => Me.Today(nameof(GradeStars)) > 0 ? c_Opened : Me.Today(Stars) >= LocalResources.m_GradeActivityTable.Get(0).Progress ? c_Open : 0;

    IEnumerable<int> Ready =>
        LocalResources.m_GradeActivityTable.Where(row => row.Id > 0 && row.Progress <= Run.Count(Stars) && Run.Count($"{row.Id}") == 0)
            .Select(static row => row.Id);
}

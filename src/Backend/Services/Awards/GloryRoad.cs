/*
 * Keeps the road of grade rewards: it tells which were received, pays one out on request, and
 * reports waiting ones as a red point, a pop-up and a greeting. Waits decides for them all, from
 * the best grade reached and the list gradeRewards, which Receive extends.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>What each grade brings, once in a player's life.</summary>
sealed class GloryRoad : Service
{
    public HttpResponseGloryRoadInfo Info(HttpRequestGloryRoadInfo request) =>
        new() { receivedGrades = [.. Me.gradeRewards], bestGrade = Me.info.bestGrade, currentGrade = Me.info.publicInfo.grade };

    public HttpResponseGradeReward Receive(HttpRequestGradeReward request)
    {
        GloryRoadTableInfo row = LocalResources.GetGloryRoadInfo(Rows, request.receiveGrade) ?? throw new Refusal(Problem.Unreadable);
        // Tested before Waits, which is false for a claimed grade too and would give the wrong
        // reason.
        if (Me.gradeRewards.Contains(row.GradeID)) throw new Refusal(Problem.AlreadyClaimed);
        if (!Waits(row.GradeID)) throw new Refusal(Problem.NotYetClaimable);
        (DropItem item, int count) = row.Reward(frame => Array.Exists(Me.info.headBoxesOwned, box => box.id == frame))
            ?? throw new Refusal(Problem.Unreadable);
        // Noted after the reward was found, so a refusal above leaves the grade claimable.
        Me.gradeRewards.Add(row.GradeID);
        return new() { receiveGrade = row.GradeID, item = Me.Grant(item.Id, count) };
    }

    /// <summary>A new grade opens the road by itself once; after that the red point is reminder enough.</summary>
    public override IEnumerable<ModuleState> States()
    {
        // True while this greeting is the current one, or while the grade last greeted with
        // differs from the new one.
        bool news = Me.greeting == Greeting.GradeReward || Me.greeted.GetValueOrDefault($"{Greeting.GradeReward}") != Me.newGradeID;
        return
        [
            new(ModuleType.POINT_GLORY, Rows.Exists(row => Waits(row.GradeID)) ? 1 : 0),
            new(ModuleType.GLORY_REWARD, news && Waits(Me.newGradeID) ? Me.newGradeID : 0),
        ];
    }

    public override IEnumerable<DueGreeting> Greetings() => Waits(Me.newGradeID) ? [new(Greeting.GradeReward, Me.newGradeID)] : [];

    /// <summary>All but the last two rewards are taken.</summary>
    public override void AddSampleData()
    {
        // Range takes a start and a count: with grade 8 reached, 5 numbers from 2 give 2 to 6,
        // leaving 7 and 8. Max keeps the count from going negative, which Range would reject.
        Me.gradeRewards = [.. Enumerable.Range(2, Math.Max(Reached - 3, 0))];
        Me.MarkGuides(GuideType.SeasonGradeGuide);
    }

    static IdBasedList<GloryRoadTableInfo> Rows => LocalResources.GetGloryRoadInForce(Calendar.Season);

    int Reached => LocalResources.GetGradeMapping(Me.info.bestGrade).GradeId;

    /// <summary>
    /// Grade 1, where the road starts, has no reward to wait for.
    /// </summary>
    bool Waits(int gradeID) => gradeID > 1 && gradeID <= Reached && !Me.gradeRewards.Contains(gradeID);
}

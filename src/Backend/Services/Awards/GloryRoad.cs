using Game;
using GameMessages;

namespace Backend;

/// <summary>What each grade brings once, and the season's grades.</summary>
sealed class GloryRoad : Service
{
    public HttpResponseGloryRoadInfo Info(HttpRequestGloryRoadInfo request) =>
        new() { receivedGrades = [.. Me.gradeRewards], bestGrade = Me.info.bestGrade, currentGrade = Me.info.publicInfo.grade };

    public HttpResponseGradeReward Receive(HttpRequestGradeReward request)
    {
        GloryRoadTableInfo row = LocalResources.GloryRoadTableInfo.Find(row => row.GradeID == request.receiveGrade) ?? throw new Refusal(Problem.Unreadable);
        if (Me.gradeRewards.Contains(row.GradeID)) throw new Refusal(Problem.AlreadyClaimed);
        if (row.GradeID <= 1 || LocalResources.GradeMappingTable.Get(Me.info.bestGrade).GradeId < row.GradeID) throw new Refusal(Problem.NotYetClaimable);
        Me.gradeRewards.Add(row.GradeID);
        string[] reward = row.ReceiveReward.Split('|');
        return new() { receiveGrade = row.GradeID, item = Me.Grant(int.Parse(reward[0]), reward.Length > 1 ? int.Parse(reward[1]) : 1) };
    }

    public override IEnumerable<ModuleState> States()
    {
        int reached = LocalResources.GradeMappingTable.Get(Me.info.bestGrade).GradeId;
        return [new(ModuleType.POINT_GLORY,
            LocalResources.GloryRoadTableInfo.Exists(row => row.GradeID > 1 && row.GradeID <= reached && !Me.gradeRewards.Contains(row.GradeID)) ? 1 : 0)];
    }

    /// <summary>Nothing to sum up: grades go on from season to season.</summary>
    public HttpResponseGradeSummary Summary(HttpRequestGradeSummary request) => new()
    {
        newSeasonEndTS = Calendar.SeasonTime.endDate, currentSeasonID = Calendar.Season,
    };
    public HttpResponseTeamBattleGradeSummary TeamSummary(HttpRequestTeamBattleGradeSummary request) => new() { newSeasonEndTS = Calendar.SeasonTime.endDate };
}
